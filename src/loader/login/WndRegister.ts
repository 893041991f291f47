/*
 * Offers sign-in and sign-up in one window, with a tab for each. Both end in SDKCallBack.OnLoginCB
 * with the name and the MD5 digest of the password. Sign-in goes there directly, while sign-up
 * first checks the fields, has the account created by a request and stores the name. The stored
 * name decides which tab is shown at the next opening. The token in signingUp allows one request
 * at a time and makes an answer void once the window is hidden.
 */
import { EncodeURIComponent } from '#core/base/data';
import { errorTip_strGet } from '#core/base/tips';
import { gGameCfg } from '#core/host/GameCfg';
import { GameCfgURLType } from '#core/host/GameCfgURLType';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { registerWindow } from '#core/window/WND_INFO';
import { fields } from '#platform/resource/checked';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { TextInput } from '#platform/ui/TextInput';
import { UIComponent } from '#platform/ui/UIComponent';
import { AsyncDataProxy } from '../net/AsyncDataProxy';
import { SDKCallBack } from '../sdk/SDKCallBack';
import { md5 } from './md5';
import { rememberedAccount } from './rememberedAccount';

/**
 * The id of the text shown when the answer to a sign-up has any code but 1.
 */
const SIGN_UP_FAILED = 599;

const parts = {
  tbSignIn: ToggleButton,
  tbSignUp: ToggleButton,
  acc: TextInput,
  password1: TextInput,
  password2: TextInput,
  password2G: Group,
  btnSignin: UIComponent,
  btnSignup: UIComponent,
};

enum Tab {
  signIn = 0,
  signUp = 1,
}

const MIN_PASSWORD = 6;
/**
 * Also matches an empty text, so the length of the password needs its own check.
 */
const lettersAndDigits = /^[0-9A-Za-z]*$/;

/** Checks the fields of a sign-up. Returns the text id of the problem, or 0 if there is none. */
export function signUpProblem(name: string, password: string, repeated: string): number {
  // The first problem found is the one reported: "secret1" with "secret2" gives 602, and "sécret1"
  // typed twice passes the comparison and gives 601.
  if (!lettersAndDigits.test(name)) return 600;
  if (password !== repeated) return 602;
  if (!lettersAndDigits.test(password)) return 601;
  return password.length < MIN_PASSWORD ? 603 : 0;
}

/** Signs a player in or up with an account of the game's own account service. Only the name is stored on the device. */
export class WndRegister extends UIBase<typeof parts> {
  static get Ins(): WndRegister {
    return singleton(this);
  }

  /**
   * The remembered name, which fills the name field on the sign-in tab.
   */
  private account = '';
  private tab = Tab.signUp;
  /** The sign-up that waits for its answer. If the window was closed meanwhile, the answer logs nobody in. */
  private signingUp?: object;

  override OnCreateWindow(): void {
    this.ui.acc.verbatim = true;
    this.tap(this.ui.tbSignIn, () => this.OnTb_SignIn());
    this.tap(this.ui.tbSignUp, () => this.OnTb_SignUp());
    this.tap(this.ui.btnSignin, () => this.OnBtn_SignIn());
    this.tap(this.ui.btnSignup, () => this.OnBtn_SignUp());
  }

  override OnInit(): void {
    super.OnInit();
    this.account = rememberedAccount.get();
    // Whoever has signed up on this device before starts with sign-in, everybody else with
    // sign-up.
    this.tab = this.account ? Tab.signIn : Tab.signUp;
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const signIn = this.tab === Tab.signIn;
    ui.tbSignIn.selected = signIn;
    ui.tbSignUp.selected = !signIn;
    // Each change of tab resets the fields: a typed name is replaced by the remembered one or by
    // nothing, and the passwords are emptied.
    ui.acc.text = signIn ? this.account : '';
    this.emptyPasswords();
    visible(ui.password2G, !signIn);
    visible(ui.btnSignin, signIn);
    visible(ui.btnSignup, !signIn);
  }

  private emptyPasswords(): void {
    this.ui.password1.text = this.ui.password2.text = '';
  }

  OnTb_SignIn(): void {
    this.tab = Tab.signIn;
    this.OnUpdateUI();
  }

  OnTb_SignUp(): void {
    this.tab = Tab.signUp;
    this.OnUpdateUI();
  }

  /** The account's name, without the blank that phones add after a suggested word. */
  private get name(): string {
    return this.ui.acc.text.trimEnd();
  }

  OnBtn_SignIn(): void {
    // The fields are not checked here, and the window stays open.
    SDKCallBack.OnLoginCB(true, this.name, md5(this.ui.password1.text));
  }

  OnBtn_SignUp(): void {
    const { password1, password2 } = this.ui;
    const problem = signUpProblem(this.name, password1.text, password2.text);
    if (problem) errorTip_strGet(problem);
    else this.signUp(this.name, md5(password1.text));
  }

  private signUp(name: string, pw: string): void {
    // Further taps are ignored until the answer has come or the window is hidden.
    if (this.signingUp) return;
    // An empty object is equal only to itself. If the window is closed and a second sign-up
    // starts, the answer to the first one does not match the new token.
    const request = (this.signingUp = {});
    AsyncDataProxy.Ins.SafeReq({
      url: `${gGameCfg.GetURL(GameCfgURLType.AS)}/lunarok/kd/sdk/xaccount`,
      act: 'create_account.php',
      bGet: true,
      srcInfo: { account: EncodeURIComponent(name), pw, gs_group: gGameCfg.group },
      cbFunc: (reply) => {
        if (request !== this.signingUp) return;
        // Cleared first, so that the player can try again after a failure.
        this.signingUp = undefined;
        // Only the number 1 means success; the text "1" would count as a failure.
        this.onSignedUp(fields(reply).code === 1, name, pw);
      },
    });
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.signingUp = undefined;
  }

  private onSignedUp(created: boolean, name: string, pw: string): void {
    if (!created) {
      // The name stays in its field, so only the passwords have to be typed again.
      this.emptyPasswords();
      errorTip_strGet(SIGN_UP_FAILED);
      return;
    }
    // Stored only after a confirmed sign-up, so the next OnInit finds a name that exists.
    rememberedAccount.set(name);
    SDKCallBack.OnLoginCB(true, name, pw);
    this.SimpleClose();
  }
}

registerWindow('WndRegister', WndRegister, parts);
