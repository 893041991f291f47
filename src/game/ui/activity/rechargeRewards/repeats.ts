/** A reward that is earned anew each time the recharge reaches the goal of an activity's first line. */

import { strGet } from '#core/base/strings';
import type { ItemBase } from '#game/data/ItemBase';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { OpenAddRmb } from '#game/ui/common/main/spending';
import type { Button } from '#platform/ui/controls/Button';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { checkNotOver } from '../frame/page/ending';
import { LineState, linesOf, showClaimBtn } from '../frame/page/lines';
import { claimLine } from '../frame/page/requests';

const RECHARGE = 30000185;

export interface Repeats {
  /** What one repeat brings. Its first item is the one that is counted. */
  readonly items: readonly ItemBase[];
  /** How many repeats are earned and not yet claimed. */
  readonly times: number;
  /** How many of the first item are earned and not yet claimed. */
  readonly claimable: number;
  /** The recharge that the next repeat still takes. */
  readonly missing: number;
}

/** A line without a goal earns nothing. */
export function countRepeats(goal: number, progress: number, items: readonly ItemBase[]): Repeats {
  if (goal <= 0) return { items, times: 0, claimable: 0, missing: 0 };
  const times = Math.floor(progress / goal);
  return { items, times, claimable: (items.at(0)?.itemNum ?? 0) * times, missing: goal - (progress % goal) };
}

export function repeatsOf(actId: number): Repeats {
  const line = linesOf(actId).at(0)?.AItem;
  if (!line) return countRepeats(0, 0, []);
  return countRepeats(line.maxPrg, ActInfoMgr.Ins.QueryActItemPrg(actId, line.id)?.curPrg ?? 0, line.ArrItem);
}

/** The button leads to the recharge until there is something to claim. */
export function showRepeatBtn(button: Button, isClaimable: boolean): void {
  if (isClaimable) showClaimBtn(button, LineState.claimable);
  else showClaimBtn(button, LineState.running, strGet(RECHARGE), ButtonSkin.other);
}

/** After the end of the activity a recharge does not count for it. */
export function claimOrRecharge(actId: number): void {
  const lineId = ActInfoMgr.Ins.QueryIsCanGetID(actId);
  if (lineId) claimLine(lineId);
  else if (checkNotOver(actId)) OpenAddRmb();
}
