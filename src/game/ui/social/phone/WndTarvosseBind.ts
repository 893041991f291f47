import { errorTip_strGet } from '#core/base/tips';
import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { host } from '#platform/host/Host';
import { MINUTE_MS } from '#platform/time/durations';
import { Func } from '#wire/Func';
import { PHONE_WINDOW, type PhoneSpec, PhoneWindow, phoneParts } from './PhoneWindow';

const WRONG_CODE = 560015754;
const REFUSED = 560015755;
const NO_NETWORK = 200;
const BOUND = 1;

/** An answer from the channel or from its account router. */
interface Answer {
  readonly code?: unknown;
  readonly data?: unknown;
  readonly msg?: unknown;
}

/** Binds a phone number on a channel whose codes the client checks. The channel's account router stores the number. */
export class WndTarvosseBind extends PhoneWindow {
  static get Ins(): WndTarvosseBind {
    return singleton(this);
  }

  protected readonly spec: PhoneSpec = { window: WND.WndTarvosseBind, numbers: /^1[3-9]\d{9}$/, waitMs: MINUTE_MS };

  /** The last code, and the phone number to which it was sent. It is only valid for that number. */
  private yzCode = '';
  private sentTo = '';

  ReloginClearData(): void {
    this.yzCode = this.sentTo = '';
  }

  protected requestCode(phone: string): void {
    const onAnswer = ({ code, data, msg }: Answer) => {
      if (Number(code) !== 0) return this.onCodeNotSent(msg);
      this.yzCode = data ? String(data) : '';
      this.sentTo = phone;
      this.onCodeSent();
    };
    if (page.zx_allsdk) page.zx_allsdk.ExtendAPI('VornCode', { phone }, (text: string) => read(text, onAnswer));
    else onAnswer({ code: 0 });
  }

  protected bind(phone: string, code: string): void {
    if (code === this.yzCode && !this.checkNumber()) return;
    if (code === this.yzCode && phone === this.sentTo) {
      tellRouter(phone, (answer) => (Number(answer.code) === BOUND ? this.onBound() : this.onRefused(REFUSED, answer.msg)));
      return;
    }
    errorTip_strGet(WRONG_CODE);
    this.ui.yzCode.text = '';
  }
}

function tellRouter(account: string, onAnswer: (answer: Answer) => void): void {
  const { phoneRouterHost, phoneRouterKey } = gGameCfg.deploy;
  if (!phoneRouterHost || !phoneRouterKey) return;
  const url = `${phoneRouterHost}/lunarok/kd/newsdk/router/h/${phoneRouterKey}/m/login/s/3803/p/82/f/bindphone/`;
  const body = JSON.stringify({ openid: ZXAccMgr.Ins.SDKUID, account, gameuid: ZXAccMgr.Ins.UID });
  // The router expects JSON, but with the content type of a form.
  host.http.send({ url, method: 'POST', headers: { 'Content-Type': 'application/x-www-form-urlencoded' }, body, as: 'text' }, (answer) => {
    if (answer.status >= 200 && answer.status < 300) read(answer.text, onAnswer);
    else errorTip_strGet(NO_NETWORK);
  });
}

function read(text: string, onAnswer: (answer: Answer) => void): void {
  try {
    onAnswer(Object(JSON.parse(text)));
  } catch (error) {
    // The message of a `SyntaxError` is not logged, because it quotes the answer, which may contain the code.
    log.SendError(`async data Req crash () ${error instanceof SyntaxError ? error.name : error}`);
  }
}

registerWindow('WndTarvosseBind', WndTarvosseBind, phoneParts, PHONE_WINDOW);
registerEntrance(Func.phoneBinding, { open: () => WndTarvosseBind.Ins.Open() });
