import { DataConfig } from '../base/DataConfig.ts';
import { Parser, piece, sheet } from '../kelo/index.ts';
import { GameView } from './GameView.ts';
import { ROOM_PICTURES } from './table/room.ts';
import { tableScene } from './table/tableScene.ts';

const { bg, effect_newzhuanpan, effect_newzhuanpanwin, ...tableSounds } = DataConfig.sound;
const SOUNDS = Object.values(tableSounds).map((path) => `res/resource/${path}`);

export class GameSceneUI extends Parser {
  override readonly resource = [
    ...ROOM_PICTURES,
    'res/resource/progressTimerBg.png',
    ...['gameScene', 'cards', 'avater', 'public', 'gameOverFnt', 'chatWindow'].flatMap(sheet),
  ];
  /** Sounds, faces in the chat, and what players throw at each other. */
  override readonly laterResource = [
    ...SOUNDS,
    ...['chatFace', 'vipface'].flatMap(sheet),
    ...DataConfig.magicProps.flatMap(({ source }) => sheet(source.replace('.plist/', ''))),
  ];
  readonly root = tableScene((parts) => piece(GameView, parts));
}
