import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItem } from '#game/model/ActItem';
import { daysSinceStamp } from '#game/model/time';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { PageSpec } from '../frame/page/ActPage';
import { isTooLateFor } from '../frame/page/ending';
import { isAllDone, linesOf } from '../frame/page/lines';
import { actRange, registerActs } from '../frame/registry';
import { DayPage } from './DayPage';
import { WndReopenChargeTbl } from './dayTaskRows';
import { isDone } from './dayTasks';

const FINAL_GIFT_AHEAD = 20004095;
const FINAL_GIFT_RECEIVED = 20004096;
const OVER = 30000073;
const DAYS_FOR_FINAL_GIFT = 3;

const parts = {
  list: rows(WndReopenChargeTbl),
  /** The marks of the days that are done, and the lines between them. */
  num: each(UIComponent, 0, 2),
  line: each(UIComponent, 0, 1),
  item: each(Component, 0, 3),
  g_hasGet: each(UIComponent, 0, 3),
  tips_str: Label,
};

/** A recharge on each of several days, one day after the other, and a final gift for three of them. */
export class WndReopenCharge extends DayPage<typeof parts> {
  static get Ins(): WndReopenCharge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndReopenCharge,
    countdown: { to: 'end', standsStill: isAllDone },
  };

  /** Whether this line can be claimed, or without one any line of the activity. */
  GetCanGet(actId: number, line?: ActItem): boolean {
    return ActInfoMgr.Ins.QueryIsCanGet(actId, line?.id);
  }

  /** How many days ago the player has done a day; 0 for today and for never. */
  GetDay(actId: number): number {
    const doneAt = ActInfoMgr.Ins.QueryActInfo(actId)?.i64FlagExtra1;
    return doneAt ? daysSinceStamp(doneAt) : 0;
  }

  override OnUpdateUI(): void {
    const { ui, mActID } = this;
    const lines = linesOf(mActID);
    const done = lines.filter(isDone).length;
    const today = done && !this.GetDay(mActID) ? done - 1 : done;
    fillList(
      ui.list,
      lines.map((line, i) => ({ ...line, isToday: i === today, isAhead: i > today })),
    );
    if (!this.info) return;

    const finalGift = s_gift.Ins.Query(lines.findLast(({ AItem }) => AItem.u32Param3)?.AItem.u32Param3 ?? 0);
    const isReceived = done >= DAYS_FOR_FINAL_GIFT;
    for (const [k, mark] of [...ui.num.entries(), ...ui.line.entries()]) visible(mark, done > k);
    showRewards(ui.item, finalGift);
    for (const [k, mark] of ui.g_hasGet.entries()) visible(mark, isReceived && k < finalGift.length);
    const ahead = isTooLateFor(DAYS_FOR_FINAL_GIFT, this.info) ? OVER : FINAL_GIFT_AHEAD;
    ui.tips_str.text = strGet(isReceived ? FINAL_GIFT_RECEIVED : ahead);
  }
}

registerWindow('WndReopenCharge', WndReopenCharge, parts);
registerActs(actRange(662, 665), { page: 'WndReopenCharge', onlyDot: (actId) => WndReopenCharge.Ins.GetCanGet(actId) });
