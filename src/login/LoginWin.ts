import { enterScene } from '../base/enterScene.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { lastLogin, rememberAccount } from '../base/lastLogin.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, ChangeEvent, FocusEvent, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { Application } from '../kelo/index.ts';
import { Window } from '../vek/index.ts';

/** Asks for an account and its password. Those of the last login are filled in. */
export class LoginWin extends Window {
  accountTextField!: TextField;
  accountTextFieldWaring!: TextField;
  passwordTextField!: TextField;
  passwordTextFieldWaring!: TextField;
  loginButton!: Button;
  regButton!: Button;

  /** The digest that was filled in. Another tab of the browser may have remembered another one since. */
  private digest = '';

  override start(): void {
    super.start();
    const { account, password } = lastLogin();
    if (!this.accountTextField.text && account && password) {
      this.accountTextField.text = account;
      this.passwordTextField.text = this.digest = password;
    }
    this.addEvent(TouchEvent.TouchTab, this.regButton, this.onRegButton);
    this.addEvent(TouchEvent.TouchTab, this.loginButton, this.onLoginButton);
    this.addEvent(ChangeEvent.CHANGE, this.accountTextField, this.emptyPassword);
    this.addEvent(FocusEvent.FOCUS_IN, this.passwordTextField, this.emptyPassword);
  }

  /** Only for the password of this account, whoever logged in last. */
  ask(account: string): void {
    this.accountTextField.text = account;
  }

  /** Nobody can go on typing a digest, and it is the last account's only. */
  emptyPassword(): void {
    if (this.passwordTextField.text === this.digest) this.passwordTextField.text = '';
  }

  onRegButton(): void {
    this.addWindow('prefab/RegWindowUI');
  }

  onLoginButton(): void {
    if (!this.canLogin()) return;
    const account = this.accountTextField.text.trim();
    const password = this.passwordTextField.text;
    const isTyped = password !== this.digest;
    const { loginLogic } = this.globalBehaviour;
    loginLogic.connectAndLogin(account, password, isTyped, false, (succeeded) => {
      if (!succeeded) return;
      rememberAccount(account, loginLogic.password);
      // Where no scene follows, nothing else would take the window away.
      if (!this.isDestroyed && !isLoginScene()) super.close();
    });
  }

  canLogin(): boolean {
    const { accountPhoneNull, accountUsernameFormatError, passwordNull } = LanguageConfig;
    const account = this.accountTextField.text.trim();
    const isName = Utils.checkEmail(account) || Utils.checkPhone(account);
    this.accountTextFieldWaring.text = !account ? accountPhoneNull : isName ? '' : accountUsernameFormatError;
    if (!isName) return false;
    this.passwordTextFieldWaring.text = this.passwordTextField.text ? '' : passwordNull;
    return this.passwordTextField.text !== '';
  }

  /** Over another scene the window stands for a login that was refused there, unless another one has succeeded. */
  override close(): void {
    if (!isLoginScene() && this.globalBehaviour.loginLogic.isRefused) enterScene(this, 'LoginSceneUI');
    super.close();
  }
}

const isLoginScene = () => Application.loadedLevelName === 'LoginSceneUI';
