/** Login gifts that follow the activity's progress: line k is due on the player's day k + 1, and no day can be missed. */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { item } from '#game/ui/common/item';
import { isClaimableLine, isClaimedLine, linesOf } from '../frame/page/lines';
import { claimLine } from '../frame/page/requests';
import type { ActEntry } from '../frame/registry';

const DUE_NOW = 22000215;
const DUE_NEXT = 22000216;
const EARLIER_DAY_FIRST = 320000214;

/** Names the first reward that is not taken yet. */
export function tipOfNextGift(actId: number): string {
  const next = linesOf(actId).find((line) => !isClaimedLine(line));
  const reward = next?.AItem.ArrItem[0];
  return reward ? strFormat(isClaimableLine(next) ? DUE_NOW : DUE_NEXT, item.GetName(reward.itemType)) : '';
}

/** Claims a day that is due, once the day before it is taken. */
export function claimAfterDayBefore(actId: number, day: number): void {
  const lines = linesOf(actId);
  if (lines[day - 1] && !isClaimedLine(lines[day - 1])) errorTip_strGet(EARLIER_DAY_FIRST);
  else if (isClaimableLine(lines[day])) claimLine(lines[day].AItem.id);
}

/** The registry's entry of a calendar with a window and an entrance of its own. The entrance goes with the last gift. */
export const withOwnEntrance = (getway: number, window: () => { Open(): void; GetShowTip(): string }): ActEntry => ({
  ownWindow: () => window().Open(),
  dot: (actId) => ActInfoMgr.Ins.QueryIsCanGet(actId),
  entrance: { getway, shown: (actId) => FuncOpen(getway) && !ActInfoMgr.Ins.QueryIsDone(actId), tip: () => window().GetShowTip() },
});
