import type { CDPSession, Page } from 'playwright-core';
import { type Game, openGame } from '../../../tests/game.ts';
import { ways } from '../../../tests/ways.ts';
import { report } from '../report.ts';

const SPEED = 5;
const WARM = 2;
const ROUNDS = 3;
/** Milliseconds without a new file, after which none is on its way. */
const SILENCE = 1500;
/** What opens each window of the lobby. */
const BUTTONS = {
  '头像组/头像': 'UserInfoWindowUI',
  任务按钮: 'TaskWindowUI',
  商城按钮: 'ShopWindowUI',
  奖励按钮: 'FreeGiftWindowUI',
  邮件按钮: 'MailWindowUI',
  客服按钮: 'FeedBackWindowUI',
  活动按钮: 'ActiveWindowUI',
  设置按钮: 'SettingWindowUI',
  修改按钮: 'ChatWorldWindowUI',
};

/** Whether a long evening fills the phone: each round goes through the windows of the lobby and to a table and back. */
export default async function evening(): Promise<void> {
  const game = await openGame({ server: { speed: SPEED } });
  const inspector = await game.page.context().newCDPSession(game.page);
  const files = watchFiles(game.page);
  await ways.lobby(game);
  // What comes with it stays for the next time. Few texts are new after these.
  for (let i = 0; i < WARM; i++) await round(game);
  const before = await fewest();
  const left = (await fewest()) - before;
  report(`Objects left by ${ROUNDS} rounds through the game`, left, '', { most: ROUNDS * 200 });
  await game.close();

  /** After the emptiest of some rounds: who sits at the table and what was just said come and go by the hundred. */
  async function fewest(): Promise<number> {
    const counts: number[] = [];
    while (counts.length < ROUNDS) {
      await round(game);
      await files.haveCome();
      counts.push(await objects(inspector));
    }
    return Math.min(...counts);
  }
}

async function round(game: Game): Promise<void> {
  for (const [button, window] of Object.entries(BUTTONS)) {
    await game.tap(button);
    await game.waitFor(window);
    await game.page.keyboard.press('Escape');
    await game.waitUntilGone(window);
  }
  await ways['ways out'](game);
  await game.tap('返回面板/返回按钮');
  await game.tap('DialogUI/内容/确认按钮');
  await ways.lobby(game);
}

/** Those that come late would count as left behind, or not, as the machine is quick. */
function watchFiles(page: Page) {
  let underWay = 0;
  let lastNews = Date.now();
  const count = (change: number) => () => {
    underWay += change;
    lastNews = Date.now();
  };
  page.on('request', count(1));
  for (const end of ['requestfinished', 'requestfailed'] as const)
    page.on(end as 'requestfinished', count(-1));
  return {
    async haveCome(): Promise<void> {
      while (underWay > 0 || Date.now() - lastNews < SILENCE) await page.waitForTimeout(100);
    },
  };
}

/** All that the page still holds once its garbage has been collected. */
async function objects(inspector: CDPSession): Promise<number> {
  const { result: prototype } = await inspector.send('Runtime.evaluate', { expression: 'Object.prototype' });
  const { objects } = await inspector.send('Runtime.queryObjects', {
    prototypeObjectId: prototype.objectId as string,
  });
  const { result } = await inspector.send('Runtime.callFunctionOn', {
    objectId: objects.objectId,
    functionDeclaration: 'function () { return this.length; }',
  });
  await inspector.send('Runtime.releaseObject', { objectId: objects.objectId as string });
  return result.value;
}
