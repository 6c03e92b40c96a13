import { ChannelConfig } from '../base/ChannelConfig.ts';
import { GameConfig } from '../base/GameConfig.ts';
import { canLogInAlone, lastLogin } from '../base/lastLogin.ts';
import { NativeBridge } from '../base/NativeBridge.ts';
import { beginVisit, endVisit } from '../base/visits.ts';
import type { ProgressBar, TextField } from '../kelo/gui/index.ts';
import { Application, Debug, HttpEvent, Resource } from '../kelo/index.ts';
import { files, openUpdate, restart, type Update, type UpdateNews } from '../platform/update.ts';
import { BaseBehaviour, type HttpRequest, type WindowKey } from '../vek/index.ts';
import { applyLocalSettings } from './localSettings.ts';

/** What may have to show when there is no connection to fetch it over. */
const WARNING = 'prefab/vek/AlertUI';
const BUSY = 'prefab/LoadingUI';
/** Seconds, from when only the login is awaited. One that takes longer may fail. */
const LONG_LOGIN = 1;
/** What may have to show at once from the next scene on. */
const NEEDED_SOON: WindowKey[] = [WARNING, BUSY, 'prefab/gameScene/LoadGameSceneMaskUI'];

const MOST_FAILURES = 5;

const PAGE = 'LoadView';

interface Version {
  isShouldUpdata: boolean;
  msg: string;
  newUrl: string;
}

/**
 * Leads from the first picture to the login. In a browser that is one step, since a page is always the newest.
 * A phone first asks which features it may show, whether its version still does, and for newer files.
 */
export class LoadView extends BaseBehaviour {
  getAuditStatusHttp!: HttpRequest;
  checkVersionHttp!: HttpRequest;
  updateProgressBar!: ProgressBar;
  updateProgressBarText!: TextField;

  /** Newer files have arrived, which only a fresh start of the program uses. */
  hotUpdateComplete = false;

  private newFiles: Update | null = null;
  private failures = 0;

  awake(): void {
    const channel = this.globalBehaviour.gameObject.getComponentInChildren(ChannelConfig) as ChannelConfig;
    this.addEvent('start', channel, this.initGame);
    this.setVisible(this.updateProgressBar.gameObject, false);
    this.fetchAhead().catch(Debug.logError);
  }

  start(): void {
    this.showLoading('prefab/LoadSceneLoadingUI');
  }

  /** The channel is known. */
  initGame(): void {
    this.listen(this.getAuditStatusHttp, this.ongetAuditStatusComplete, this.ongetAuditStatusCompleteError);
    this.listen(this.checkVersionHttp, this.oncheckVersionComplete, this.oncheckVersionCompleteError);

    const bridge = NativeBridge.getInstance();
    this.appData.isHideExchange = !bridge.isIPhone;
    const channel = String(ChannelConfig.channelID);
    if (channel.slice(3, 6) === '011' && !bridge.ping()) {
      Application.loadLevel('LoginSceneUI');
      return;
    }
    if (bridge.isPhone) {
      const version = `${ChannelConfig.gameName}/${bridge.getVersion()}`;
      this.getAuditStatusHttp.url = `${GameConfig.updateUrl}channel/${version}/switch.txt`;
      this.getAuditStatusHttp.send();
    } else {
      this.initLocalStorage();
    }
    beginVisit(PAGE);
  }

  /** 1 shows all features. A channel that is not listed does, too. */
  ongetAuditStatusComplete(switches: Record<string, number | string>): void {
    const value = switches[String(ChannelConfig.channelID).slice(-3)] ?? 1;
    this.appData.isHideExchange = Number(value) === 1;
    this.ongetAuditStatusCompleteError();
  }

  ongetAuditStatusCompleteError(): void {
    if (this.appData.isHideExchange) this.checkVersion();
    else this.initLocalStorage();
  }

  checkVersion(): void {
    this.checkVersionHttp.url = `${this.httpUrl.url}getversioninfo`;
    const version = NativeBridge.getInstance().getVersion();
    this.checkVersionHttp.send({ channelID: ChannelConfig.channelID, version });
  }

  oncheckVersionComplete({ ErrorCode, Data }: { ErrorCode: number; Data?: Version }): void {
    if (ErrorCode !== 0) {
      this.oncheckVersionCompleteError();
    } else if (Data?.isShouldUpdata) {
      this.hideLoading();
      this.addWindow('prefab/UpdateWindowUI', (_, window) => {
        window.data = Data;
      });
    } else {
      this.checkUpdate();
    }
  }

  oncheckVersionCompleteError(): void {
    this.joinGame();
  }

  checkUpdate(): void {
    this.newFiles = openUpdate((news) => this.onUpdateNews(news));
    this.newFiles.start();
  }

  onUpdateNews(news: UpdateNews): void {
    switch (news.event) {
      case 'progress':
        this.setPercent(news.percent);
        this.setVisible(this.updateProgressBar.gameObject, true);
        break;
      case 'failed':
        if (++this.failures < MOST_FAILURES) this.newFiles?.retry();
        else this.joinGame();
        break;
      case 'finished':
        this.hotUpdateComplete = true;
        this.joinGame();
        break;
      default:
        Debug.log(`更新：${news.event}`);
        this.joinGame();
    }
  }

  setPercent(percent: number): void {
    const whole = Math.floor(percent);
    this.updateProgressBar.value = whole;
    this.updateProgressBarText.text = `${whole}/100`;
  }

  joinGame(): void {
    if (!this.hotUpdateComplete) {
      this.initLocalStorage();
      return;
    }
    files.searchPaths = [...new Set([...(this.newFiles?.searchPaths ?? []), ...files.searchPaths])];
    restart();
  }

  initLocalStorage(): void {
    applyLocalSettings();
    const { isGuest, type } = lastLogin();
    if (NativeBridge.getInstance().isIPhone || (!isGuest && type > 0)) {
      this.appData.autoLogin_ios = true;
      Application.loadLevel('LoginSceneUI');
      return;
    }
    if (canLogInAlone()) {
      // The login shows its own, which gives up after a while.
      this.hideLoading();
      this.globalBehaviour.loginLogic.autoLogin();
    } else {
      Application.loadLevel('LoginSceneUI');
    }
  }

  override onDestroy(): void {
    this.newFiles?.release();
    endVisit(PAGE);
    Promise.all(NEEDED_SOON.map(Resource.prepare)).catch(Debug.logError);
    super.onDestroy();
  }

  /** The lobby first: the player is nearly there. */
  private async fetchAhead(): Promise<void> {
    await Application.prepareLevel('MainSceneUI');
    if (!this.isDestroyed) this.invoke('fetchWarning', LONG_LOGIN);
  }

  async fetchWarning(): Promise<void> {
    // Then what shows that the first tap in the lobby has to wait: it could not come meanwhile.
    for (const key of [WARNING, BUSY]) await Resource.loadAsync(key).catch(Debug.logError);
  }

  /** Either of the two moves on, once. */
  private listen<Reply>(request: HttpRequest, onData: (reply: Reply) => void, onError: () => void): void {
    request.oneResult = true;
    this.addEvent(HttpEvent.Data, request, onData);
    this.addEvent(HttpEvent.Error, request, onError);
  }
}
