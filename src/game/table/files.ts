import { DataConfig } from '../../base/DataConfig.ts';
import { sheet } from '../../kelo/index.ts';
import { LOGIN_FILES } from '../../login/LoginSceneUI.ts';
import { ROOM_PICTURES } from './room.ts';

/** What every table shows from the start. */
export const TABLE_FILES = [
  ...ROOM_PICTURES,
  'res/resource/progressTimerBg.png',
  ...['gameScene', 'cards', 'avater', 'public'].flatMap(sheet),
];

const { bg, effect_newzhuanpan, effect_newzhuanpanwin, ...sounds } = DataConfig.sound;

/** The words over a winner, what is said, sounds, faces in the chat, and what players throw at each other. */
export const LATER_TABLE_FILES = [
  ...['gameOverFnt', 'chatWindow'].flatMap(sheet),
  ...Object.values(sounds).map((path) => `res/resource/${path}`),
  // For whoever has lost the line at the table: then it is too late to fetch them.
  ...LOGIN_FILES,
  ...['chatFace', 'vipface'].flatMap(sheet),
  ...DataConfig.magicProps.flatMap(({ source }) => sheet(source.replace('.plist/', ''))),
];
