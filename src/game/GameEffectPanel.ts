import type { Sprite } from '../kelo/gui/index.ts';
import type { Vector2 } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { PlayerView } from './PlayerView.ts';
import type { PublicCardsPanel } from './PublicCardsPanel.ts';

/** The layer where things fly over the table. */
export class GameEffectPanel extends BaseBehaviour {
  /** The dealer. */
  heguan!: Sprite;

  playCardEffect(_seat: PlayerView, _card: number, _place: number, _players: number): void {}
  flipPlayerCardEffect(_seat: PlayerView): void {}
  moveChipsTo(_from: Sprite, _to: Sprite, _delay = 0): void {}
  gameEndSettlementEffect(_seat: PlayerView): void {}
  playPublicCardEffect(_board: PublicCardsPanel): void {}
  addChatMassage(_seat: PlayerView, _message: string): void {}
  playMagicFaceEffect(_from: Vector2, _to: Vector2, _id: number): void {}
  playDaShangHeGuan(_from: Vector2, _chips: number): void {}
}
