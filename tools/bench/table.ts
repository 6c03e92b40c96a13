/*
 * Compares chips flying over a game table with the same flight worked out directly on flat PixiJS
 * pictures. It brings its own surroundings, clock, flat copy and renderer, and takes only
 * `compare` from outside. The table is opened and filled with bets, then copied, and chip pictures
 * are added to the copy before the measuring starts. Each measured call plays a whole volley,
 * moving and rendering frame by frame.
 */
import { CanvasRenderer, Container, Sprite as Picture, Text, type Texture } from 'pixi.js';
import { AppData } from '../../src/base/AppData.ts';
import { UserStatus } from '../../src/base/enums.ts';
import { HeadLoadLogic } from '../../src/base/HeadLoadLogic.ts';
import { NativeBridge } from '../../src/base/NativeBridge.ts';
import { PlayerData } from '../../src/base/PlayerData.ts';
import { GameData } from '../../src/game/GameData.ts';
import { GameView } from '../../src/game/GameView.ts';
import { registerEffects } from '../../src/game/testing/effects.ts';
import { AudioTool, Parser, piece, Resource, stage, thing } from '../../src/kelo/index.ts';
import { frame } from '../../src/platform/loader.ts';
import { GameSceneUI } from '../../src/prefab/scene/GameSceneUI.ts';
import { SitDown } from '../../src/session/SitDown.ts';
import { GlobalBehaviour, HttpRequest, WebSocket } from '../../src/vek/index.ts';
import { compare } from '../measure.ts';

const CHAIRS = 9;
const CHIPS = 5;
const CHIP_GAP = 100;
const FLIGHT = 500;
/** Chips of a volley fly for 0.9 seconds; then comes the next. */
const VOLLEY = 960;
const FRAME = 16;

const clock = performance.now;
let time = performance.now();

/** The bench is faster than any screen: time goes by frames, or most passes would find nothing to do. */
function pass(before = () => {}): void {
  time += FRAME;
  // Only the code run in here sees the made-up time. The real clock is back before `pass` returns,
  // since `compare` reads the same function to time the rounds.
  performance.now = () => time;
  before();
  stage.update();
  performance.now = clock;
}

/** What a table needs of the rest of the game; the connection stays shut. */
class Surroundings extends Parser {
  /**
   * The pieces that are also referred to by others are fields of their own, so that both places
   * get the same one. They must stand above `root`, because fields are set in the order they are
   * written.
   */
  readonly sitDownLogic = piece(SitDown);
  readonly gameData = piece(GameData);
  readonly request = piece(HttpRequest);
  readonly root = [
    thing('GlobalBehaviour', [piece(GlobalBehaviour, { sitDownLogic: this.sitDownLogic })]),
    thing('WebSocket', { active: false }, [piece(WebSocket)]),
    thing('AppData', [piece(AppData, { gameData: this.gameData })]),
    thing('SitDown', [this.sitDownLogic]),
    thing('HttpRequest', [this.request]),
    thing('others', [
      this.gameData,
      piece(AudioTool),
      piece(HeadLoadLogic),
      piece(NativeBridge, { getThirdPartyLoginHttpRequest: this.request }),
    ]),
  ];
}

/** Nine players with a bet each, the user in seat 0. */
async function openTable(): Promise<GameView> {
  registerEffects();
  new Surroundings().init();
  // Makes the user the first of the players below, who has id 1 and chairID 0.
  Object.assign(AppData.getInstance().userData, { id: 1, chairID: 0 });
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

/** What is drawn of the scene, each picture straight under one container. */
function flatten(node: Container, copy = new Container()): Container {
  // Returning here leaves out the whole branch, as children of a hidden node are not drawn either.
  if (!node.visible || node.alpha === 0) return copy;
  const { texture } = node as Container & { texture?: Texture };
  const twin =
    node instanceof Text ? new Text({ text: node.text, style: node.style }) : texture && new Picture(texture);
  // Plain containers have neither text nor texture and get no twin, but their children are still
  // visited.
  if (twin) {
    // The twin loses all its parents but one, so it has to carry the position, tint and alpha that
    // they added up to. `false` has tint and alpha worked out afresh instead of taken from the
    // last rendering.
    twin.setFromMatrix(node.getGlobalTransform());
    twin.tint = node.getGlobalTint(false);
    twin.alpha = node.getGlobalAlpha(false);
    copy.addChild(twin);
  }
  for (const child of node.children) flatten(child, copy);
  return copy;
}

const { gameEffectPanel, chipsFlyPanel } = await openTable();
const { dichifly, fly1 } = chipsFlyPanel;
const bets = fly1.slice(0, CHAIRS);
/**
 * The copy must be made before a chip is thrown, or chips in flight would be frozen into it.
 */
const plain = flatten(stage.node);
const resting = plain.children.length;

function throwChips(): void {
  for (const bet of bets) gameEffectPanel.moveChipsTo(bet, dichifly);
}
let passes = 0;
function fly(): void {
  // 960 / 16 = 60 passes make a volley, so every 60th pass throws, beginning with the first.
  pass(passes++ % (VOLLEY / FRAME) === 0 ? throwChips : undefined);
}

const pot = { x: dichifly.transform.globalX, y: dichifly.transform.globalY };
/**
 * Nine bets with five chips each give 45 pictures. The chips of a bet start 100 ms apart, from 0
 * to 400.
 */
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
    // For the last chip of a bet, with a delay of 400, time 640 gives 240 / 500 = 0.48 of the way.
    // Less than 0 is held at the start; from 1 on the chip is hidden until the time wraps round to
    // 0.
    const way = Math.max(0, (plainTime - delay) / FLIGHT);
    picture.visible = way < 1;
    picture.position.set(x + (pot.x - x) * way, y + (pot.y - y) * way);
  }
}

// All is done but the drawing itself: on a phone the graphics card does that, beside the game.
globalThis.requestAnimationFrame ??= () => 0;
const renderer = new CanvasRenderer();
await renderer.init({ skipExtensionImports: true });
// Replaced on the prototype, so other canvas contexts of the same kind skip the drawing too.
Object.getPrototypeOf(renderer.canvasContext.rootContext).drawImage = () => {};

/** A volley each time. */
const draw = (root: Container, move: () => void) => () => {
  // 60 frames, exactly one volley, so each round holds one throw wherever it begins.
  for (let i = 0; i < VOLLEY / FRAME; i++) {
    move();
    renderer.render(root);
  }
};
compare(
  `${chips.length} chips flying over ${resting} pictures`,
  draw(stage.node, fly),
  draw(plain, flyPlain),
);
