import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { setComponentWithColorFilter } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import type { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { LocalAct } from '#wire/LocalAct';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { showGiftSlot } from '../frame/page/giftSlot';
import { fillList } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import type { WndActMain } from '../frame/WndActMain';
import { awardsOfMonth, claimAward, daysOfMonth, hasDailyPoints, hasSignDot, isAwardDue, isAwardTaken, signStanding } from './signIn';
import { PrgValue, stateOfSignDay } from './signRules';
import { WndAct_MonthSignIn_tbl } from './WndAct_MonthSignIn_tbl';

const RULES = 714011002;
const [AWARDS, DAYS_A_ROW, ROW_HEIGHT] = [5, 5, 108];

const parts = {
  list: rows(WndAct_MonthSignIn_tbl),
  txt_prg: Label,
  prg_bar: ProgressBar,
  award: each(Component, 0, AWARDS - 1),
  awardCount: each(Label, 0, AWARDS - 1),
  g_getFlag: each(UIComponent, 0, AWARDS - 1),
  btnRule: Button,
};

/** The month's sign-in: a cell for each day, and the awards for so many signs. */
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
    getWnd<WndFlyGetItem2>('WndFlyGetItem2').AddItem(items);
  }

  Notify(): void {
    this.redraw();
    getWnd<WndActMain>('WndActMain').UpdateFlag();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.award, (n) => this.OnBtnAward(n));
  }

  override OnUpdateUI(): void {
    const { signs } = signStanding();
    const awardCounts = awardsOfMonth().map((award) => award.sk_sign_count);
    this.ui.txt_prg.text = `${signs}/${daysOfMonth().length}`;
    this.ui.prg_bar.value = PrgValue(signs, awardCounts);
    this.showAwards();
    this.Addlist();
  }

  private showAwards(): void {
    const { award, awardCount, g_getFlag } = this.ui;
    for (const [n, row] of awardsOfMonth().slice(0, AWARDS).entries()) {
      showGiftSlot(award[n], s_gift.Ins.QueryFirstItem(row.sk_package_id), { shines: isAwardDue(row), hasTip: !isAwardDue(row) });
      setComponentWithColorFilter(award[n], ZX_GLOBAL.SIGNIN_TBL_COLOR_FILTER, isAwardTaken(row));
      visible(g_getFlag[n], isAwardTaken(row));
      awardCount[n].text = String(row.sk_sign_count);
    }
  }

  private Addlist(): void {
    const standing = signStanding();
    const days = daysOfMonth().map((row) => ({ packageId: row.sk_package_id, state: stateOfSignDay(row.sk_day, standing) }));
    fillList(this.ui.list, hasDailyPoints() ? days : []);
    MoveListFocus(this.ui.list, Math.max(0, Math.ceil(standing.signs / DAYS_A_ROW) - 1), ROW_HEIGHT);
  }

  private OnBtnAward(n: number): void {
    const award = awardsOfMonth()[n];
    if (award && isAwardDue(award)) claimAward(award.sk_sign_count);
  }
}

registerWindow('WndAct_MonthSignIn', WndAct_MonthSignIn, parts);
registerActs(LocalAct.monthSign, { page: 'WndAct_MonthSignIn', dot: hasSignDot });
