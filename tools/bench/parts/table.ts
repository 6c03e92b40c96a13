/*
 * Compares chips flying over the game's own table with the same flight worked out directly on flat
 * pictures. The table is opened and filled with bets first, then copied flat, and 45 chip pictures
 * are added to the copy. One measured call on either side is a whole volley of 60 frames, so both
 * sides hold the same share of flying and resting.
 */
import { type Container, Sprite as Picture } from 'pixi.js';
import { UserStatus } from '../../../src/base/enums.ts';
import { PlayerData } from '../../../src/base/PlayerData.ts';
import { GameSceneUI } from '../../../src/game/GameSceneUI.ts';
import { GameView } from '../../../src/game/GameView.ts';
import { Resource, stage } from '../../../src/kelo/index.ts';
import { frame } from '../../../src/platform/loader.ts';
import { compare } from '../measure.ts';
import { draw, FRAME, flatten, openSurroundings, pass } from '../scenery.ts';

const CHAIRS = 9;
const CHIPS = 5;
const CHIP_GAP = 100;
const FLIGHT = 500;
/** Chips of a volley fly for 0.9 seconds; then comes the next. */
const VOLLEY = 960;

/** Nine players with a bet each, the user in seat 0. */
async function openTable(): Promise<GameView> {
  // These values match the first player made below, who has id 1 and chairID 0.
  Object.assign(openSurroundings().userData, { id: 1, chairID: 0 });
  const scene = new GameSceneUI();
  await Resource.loadResources(scene.resource);
  const view = scene.init().getComponentInChildren(GameView) as GameView;
  pass();
  for (let chairID = 0; chairID < CHAIRS; chairID++) {
    const player = Object.assign(new PlayerData(), { id: chairID + 1, chairID, status: UserStatus.PLAY });
    player.nickName = `player ${chairID}`;
    view.players[chairID].data = player;
    view.players[chairID].chipPanel.data = 1000;
  }
  pass();
  return view;
}

const { gameEffectPanel, chipsFlyPanel } = await openTable();
const { dichifly, fly1 } = chipsFlyPanel;
const bets = fly1.slice(0, CHAIRS);
/**
 * Copied before a chip is thrown, so `resting` counts the table alone.
 */
const plain = flatten(stage.node);
const resting = plain.children.length;

function throwChips(): void {
  for (const bet of bets) gameEffectPanel.moveChipsTo(bet, dichifly);
}
let passes = 0;
function fly(): void {
  // A volley takes 960 / 16 = 60 passes, so chips are thrown at passes 0, 60, 120 and so on. The
  // throw happens inside `pass`, where the clock already shows the new frame.
  pass(passes++ % (VOLLEY / FRAME) === 0 ? throwChips : undefined);
}

const pot = { x: dichifly.transform.globalX, y: dichifly.transform.globalY };
const chips = bets.flatMap(({ transform: { globalX: x, globalY: y } }) =>
  Array.from({ length: CHIPS }, (_, i) => {
    const picture = plain.addChild(new Picture(frame(`gameScene.plist/score${i + 1}.png`) ?? undefined));
    return { picture, x, y, delay: i * CHIP_GAP };
  }),
);
let plainTime = 0;
function flyPlain(): void {
  plainTime = (plainTime + FRAME) % VOLLEY;
  for (const { picture, x, y, delay } of chips) {
    // The share of the way covered. The third chip has a delay of 200, so at 448 it is at 248 /
    // 500 = 0.496; before its delay the share stays 0, and from 1 on the chip is hidden.
    const way = Math.max(0, (plainTime - delay) / FLIGHT);
    picture.visible = way < 1;
    picture.position.set(x + (pot.x - x) * way, y + (pot.y - y) * way);
  }
}

/** A volley each time. */
const play = (root: Container, move: () => void) => () => {
  for (let i = 0; i < VOLLEY / FRAME; i++) {
    move();
    draw(root);
  }
};
compare(
  `${chips.length} chips flying over ${resting} pictures`,
  play(stage.node, fly),
  play(plain, flyPlain),
  { most: 1.2 },
);
