/** The three pages on which missed login days are bought back without a question. */

import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Act } from '#wire/Act';
import type { PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { BuyBackPage, buyBackParts } from './BuyBackPage';
import { LoginDays, NO_DAY } from './LoginDays';

const SIX_DAYS = 2696;
const LOGIN_GET = 2652;
const SIX_DAYS_RULES = 20008228;
const EVERY_LOGIN_RULES = 20008142;
const LOGIN_GET_RULES = 30000000501;

const staysAtEnd = { countdown: { to: 'end', label: 'time' }, atEnd: 'stay' } as const;

export class WndAct_SixDays extends BuyBackPage {
  static get Ins(): WndAct_SixDays {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_SixDays, rule: SIX_DAYS_RULES, ...staysAtEnd };

  CheckFlag(): boolean {
    return this.hasUntakenDay(SIX_DAYS);
  }
}

/** Its days open when the page is shown, and when a day has begun on the server. */
export class WndAct_EveryLogin extends BuyBackPage {
  static get Ins(): WndAct_EveryLogin {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_EveryLogin, rule: EVERY_LOGIN_RULES, ...staysAtEnd };
  private loginFlag?: number;

  override AskServer(): void {
    this.loginFlag = undefined;
  }

  /** Keeps the first login bits that arrive. 0 is not kept: the activity can come after the page has opened, and its bits even later. */
  override OnUpdateUI(): void {
    this.loginFlag ||= this.info?.i64FlagExtra1;
    super.OnUpdateUI();
  }

  CheckFlag(): boolean {
    return this.hasUntakenDay(Act.dailyWishes);
  }

  GetLog(): number {
    return this.loginFlag ?? 0;
  }

  ReloginClearData(): void {
    this.loginFlag = undefined;
  }

  protected override get days(): LoginDays | undefined {
    return LoginDays.of(this.mActID, this.loginFlag);
  }
}

/** On this page no day opens without a login. */
export class Wnd_Login_Get extends BuyBackPage {
  static get Ins(): Wnd_Login_Get {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.Wnd_Login_Get, act: LOGIN_GET, rule: LOGIN_GET_RULES, ...staysAtEnd };

  CheckFlag(): boolean {
    return this.hasUntakenDay(LOGIN_GET);
  }

  CurDay(): number {
    return this.days ? this.lastOpenDay(this.days) : NO_DAY;
  }

  protected override lastOpenDay(days: LoginDays): number {
    return days.latestLogged;
  }
}

registerWindow('WndAct_SixDays', WndAct_SixDays, buyBackParts(6));
registerWindow('WndAct_EveryLogin', WndAct_EveryLogin, buyBackParts(5));
registerWindow('Wnd_Login_Get', Wnd_Login_Get, buyBackParts(5));
registerActs(SIX_DAYS, { page: 'WndAct_SixDays', onlyDot: () => WndAct_SixDays.Ins.CheckFlag() });
registerActs(Act.dailyWishes, { page: 'WndAct_EveryLogin', onlyDot: () => WndAct_EveryLogin.Ins.CheckFlag() });
registerActs(LOGIN_GET, { page: 'Wnd_Login_Get', onlyDot: () => Wnd_Login_Get.Ins.CheckFlag() });
