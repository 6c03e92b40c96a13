/*
 * Opens the game in browsers that have been robbed of some features. The lacks option maps the
 * path of an object to the names it has to do without, separated by spaces. With the long list the
 * game still has to reach the player's own turn and open the chat; without WebGL it has to tell
 * the player what is wrong instead.
 */
import { expect, onTestFinished, test } from 'vitest';
import { openGame } from './game.ts';
import { ownTurn } from './ways/play.ts';

/** What Chrome 92 or the Safari of iOS 15 lacks, of all that a game or its packages might reach for. */
const NEWER = {
  globalThis:
    'structuredClone reportError requestIdleCallback scheduler navigation Iterator OffscreenCanvas GPU VideoFrame ImageDecoder BroadcastChannel CompressionStream DecompressionStream ScreenOrientation',
  'Array.prototype': 'at findLast findLastIndex toReversed toSorted toSpliced with',
  'Uint8Array.prototype.__proto__': 'at findLast findLastIndex toReversed toSorted with',
  'String.prototype': 'at isWellFormed toWellFormed',
  'Set.prototype': 'union intersection difference symmetricDifference isSubsetOf isSupersetOf isDisjointFrom',
  Array: 'fromAsync',
  Object: 'hasOwn groupBy',
  Map: 'groupBy',
  Promise: 'try withResolvers',
  URL: 'canParse parse',
  AbortSignal: 'abort any timeout',
  'AbortSignal.prototype': 'reason throwIfAborted',
  Response: 'json',
  'Blob.prototype': 'bytes',
  'Crypto.prototype': 'randomUUID',
  'Navigator.prototype':
    'gpu locks permissions storage userActivation userAgentData vibrate virtualKeyboard wakeLock',
  'Screen.prototype': 'orientation',
  'Element.prototype': 'checkVisibility requestFullscreen',
  'HTMLElement.prototype': 'inert popover showPopover',
  'PointerEvent.prototype': 'getCoalescedEvents getPredictedEvents',
  'CanvasRenderingContext2D.prototype':
    'createConicGradient filter fontKerning isContextLost letterSpacing reset roundRect textRendering wordSpacing',
};

test('a phone of five years ago plays', async () => {
  const game = await openGame({ lacks: NEWER });
  onTestFinished(game.close);
  await ownTurn(game);
  await game.tap('按钮组/聊天按钮');
  await game.waitFor('ChatWindowUI');
  // An error in some callback need not stop the game, so reaching the chat alone would not prove
  // enough.
  expect(await game.errors()).toEqual([]);
});

test('a browser that cannot draw the game says so', async () => {
  const { page, close } = await openGame({ lacks: { globalThis: 'WebGLRenderingContext' } });
  onTestFinished(close);
  // This looks for text in the document, not on a canvas, which could not be drawn here. If it
  // does not appear, the wait times out and the test fails.
  await page.getByText('WebGL').waitFor();
});
