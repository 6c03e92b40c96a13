import { CMDConfig } from '../base/CMDConfig.ts';
import { enterScene } from '../base/enterScene.ts';
import { isBeforeGame } from '../base/isBeforeGame.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { BridgeEvent, NativeBridge } from '../base/NativeBridge.ts';
import { errorText } from '../base/resultText.ts';
import { codeOf, SystemCode, SystemMessage, type SystemRecord } from '../base/SystemRecord.ts';
import { Application, SocketEvent } from '../kelo/index.ts';
import { BaseBehaviour, Event, type Responses, StringUtils } from '../vek/index.ts';

/** Seconds. */
const HEARTBEAT_EVERY = 5;
const ECHO_WITHIN = 4;
const RETRY_AFTER = 3;
const LOGIN_WITHIN = 8;

/** At this many closes in a row it takes the player to try again. */
const LAST_CLOSE = 4;

/** Keeps the connection alive, brings it back when it is lost, and tells what the server has against it. */
export class SystemMassage extends BaseBehaviour {
  override readonly response: Responses<SystemMassage> = {
    onSystemTalk: CMDConfig.GET_SYSMESSAGE,
    onSocketCloseNotSend: Event.socketCloseNotSend,
    onSocketOpen: SocketEvent.Open,
    onSocketClose: SocketEvent.Close,
    onLogin: CMDConfig.GET_LOGINSUCESS,
    waitForLogin: CMDConfig.GET_LOGINFAILURE,
    onHeartbeat: CMDConfig.SEND_HEARTBEAT,
  };

  /** Closes since the server last answered a login. */
  reConnectedCount = 0;
  /** The server has put the player out, who has not read it yet. */
  serverForceExit = false;
  /** The server has echoed the last heartbeat. */
  heartbeatFlag = false;

  start(): void {
    this.addEvent(BridgeEvent.Back, NativeBridge.getInstance(), this.onBack);
  }

  onSocketOpen(): void {
    this.onHeartbeat();
    this.waitForLogin();
  }

  /** Each answer to a login gives it all its time again: on a slow line a guest's needs several. */
  waitForLogin(): void {
    this.renewLoading();
    this.cancelInvoke('checkLogin');
    this.invoke('checkLogin', LOGIN_WITHIN);
  }

  /** However the player has come back. */
  onLogin(): void {
    this.reConnectedCount = 0;
    this.serverForceExit = false;
    this.cancelInvoke('connectAndLogin');
    this.waitForLogin();
    this.socket.fetchAgain();
  }

  /** A part of the answer may be lost. Before the lobby the login has a time limit of its own. */
  checkLogin(): void {
    if (!isBeforeGame() && !this.globalBehaviour.loginLogic.isComplete) this.socket.close();
  }

  onHeartbeat(): void {
    this.heartbeatFlag = true;
    this.cancelInvoke('sendHeartbeat');
    this.invoke('sendHeartbeat', HEARTBEAT_EVERY);
  }

  sendHeartbeat(): void {
    // The login, or a payment, was through only when the player had gone.
    if (NativeBridge.getInstance().isPaused) NativeBridge.onStop();
    if (!this.socket.connected || !this.heartbeatFlag) return;
    this.heartbeatFlag = false;
    this.socket.send(CMDConfig.SEND_HEARTBEAT, {});
    this.invoke('checkHeartbeatFlag', ECHO_WITHIN);
  }

  checkHeartbeatFlag(): void {
    if (!this.heartbeatFlag && this.socket.connected) this.socket.close();
  }

  onSocketClose(): void {
    this.cancelInvoke('sendHeartbeat');
    this.cancelInvoke('checkHeartbeatFlag');
    this.cancelInvoke('checkLogin');
    const isLeft = this.serverForceExit || this.globalBehaviour.loginLogic.isRefused;
    const { isShouldCloseSocket, isPaused } = NativeBridge.getInstance();
    const isAway = !isShouldCloseSocket || isPaused;
    if (isLeft || isAway) return;
    if (isBeforeGame()) {
      this.globalBehaviour.loginLogic.tryAgain();
      return;
    }
    // What was asked over that connection gets no answer any more.
    this.hideLoading();
    this.reConnectedCount++;
    if (this.reConnectedCount === 1) this.connectAndLogin();
    else this.invoke('connectAndLogin', RETRY_AFTER);
  }

  onSocketCloseNotSend(): void {
    const isUnderWay = this.socket.connecting || this.reConnectedCount > 0;
    if (Application.loadedLevelName === 'GameSceneUI' || isUnderWay) return;
    NativeBridge.getInstance().isShouldCloseSocket = true;
    this.onSocketClose();
  }

  /** While the player was away, a lost connection stayed lost. */
  onBack(): void {
    const isGivenUp = this.reConnectedCount >= LAST_CLOSE;
    if (this.socket.connected || this.socket.connecting || isGivenUp) return;
    this.cancelInvoke('connectAndLogin');
    this.reConnectedCount = 0;
    this.onSocketClose();
  }

  connectAndLogin(): void {
    const bridge = NativeBridge.getInstance();
    // Whoever has gone to the login meanwhile may want to come in as somebody else.
    if (bridge.isPaused || isBeforeGame()) {
      // Otherwise the count says that a try is under way, or that the player was told, and nothing begins another.
      this.reConnectedCount = 0;
      return;
    }
    if (bridge.isPhone && bridge.getNetworkInfo() === 0) {
      // The login asks the player to see to the network.
      this.login();
      return;
    }
    const tries = this.reConnectedCount - 1;
    if (tries > 0 && this.reConnectedCount <= LAST_CLOSE) {
      this.showBanner(null, StringUtils.format(LanguageConfig.reConnectedTip, tries));
    }
    if (this.reConnectedCount < LAST_CLOSE) this.login();
    else this.giveUp();
  }

  /** As the player is logged in now, without a busy indicator. */
  login(): void {
    const { accounts, password } = this.appData.userData;
    const { loginLogic } = this.globalBehaviour;
    const answered = () => {
      this.reConnectedCount = 0;
      this.cancelInvoke('connectAndLogin');
    };
    // Another tab of the browser may have remembered somebody else meanwhile.
    loginLogic.connectAndLogin(
      accounts,
      password,
      false,
      accounts === loginLogic.guestAccount,
      answered,
      false,
    );
  }

  onSystemTalk(message: SystemRecord): void {
    const { wMessageType, szContent } = message;
    // The table tells that one in its own time.
    if (wMessageType === SystemMessage.Error && codeOf(message) !== SystemCode.OutOfCoins) {
      this.showAlert(null, errorText(szContent));
    }
    if (wMessageType !== SystemMessage.ForcedExit) return;
    this.serverForceExit = true;
    this.cancelInvoke('connectAndLogin');
    this.hideLoading();
    const leave = () => {
      enterScene(this, 'LoginSceneUI');
      this.serverForceExit = false;
    };
    const { tishi, confirm } = LanguageConfig;
    this.showAlert(null, errorText(szContent), tishi, confirm, leave, this, null, true);
  }

  /** At the table the player has to log in again; elsewhere the game tries again as soon as this was read. */
  private giveUp(): void {
    const { noNetworkTip, loginAgain } = LanguageConfig;
    const isAtTable = Application.loadedLevelName === 'GameSceneUI';
    const read = () => {
      this.reConnectedCount = 0;
      if (isAtTable) enterScene(this, 'LoginSceneUI');
      else if (!this.socket.connected) this.onSocketClose();
    };
    this.showAlert(null, noNetworkTip, null, isAtTable ? loginAgain : null, read, this, null, true);
  }
}
