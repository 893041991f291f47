import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Attr } from '#wire/Attr';
import { LocalAct } from '#wire/LocalAct';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { scrollToSigns, showSignProgress, signPageParts } from './signGrid';
import { awardsOfMonth, claimAward, daysOfMonth, hasDailyPoints, hasSignDot, isAwardDue, isAwardTaken, signStanding } from './signIn';
import { stateOfSignDay } from './signRules';
import { WndAct_MonthSignIn_tbl } from './WndAct_MonthSignIn_tbl';

const RULES = 714011002;

const parts = { ...signPageParts, list: rows(WndAct_MonthSignIn_tbl) };

/** The month's sign-in: a cell for each day, and awards for the number of signs. */
export class WndAct_MonthSignIn extends ActPage<typeof parts> {
  static get Ins(): WndAct_MonthSignIn {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_MonthSignIn,
    rule: RULES,
    redraw: { amounts: [Attr.rechargeTotal, Attr.rechargedToday] },
  };

  GetFlag(): boolean {
    return hasSignDot();
  }

  /** Shows what a sign has brought. */
  SetItemArr(items: readonly ItemBase[]): void {
    getWnd('WndFlyGetItem2').AddItem(items);
  }

  Notify(): void {
    this.redraw();
    getWnd('WndActMain').UpdateFlag();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.award, (n) => this.OnBtnAward(n));
  }

  override OnUpdateUI(): void {
    const { signs } = signStanding();
    showSignProgress(this.ui, { signs, days: daysOfMonth().length, awards: awardsOfMonth(), isAwardDue, isAwardTaken });
    this.Addlist();
  }

  private Addlist(): void {
    const standing = signStanding();
    const days = daysOfMonth().map((row) => ({ packageId: row.sk_package_id, state: stateOfSignDay(row.sk_day, standing) }));
    fillList(this.ui.list, hasDailyPoints() ? days : []);
    scrollToSigns(this.ui.list, standing.signs);
  }

  private OnBtnAward(n: number): void {
    const award = awardsOfMonth()[n];
    if (award && isAwardDue(award)) claimAward(award.sk_sign_count);
  }
}

registerWindow('WndAct_MonthSignIn', WndAct_MonthSignIn, parts);
registerActs(LocalAct.monthSign, { page: 'WndAct_MonthSignIn', dot: hasSignDot });
