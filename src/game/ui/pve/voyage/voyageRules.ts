/** The rows and prices of the voyage board. */

import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_voyage_need, type s_voyage_need_item } from '#game/data/tables/s_voyage_need';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { show } from '#game/ui/common/fill';
import type { Button } from '#platform/ui/controls/Button';
import { BuyType } from '#wire/BuyType';
import { UserData } from '#wire/UserData';
import { VOYAGE_TIP_NEED_QUA_DEFAULT, ZxVoyageMgr } from './ZxVoyageMgr';

export const VOYAGE_POINTS_ACT = 660;

/** How the player pays for a refresh. */
export const RefreshKind = { freeOrTicket: 1, diamonds: BuyType.voyageRefresh } as const;

export interface VoyageRow {
  readonly SNEED: s_voyage_need_item;
  /** The slot of an event on offer; -1 for a mission. */
  readonly pos: number;
  /** These three are set only for a mission. */
  readonly id: number;
  readonly endTime: number;
  readonly complete: boolean;
}

export function freeRows(): VoyageRow[] {
  return ZxVoyageMgr.Ins.freeEvents.flatMap(({ pos, eventID }) => {
    const SNEED = s_voyage_need.Ins.Query(eventID);
    return SNEED ? { SNEED, pos, id: 0, endTime: 0, complete: false } : [];
  });
}

export function missionRows(): VoyageRow[] {
  return [...ZxVoyageMgr.Ins.GetVInfoAll().values()].flatMap(({ id, eventID, time }) => {
    const SNEED = s_voyage_need.Ins.Query(eventID);
    if (!SNEED) return [];
    const endTime = time + SNEED.sk_run_time;
    return { SNEED, pos: -1, id, endTime, complete: TimeSeviceGet.Ins.NowSec >= endTime };
  });
}

/** Missions that end first come first. Events on offer are sorted by the table. */
export const inBoardOrder = (a: VoyageRow, b: VoyageRow): number => a.endTime - b.endTime || a.SNEED.sk_sort - b.SNEED.sk_sort;

/** The price in diamonds for finishing a mission early. A minute that has begun counts as a whole one; `rate` is the discount. */
export const speedUpCost = (secondsToGo: number, perMinute: number, rate: number): number =>
  Math.ceil(Math.ceil(secondsToGo / 60) * perMinute * rate);

/** The quality from which the player is asked before a refresh. */
export const refreshThreshold = (): number => UserDataMgr.Ins.GetData(UserData.voyageRefreshQuality) || VOYAGE_TIP_NEED_QUA_DEFAULT;

/** Sets the label of a button with a price. `itemType`: the currency; its picture is hidden if it is 0. */
export function showPriced(button: Button, label: string, itemType = 0): void {
  button.label = label;
  if (itemType) button.icon = IconInfoMgr.Ins.QueryItem(itemType);
  show(button, 'iconDisplay', itemType > 0);
}
