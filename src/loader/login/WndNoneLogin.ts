import { errorTip_strGet, successTip_strFormat } from '#core/base/tips';
import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { optional } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { registerWindow } from '#core/window/WND_INFO';
import { Events } from '#platform/events/GameEvent';
import { Group } from '#platform/ui/Group';
import { TextInput } from '#platform/ui/TextInput';
import { UIComponent } from '#platform/ui/UIComponent';
import { stored } from '../resource/stored';
import { SDKCallBack } from '../sdk/SDKCallBack';
import { md5 } from './md5';

const parts = {
  idtext: TextInput,
  Btn_Yes2: UIComponent,
  GroupConfirmLogin: Group,
  BtnShowLogin: UIComponent,
  btnRegister: optional(UIComponent),
};

const NO_NAME = 10110000;
const OTHER_NAME = 10110001;

/** The login of builds without a channel. The player only enters the name of an account. */
export class WndNoneLogin extends UIBase<typeof parts> {
  static get Ins(): WndNoneLogin {
    return singleton(this);
  }

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND_BASEID.WND_NONE_LOGIN);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.Btn_Yes2, () => this.OnBtn_OK());
    this.tap(this.ui.BtnShowLogin, () => this.OnShowLogin());
    this.tap(this.ui.btnRegister, () => void UIMgr.Ins.OpenWindow(WND_BASEID.WND_REGISTER));
    this.ui.idtext.verbatim = true;
    this.ui.idtext.addEventListener(Events.ENTER, this.OnEnter, this);
    this.ui.idtext.text = stored.guest.get();
    this.OnShowLogin();
  }

  OnShowLogin(): void {
    visible(this.ui.GroupConfirmLogin, true);
    visible(this.ui.BtnShowLogin, false);
  }

  /** Leaves the field first. That brings in a word that is still being composed, and a key that is held down logs in only once. */
  private OnEnter(): void {
    this.ui.idtext.blur();
    this.OnBtn_OK();
  }

  OnBtn_OK(): void {
    const before = stored.guest.get();
    const typed = this.ui.idtext.text;
    // Phones add a blank after a suggested word. The remembered name keeps its blank, because its player has a game under it.
    const name = typed === before ? typed : typed.trimEnd();
    if (!name) {
      errorTip_strGet(NO_NAME);
      return;
    }
    // Any name will do, so a misspelt one begins a new game.
    if (before && before !== name) successTip_strFormat(OTHER_NAME, before);
    stored.guest.set(name);
    SDKCallBack.OnLoginCB(true, name, md5(name + gGameCfg.deploy.loginFreeSalt));
  }
}

registerWindow('WndNoneLogin', WndNoneLogin, parts);
