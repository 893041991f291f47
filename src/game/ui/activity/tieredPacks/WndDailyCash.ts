import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import type { PageSpec } from '../frame/page/ActPage';
import { isClaimableLine, linesOf } from '../frame/page/lines';
import { buyInAct } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { actRange, registerActs } from '../frame/registry';
import { moneyTier, type TierLook, TierWindow, tierParts } from './TierWindow';
import { firstKnownAct } from './tiers';

const NOT_RUNNING = 30000157;

/** The second run is offered while none of the first is open. */
const RUNS = [actRange(10622, 10631), actRange(10632, 10651)];
const ACTS = RUNS.flat();
const TABS = 4;

/** The packs of the day: each tab is an activity with one package, bought once and in any order. */
export class WndDailyCash extends TierWindow {
  static get Ins(): WndDailyCash {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndDailyCash, redraw: { acts: 'any' } };

  get ActTypes(): number[] {
    return RUNS.map((acts) => acts.filter((actId) => ActInfoMgr.Ins.IsOpen(actId))).find((open) => open.length) ?? [];
  }

  GetOpenActID(): number {
    return firstKnownAct(ACTS);
  }

  Open(): void {
    const actId = this.GetOpenActID();
    if (!actId) errorTip_strGet(NOT_RUNNING);
    if (!actId || !FuncOpen(Func.dailyCashPacks, true)) return;
    this.mTab = Math.max(
      0,
      this.tabs.findIndex((info) => info?.curPrg === 0),
    );
    super.OpenWnd(actId);
  }

  override OpenWnd(): void {
    this.Open();
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    const lines = linesOf(this.shown?.ActID ?? 0);
    for (const [n, flag] of this.ui.flag.entries()) visible(flag, n < lines.length && isClaimableLine(lines[n]));
  }

  protected tabLabels(): (string | undefined)[] {
    return this.tabs.map((info) => info && priceOfPack(info.ArrActItem.at(0)?.u32Param2 ?? 0));
  }

  protected look(): TierLook | undefined {
    const { shown } = this;
    const line = shown?.ArrActItem.at(0);
    return line && { ...moneyTier(line), goods: line.ArrItem, canBuy: !shown?.curPrg };
  }

  protected OnBtnGet(): void {
    const { shown } = this;
    if (shown?.ArrActItem.length) buyInAct(shown.ActID, shown.ArrActItem[0].u32Param2);
  }

  private get tabs(): (ActInfo | undefined)[] {
    return this.ActTypes.slice(0, TABS).map((actId) => ActInfoMgr.Ins.QueryActInfo(actId));
  }

  private get shown(): ActInfo | undefined {
    return this.tabs[this.mTab];
  }
}

registerWindow('WndDailyCash', WndDailyCash, tierParts, DIALOG);
registerEntrance(Func.dailyCashPacks, { open: () => WndDailyCash.Ins.Open() });
registerActs(ACTS, { page: 'WndDailyCash', sharedTab: true, ownWindow: () => WndDailyCash.Ins.Open() });
