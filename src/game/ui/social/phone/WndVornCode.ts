import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { md5 } from '#loader/login/md5';
import { wallTime } from '#platform/time/clock';
import { MINUTE_MS, SECOND_MS } from '#platform/time/durations';
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';
import { PHONE_WINDOW, type PhoneSpec, PhoneWindow, phoneParts } from './PhoneWindow';

const CHECK_FAILED = 560015750;

type Answer = (ok: unknown, message?: string) => void;

/** Binds a phone number on channels that check the code themselves. */
export class WndVornCode extends PhoneWindow {
  static get Ins(): WndVornCode {
    return singleton(this);
  }

  protected readonly spec: PhoneSpec = { window: WND.WndVornCode, numbers: /^1[345789]\d{9}$/, waitMs: 5 * MINUTE_MS };

  protected requestCode(phone: string): void {
    askChannel({ phone, type: 'send' }, (ok, message) => {
      noteRequest(!!ok);
      if (ok) this.onCodeSent();
      else this.onCodeNotSent(message);
    });
  }

  protected bind(phone: string, yzCode: string): void {
    if (this.checkNumber())
      askChannel({ phone, yzCode, type: 'check' }, (ok, message) => (ok ? this.onBound() : this.onRefused(CHECK_FAILED, message)));
  }
}

/** Sends a request to the channel's SDK. Without an SDK, everything succeeds. */
function askChannel(request: object, answer: Answer): void {
  if (page.zx_allsdk) page.zx_allsdk.ExtendAPI('VornCode', { ...request, md5fuc: md5 }, answer);
  else answer(true);
}

/** Counts today's codes. Only the day of the week is compared. The time is stored in seconds, so that it fits into 32 bits. */
function noteRequest(wasSent: boolean): void {
  const data = UserDataMgr.Ins;
  const [before, now] = [data.GetData(UserData.phoneCodeTime) * SECOND_MS, wallTime()];
  data.SetData(UserData.phoneCodeTime, Math.floor(now / SECOND_MS));
  if (!wasSent) return;
  const isSameDay = new Date(before).getDay() === new Date(now).getDay();
  data.SetData(UserData.phoneCodeRequests, isSameDay ? data.GetData(UserData.phoneCodeRequests) + 1 : 1);
}

registerWindow('WndVornCode', WndVornCode, phoneParts, PHONE_WINDOW);
registerEntrance(Func.phoneBinding1, { open: () => WndVornCode.Ins.Open() });
