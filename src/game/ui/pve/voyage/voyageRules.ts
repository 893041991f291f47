/** Prices and rows of the voyage board. */

import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_voyage_need, type s_voyage_need_item } from '#game/data/tables/s_voyage_need';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { show } from '#game/ui/common/fill';
import type { Button } from '#platform/ui/controls/Button';
import { UserData } from '#wire/UserData';
import { VOYAGE_TIP_NEED_QUA_DEFAULT, ZxVoyageMgr } from './ZxVoyageMgr';

export const [VOYAGE_POINTS, REFRESH_TICKET, SPEED_UP_ITEM] = [24, 25, 78];
export const VOYAGE_DISCOUNT_ACT = 656;
export const VOYAGE_POINTS_ACT = 660;

/** How a refresh is paid. The second is also its buy type. */
export enum RefreshKind {
  freeOrTicket = 1,
  diamonds = 33,
}

export interface VoyageRow {
  readonly SNEED: s_voyage_need_item;
  /** The slot of a free event; -1 for a mission. */
  readonly pos: number;
  /** The fields below are 0 and false for a free event. */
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

/** Missions by their end, which puts the finished ones first; free events by their place in the table. */
export const inBoardOrder = (a: VoyageRow, b: VoyageRow): number => a.endTime - b.endTime || a.SNEED.sk_sort - b.SNEED.sk_sort;

/** Diamonds for each minute that has begun, less a discount. */
export const speedUpCost = (secondsToGo: number, perMinute: number, rate: number): number =>
  Math.ceil(Math.ceil(secondsToGo / 60) * perMinute * rate);

/** The quality from which a refresh asks first. */
export const refreshThreshold = (): number => UserDataMgr.Ins.GetData(UserData.voyageRefreshQuality) || VOYAGE_TIP_NEED_QUA_DEFAULT;

/** A label for a button with a price; without an item type it has no picture. */
export function showPriced(button: Button, label: string, itemType = 0): void {
  button.label = label;
  if (itemType) button.icon = IconInfoMgr.Ins.QueryItem(itemType);
  show(button, 'iconDisplay', itemType > 0);
}
