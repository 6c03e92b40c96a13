import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NativeBridge } from '../base/NativeBridge.ts';
import {
  type Button,
  type ProgressBar,
  type Scroller,
  type TextField,
  TouchEvent,
} from '../kelo/gui/index.ts';
import { Application, Debug } from '../kelo/index.ts';
import { files } from '../platform/update.ts';
import { Window } from '../vek/index.ts';

/** How far the shell says that the download is. */
const Download = { Begun: '0', Finished: '1', Running: '2', Failed: '3' } as const;

/** The shell is told more in the same text, after a comma. */
const ADDRESS = /^https?:\/\/[^,\s]+$/;

/** This version is too old to play: update it or leave. */
export class UpdateWindow extends Window {
  /** From the web API; whoever opens the window sets it. */
  data!: { msg: string; newUrl: string };

  updateTipText!: TextField;
  /** Around the text, which may be long. */
  updateTips!: Scroller;
  updateBtn!: Button;
  exitBtn!: Button;
  updateProgressBar!: ProgressBar;
  progressText!: TextField;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.updateBtn, this.onUpdateBtn);
    this.addEvent(TouchEvent.TouchTab, this.exitBtn, this.onExitBtn);
    this.showProgress(false);
    this.updateTipText.text = this.data.msg;
    this.updateTipText.validateNow();
    this.updateTips.refresh();
  }

  /** An iPhone updates through its store. */
  onUpdateBtn(): void {
    const bridge = NativeBridge.getInstance();
    if (bridge.isIPhone) bridge.callNative('coldUpData');
    else if (bridge.isPhone) this.download(bridge);
  }

  updataProgress(): void {
    const [state, , percent] = NativeBridge.downLoadInfo.split(',');
    this.showProgress(state !== Download.Failed);
    switch (state) {
      case Download.Begun:
        Debug.log('下载任务开始');
        this.showPercent(0);
        break;
      case Download.Running:
        this.updateProgressBar.value = Number.parseInt(percent, 10);
        this.showPercent(Number.parseInt(percent, 10));
        break;
      case Download.Finished:
        Debug.log('下载成功');
        // It may fail even now: when the player does not install it.
        this.showPercent(100);
        break;
      case Download.Failed:
        Debug.log('下载失败');
    }
  }

  onExitBtn(): void {
    this.close();
  }

  /** There is nothing to go back to. */
  override close(): void {
    const bridge = NativeBridge.getInstance();
    if (bridge.isIPhone) bridge.callNative('quit');
    else Application.quit();
  }

  /** Back leaves the game. */
  override onApplicationQuit(): void {}

  /** The files of earlier updates would hide those of the new package. */
  private download(bridge: NativeBridge): void {
    if (!ADDRESS.test(this.data.newUrl)) {
      Debug.logWarning(`不能从${this.data.newUrl}更新`);
      this.showBanner(null, LanguageConfig.windowLoadFailTip);
      return;
    }
    NativeBridge.downLoadInfo = '';
    this.showProgress(true);
    bridge.downLoad(this.data.newUrl);
    this.cancelInvoke();
    this.invokeRepeating('updataProgress', 0, 0.1);
    this.updateProgressBar.value = 0;
    files.searchPaths = [];
    for (const folder of ['src', 'res']) bridge.delFolder(files.writablePath + folder);
  }

  /** Or the buttons: after a failure the player can try again, or leave. */
  private showProgress(isRunning: boolean): void {
    this.setVisible(this.updateProgressBar.gameObject, isRunning);
    this.setVisible(this.updateBtn.gameObject, !isRunning);
    this.setVisible(this.exitBtn.gameObject, !isRunning);
  }

  private showPercent(percent: number): void {
    this.progressText.text = `${percent}/100`;
  }
}
