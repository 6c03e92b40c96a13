/*
 * Runs the lesson as a walk through `SCREENPLAY`, with `touchBgIndex` as the place in it. After a
 * short preview, `nextStep` raises the index, `continueTutorial` plays the step's banner, messages
 * and clocks, and `teach` sets its texts and pointers. What leads on is a tap, the call button, a
 * right answer followed by a tap, or a short delay. After the last step the reward is asked for if
 * it is due, and then a real game is offered.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { enterScene } from '../base/enterScene.ts';
import { UserStatus } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { Button, TextField } from '../kelo/gui/index.ts';
import { type Component, type GameObject, Tween } from '../kelo/index.ts';
import type { QuickGame } from '../session/QuickGame.ts';
import { Event, type Responses } from '../vek/index.ts';
import { RIVAL } from './hand.ts';
import type { Pointer } from './Pointer.ts';
import { PREVIEW, SCREENPLAY } from './screenplay.ts';
import type { TutorialOperatePanelView } from './TutorialOperatePanelView.ts';
import { TutorialTable } from './TutorialTable.ts';

// Seconds.
const BEFORE_PREVIEW = 0.3;
/**
 * Counted from `startTutorial`, like the times in `PREVIEW`, so it must not be shorter than the
 * latest of those. Taps count from 0.3 + 2.5 = 2.8 seconds after the seats have started.
 */
const PREVIEW_TIME = 2.5;
/**
 * How long a step stays that neither waits for the pupil nor asks anything.
 */
const MOMENT = 1;

/** What the server knows the lesson's reward by. */
const REWARD = { tp: 49, num: 1 };

/** Teaches a hand of poker by the screenplay. */
export class TutorialSceneView extends TutorialTable {
  /**
   * Each key names the method that hears the command beside it. This list stands in place of the
   * parent's, so a command that the lesson needs has to be named here.
   */
  override readonly response: Responses<TutorialSceneView> = {
    onGameStart: CMDConfig.GET_GAMESTART,
    onGetCards: CMDConfig.GET_CARDS,
    onValidateOperate: CMDConfig.GET_OPERATE,
    onGameEnd: CMDConfig.GET_GAMEEND,
    onLogin: CMDConfig.GET_LOGINSUCESS,
    onRoom: CMDConfig.GET_ROOMCONFIG,
    onReward: CMDConfig.GET_REFRESH_USERINFO,
    onNoReward: Event.noAnswer,
  };

  tip!: GameObject;
  setTipText!: TextField;
  /** What is said to a wrong answer. */
  cardTypeTipLabel!: TextField;
  continueTip!: TextField;
  tipButtonPanel!: GameObject;
  tipButtons: readonly Button[] = [];
  pointers: readonly Pointer[] = [];
  quickGame!: QuickGame;

  /** The step of the screenplay that is on. */
  touchBgIndex = 0;
  /** A tap anywhere leads on. */
  isTouchBgFlag = false;

  /**
   * True from the request until its first answer, since a refreshed balance can also arrive at
   * other times.
   */
  private isAskingForReward = false;
  /** The pupil's, before the reward. */
  private coins = 0;

  /**
   * Looked up anew at each use, so the callbacks set once in `enterTable` follow the lesson. The
   * index never passes the last step.
   */
  private get step() {
    return SCREENPLAY[this.touchBgIndex];
  }

  private get isPupilsTurn(): boolean {
    return this.step.until === 'call' || this.step.until === 'allIn';
  }

  /**
   * The first step gets only `teach` here: a banner, news or a rival's move in it would not be
   * played, as `continueTutorial` begins with the second.
   */
  protected override enterTable(): void {
    const choices = this.operatePanelView as TutorialOperatePanelView;
    choices.onGenzhuButtonfn = () => this.isPupilsTurn && this.nextStep();
    choices.onQipaiButtonfn = () => this.advise(this.step.instead?.fold);
    choices.onJiazhuButtonfn = () => this.advise(this.step.instead?.raise);
    // No second tap confirms a raise here.
    choices.jiazhuButton.touchDeley = choices.genzhuButton.touchDeley;
    this.cardTypePanel.mouseThrough = true;
    this.macthBackButton.enabled = false;
    this.teach();
  }

  protected override taps(): [control: Component, handler: () => void][] {
    return [
      [this.macthBackButton, this.onBackButton],
      [this.bgArea, this.onBgArea],
      ...this.tipButtons.map((button, i): [Component, () => void] => [button, () => this.answer(i)]),
    ];
  }

  protected override onSeatsStarted(): void {
    this.initPlayers();
    this.invoke('startTutorial', BEFORE_PREVIEW);
  }

  /**
   * The players are set to play before the first message arrives. Each entry of `PREVIEW` is a
   * delay followed by the arguments for `sendSocket`.
   */
  startTutorial(): void {
    for (const player of this.appData.gameData.playerList) player.status = UserStatus.PLAY;
    for (const [seconds, news] of PREVIEW) this.invoke('sendSocket', seconds, ...news);
    this.invoke('endPreview', PREVIEW_TIME);
  }

  endPreview(): void {
    this.macthBackButton.enabled = true;
    this.isTouchBgFlag = true;
  }

  override onBgArea(): void {
    if (this.isTouchBgFlag) this.nextStep();
  }

  /**
   * The flag falls first, so a quick second tap cannot skip a step. With ten steps the index ends
   * at 9, and every further call asks for the reward instead.
   */
  nextStep(): void {
    this.isTouchBgFlag = false;
    this.continueTip.visible = false;
    if (this.touchBgIndex < SCREENPLAY.length - 1) {
      this.touchBgIndex++;
      this.continueTutorial();
    } else {
      this.askForReward();
    }
  }

