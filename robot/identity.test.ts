/*
 * Checks that a player keeps their account whatever happens while a password or login is under
 * way. Each round makes one random change to the account and then one random login, both in random
 * weather and perhaps cut off. After things have settled the game is opened again, and somebody
 * must be logged in, namely the same account as before if there was one. Passwords typed on the
 * way are all remembered, because the test cannot tell from the phone which of them arrived.
 */
import { beforeAll, expect, test } from 'vitest';
import { Clock } from '../server/net/clock.ts';
import { PersonalData } from '../src/base/module/PersonalData.ts';
import type { PhoneForm } from '../src/base/PhoneForm.ts';
import { StorageKeys } from '../src/base/StorageKeys.ts';
import { Utils } from '../src/base/Utils.ts';
import { Application, PlayerPrefs, Resource } from '../src/kelo/index.ts';
import type { LoginWin } from '../src/login/LoginWin.ts';
import { globals, type QuietKey, Window } from '../src/vek/index.ts';
import type { Weather } from './network.ts';
import { Phone, pathOf } from './phone.ts';

const { SEED = 1, RUNS = 8, ROUNDS = 8 } = process.env;
const OWN = '13800000001';
const FRIENDS = '13900000009';
/** Until a window or a scene is there, or a code has come. */
const MOMENT = 1_500;
const LONGEST_WAIT = 9_000;
const SETTLED = 25_000;

const weathers: Partial<Weather>[] = [{}, { delay: 300 }, { delay: 1_400 }, { loss: 0.3 }, { cuts: 0.15 }];

const seeds = Array.from({ length: Number(RUNS) }, (_, run) => Number(SEED) + run);

beforeAll(Resource.loadScreens);

test.for(seeds)(
  'whatever becomes of logins and new passwords, nobody is locked out or comes back as somebody else, seed %i',
  { timeout: 600_000 },
  async (seed, { onTestFinished }) => {
    // The seeds share one store, so what an earlier one left there is overwritten first.
    for (const key of Object.values(StorageKeys)) PlayerPrefs.setString(key, '');
    const { random } = new Clock(1, seed);
    const any = <Value>(list: readonly Value[]) => list[Math.floor(random() * list.length)];
    const phone = new Phone(seed);
    // Registered at once, so that the phone is finished even when an expectation fails.
    onTestFinished(() => phone.finish());
    const { accounts } = phone.hall;
    // A second account that can be logged in to from the start, as its password already stands in
    // the list below.
    const friend = accounts.register(FRIENDS, Utils.md5('friend'), '') ?? expect.fail();
    friend.phone = FRIENDS;
    /** All that were ever typed: nobody knows which of them the server has taken last. */
    const passwords = ['friend'];

    // Undefined anywhere but in the main scene, even if the server still has an account for this
    // phone.
    const player = () => (Application.loadedLevelName === 'MainSceneUI' ? phone.account : undefined);
    const newPassword = () => {
      // The list starts with one entry and only grows, so the names run secret1, secret2 and so on
      // without repeating.
      const password = `secret${passwords.length}`;
      passwords.push(password);
      return password;
    };

    /** It does not come while the player is on the way elsewhere. */
    async function open<Form extends Window>(key: QuietKey): Promise<Form> {
      for (;;) {
        globals.globalBehaviour.addWindow(key);
        await phone.run(MOMENT);
        // The key ends with the window's name. If it is not listed yet, the loop asks again; only
        // the test's timeout limits this.
        const form = Window.windowLists.find(({ name }) => key.endsWith(name));
        if (form) return form as Form;
      }
    }

    async function goToLogin(): Promise<void> {
      void Application.loadLevel('LoginSceneUI');
      await phone.run(MOMENT);
    }

    async function fillIn(form: PhoneForm): Promise<void> {
      form.phoneNum.text = OWN;
      form.onGetCodeButton();
      await phone.run(MOMENT);
      // The code is the last six characters of the newest SMS line in the log.
      form.verificationCode.text = phone.log.findLast((line) => line.includes('SMS'))?.slice(-6) ?? '';
      form.passWorld.text = newPassword();
      // Changed only now, so the code still comes in fair weather and the trouble strikes when the
      // form is sent.
      phone.network.change(any(weathers));
    }

    const changes = {
      async bindPhone() {
        // Goes on only for a player in the main scene whose phone is still empty; with nobody
        // there the value is undefined and it returns as well.
        if (player()?.phone !== '') return;
        const form = await open<PhoneForm & { onBlindButton(): void }>('prefab/BlindPhoneWindowUI');
        await fillIn(form);
        form.onBlindButton();
      },
      async recoverPassword() {
        // Until a phone has been bound under this number there is no password to recover.
        if (!accounts.named(OWN)) return;
        await goToLogin();
        const form = await open<PhoneForm & { onSetPassButton(): void }>('prefab/FindPassWordWindowUI');
        await fillIn(form);
        form.onSetPassButton();
      },
      async changePassword() {
        // It is offered to whoever has a phone by now, as far as the game knows.
        if (!player()?.phone || player()?.name !== globals.appData.userData.accounts) return;
        phone.network.change(any(weathers));
        PersonalData.getInstance().change({ szPassword: Utils.md5(newPassword()) });
      },
    };

    const logins = {
      async logIn() {
        const name = any([OWN, FRIENDS]);
        // Compares digests to find the password the server holds now. So the login is tried with
        // the right one, even if the answer to an earlier change was lost.
        const password = passwords.find((text) => Utils.md5(text) === accounts.named(name)?.digest);
        if (!password) return;
        await goToLogin();
        const form = await open<LoginWin>('prefab/LoginWindowUI');
        form.accountTextField.text = name;
        form.passwordTextField.text = password;
        phone.network.change(any(weathers));
        form.onLoginButton();
      },
      async playAtOnce() {
        await goToLogin();
        phone.network.change(any(weathers));
        // The button may be out of reach, and then this login does nothing.
        const button = phone.reachable().find((piece) => pathOf(piece).includes('快速游戏'));
        if (button) await phone.tap(button);
      },
      async openAnew() {
        phone.network.change(any(weathers));
        phone.open();
      },
    };

    phone.open();
    await phone.run(SETTLED);
    for (let round = 0; round < Number(ROUNDS); round++) {
      // Of two changes in a row that nobody hears of, the game knows the last only.
      for (const act of [any(Object.values(changes)), any(Object.values(logins))]) {
        phone.note(`--- ${act.name}`);
        await act();
        // Half of the time the cut comes within 50 ms, while the request is hardly under way;
        // otherwise up to 9 seconds later.
        await phone.run(random() < 0.5 ? 50 * random() : LONGEST_WAIT * random(), 10);
        if (random() < 0.3) phone.network.cut();
        phone.network.change({});
        // Closes what the action left open, so that the next one starts without old windows.
        Window.cleanAll();
      }
      await phone.run(SETTLED);
      const before = player();
      phone.open();
      await phone.run(SETTLED);
      const after = player();
      const story = phone.log.filter((line) => /---|SMS/.test(line)).join('\n');
      expect(after, `nobody in ${Application.loadedLevelName}\n${story}`).toBeDefined();
      // Compares the account object itself, so another account with equal data would fail. If
      // nobody was in the main scene before, it is enough that somebody is now.
      if (before) expect(after, story).toBe(before);
    }
    expect(phone.errors).toEqual([]);
  },
);
