/*
 * Offers a chain of funds one after the other, all on the same page. `GetCurActID` walks the
 * chain, and its result decides which fund has a tab and which one can be bought next. `curPrg`
 * tells whether a fund is bought: while it is 0, the buy button shows. The picture and the price
 * follow from the fund's place in the chain, while the dot looks at all funds. The page also
 * redraws when the team level changes, since the lines depend on it.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { sortedLines } from '../frame/page/lines';
import { priceOfPack } from '../frame/page/packs';
import { actRange, registerActs } from '../frame/registry';
import { WndAct_GrowthFund_tbl } from './WndAct_GrowthFund_tbl';

const ROUND = 22000446;
const LEVEL = 320000092;

/** The funds in the order in which they are offered, each with the function that opens it. */
const CHAIN = new Map<number, number>([
  [315, Func.growthFund315],
  [316, Func.growthFund316],
  [255, Func.growthFund255],
  [307, Func.growthFund307],
  [308, Func.growthFund308],
  [309, Func.growthFund309],
  [311, Func.growthFund311],
  [312, Func.growthFund312],
  ...actRange(2100, 2199).map((actId) => [actId, Func.growthFunds2100] as const),
]);
/**
 * A `Map` keeps the order of insertion, so this is the order of the chain and not of the numbers:
 * 255 comes third, after 315 and 316.
 */
const FUNDS: readonly number[] = [...CHAIN.keys()];

/** The packages whose prices the first, the second and all later funds show. */
const SHOWN_PACKAGES = [66, 67, 69];

const parts = { list: rows(WndAct_GrowthFund_tbl), btnBuy: Button, bgImg: Image, bgImg0: Label, turnNum: Label, maxLev: Label };

/** Funds that pay back with the team level, one after the other. */
export class WndAct_GrowthFund extends ActPage<typeof parts> {
  static get Ins(): WndAct_GrowthFund {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_GrowthFund, redraw: { acts: FUNDS, events: [Evt.teamLevelChanged] } };

  GetArrActID(): readonly number[] {
    return FUNDS;
  }

  IsGrowthFund(actId: number): boolean {
    return CHAIN.has(actId);
  }

  GetGetway(actId: number): number {
    // An id outside the chain gets the function of the 2100 range.
    return CHAIN.get(actId) ?? Func.growthFunds2100;
  }

  GetTitle(actId: number): string {
    return s_activity_config.Ins.Query(actId)?.sk_extra ?? '';
  }

  /** The first fund that is not bought or not paid out; 0 for none. The chain ends at the first closed function. */
  GetCurActID(): number {
    for (const actId of FUNDS) {
      // A closed function ends the search even if a later one is open: with 315 paid out and 316
      // closed, the result is 0 whatever the state of 255.
      if (!FuncOpen(this.GetGetway(actId))) return 0;
      const info = ActInfoMgr.Ins.QueryActInfo(actId);
      // A fund without info is skipped. A bought fund stays the current one until it is done,
      // which holds back the next fund until then.
      if (info && (!info.curPrg || !ActInfoMgr.Ins.QueryIsDone(actId))) return actId;
    }
    return 0;
  }

  /** The fund that the player can buy next; 0 for none. */
  GetUnbuyActID(): number {
    const actId = this.GetCurActID();
    // A current fund that is bought but still paying out gives 0, so no other fund is offered
    // meanwhile.
    return ActInfoMgr.Ins.QueryActInfo(actId)?.curPrg === 0 ? actId : 0;
  }

  GetFlag(): boolean {
    // All funds are asked, not just the current one, so a reward in any of them lights the dot.
    return FUNDS.some((actId) => ActInfoMgr.Ins.QueryIsCanGetID(actId));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => this.info && DoAddRmb(this.info.u32Param2));
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    if (!info) return;
    // Positions count from 1. An id that is not in the chain has index -1 and so position 0.
    const position = FUNDS.indexOf(info.ActID) + 1;
    // Keeps the look within 1 to 3, which also makes `look - 1` a valid index below. 315 gives 1,
    // 316 gives 2, and 307 at position 4 is cut to 3 and shows the price of package 69.
    const look = Math.min(Math.max(position, 1), SHOWN_PACKAGES.length);
    fillList(ui.list, sortedLines(info.ActID));
    visible(ui.btnBuy, !info.curPrg);
    ui.bgImg.source = `ywwd277_${look}_png`;
    ui.bgImg0.text = priceOfPack(SHOWN_PACKAGES[look - 1]);
    ui.turnNum.text = strFormat(ROUND, position);
    // The last entry is taken for the highest level, so this relies on `ArrActItem` being in
    // rising order. Without entries the text shows 0.
    ui.maxLev.text = strFormat(LEVEL, info.ArrActItem.at(-1)?.maxPrg ?? 0);
  }
}

registerWindow('WndAct_GrowthFund', WndAct_GrowthFund, parts);
registerActs(FUNDS, {
  page: 'WndAct_GrowthFund',
  // Many ids are registered for this page, but at most one has a tab at a time.
  hasTab: (actId) => actId === WndAct_GrowthFund.Ins.GetCurActID(),
  onlyDot: () => WndAct_GrowthFund.Ins.GetFlag(),
});