  continueTutorial(): void {
    const { banner, news = [], rival, until, asks } = this.step;
    if (banner) this.showBanner(null, banner);
    for (const message of news) this.sendSocket(...message);
    // Not with `stopClock`, which would cut off what is to be heard of the cards.
    if (rival === 'waits') Tween.stop(this.players[RIVAL].progressTimer);
    if (rival === 'thinks') this.players[RIVAL].startClock();
    // Comes after the news, which may change what the table shows; the all-in text follows it so
    // as to be the one that stays.
    if (this.isPupilsTurn) this.operatePanelView.setOperateUI();
    if (until === 'allIn') this.operatePanelView.setButtonTextToAllIn();
    this.teach();
    // A step that waits for a call, or that asks, sets nothing here: the call button or `answer`
    // leads on from it.
    if (until === 'tap') this.awaitTap();
    else if (!until && !asks) this.invoke('nextStep', MOMENT);
  }

  /** Says, asks and points at what belongs to the step. */
  private teach(): void {
    const { says, asks, points } = this.step;
    this.setVisible(this.tip, says !== undefined);
    this.setTipText.text = says ?? '';
    // Clears the reply to a wrong answer from the step before.
    this.advise();
    this.setVisible(this.tipButtonPanel, asks !== undefined);
    // There must be at least as many buttons as choices in any step, or this throws.
    for (const [i, { text }] of asks?.entries() ?? []) this.tipButtons[i].text = text;
    // A step without `points` matches no pointer and so hides them all.
    for (const { gameObject, at } of this.pointers) this.setVisible(gameObject, at === points);
    this.setVisible(this.cardTypePanel.gameObject, points === 'fullHouse');
  }

  private advise(text = ''): void {
    this.cardTypeTipLabel.text = text;
  }

  /**
   * A wrong answer leaves the buttons up for another try. A button without a choice behind it just
   * clears the advice.
   */
  private answer(index: number): void {
    const choice = this.step.asks?.[index];
    if (!choice?.isRight) {
      this.advise(choice?.reply);
      return;
    }
    this.advise();
    this.setTipText.text = choice.reply;
    this.setVisible(this.tipButtonPanel, false);
    this.awaitTap();
  }

  private awaitTap(): void {
    this.continueTip.visible = true;
    this.isTouchBgFlag = true;
    this.bgArea.rest();
  }

  /** It is announced only when the server has answered. */
  private askForReward(): void {
    const { utilGlobalModule } = this.appData;
    const { SEND_GET_TUTORIAL_REWARD, GET_REFRESH_USERINFO } = CMDConfig;
    const isDue = utilGlobalModule.isShowGuide;
    // Nothing is sent unless the reward is due, and if `ask` returns false there is no answer to
    // wait for.
    if (isDue && this.socket.ask(SEND_GET_TUTORIAL_REWARD, REWARD, GET_REFRESH_USERINFO)) {
      this.isAskingForReward = true;
      this.coins = this.appData.userData.money;
      this.showLoading();
      utilGlobalModule.upDataPlayerChip();
    } else {
      this.offerGame(false);
    }
  }

  /** Nothing but the balance tells of it, and that may come for other reasons. */
  onReward({ Gold }: { Gold: number }): void {
    // With 1000 coins before, a balance of 1500 counts as paid and one of 1000 does not; then
    // `isShowGuide` stays set.
    const isPaid = Gold > this.coins;
    if (this.isAskingForReward && isPaid) this.appData.utilGlobalModule.isShowGuide = false;
    this.endAsking(isPaid);
  }

  onNoReward({ cmd }: { cmd: string }): void {
    // Other commands can go unanswered too, and they must not end the wait for the reward.
    if (cmd !== CMDConfig.SEND_GET_TUTORIAL_REWARD) return;
    // The server pays once, however often it is asked: again now, or after the next login.
    this.socket.fetch(cmd, REWARD, CMDConfig.GET_REFRESH_USERINFO);
    this.endAsking(false);
  }

  private endAsking(isRewarded: boolean): void {
    // Only the first answer counts. The reply to the second request in `onNoReward` stops here and
    // opens no second dialog.
    if (!this.isAskingForReward) return;
    this.isAskingForReward = false;
    this.hideLoading();
    this.offerGame(isRewarded);
  }

  private offerGame(isRewarded: boolean): void {
    const { tutorialEndRewardTip, tutorialEndRewardTipTitle, tutorialEndRewardTipButton } = LanguageConfig;
    const { tutorialTipText, tishi, startGame, returnToTheHall } = LanguageConfig;
    const [text, title, begin] = isRewarded
      ? [tutorialEndRewardTip, tutorialEndRewardTipTitle, tutorialEndRewardTipButton]
      : [tutorialTipText.step13, tishi, startGame];
    this.endLesson();
    this.showDialog(null, text, title, begin, returnToTheHall, this.startGame, this.leave, this);
  }

  /** Whoever gets to no table is offered a game again by a tap. */
  startGame(): void {
    // From a match before the lesson, another way back may be left.
    this.appData.gameData.backScene = 'MainSceneUI';
    this.quickGame.quickGame();
    // The index still stands on the last step, so a tap runs through `nextStep` to `askForReward`,
    // which ends in the offer again.
    this.awaitTap();
  }

  override onBackButton(): void {
    if (this.isTaught)
      this.showDialog(null, LanguageConfig.readyExitTech, null, null, null, this.leave, null, this);
    else this.leave();
  }

  private leave(): void {
    this.endLesson();
    enterScene(this, 'MainSceneUI');
  }
}
