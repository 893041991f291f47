/*
 * Decides whether a tower can be entered and words the answer for the player. `openingOf` tests
 * the map type, then the required floor, then the weekday, and the first test that fails supplies
 * the text. `triesText` words the tries left for the entrance and the floor rows alike.
 */
import { strFormat } from '#core/base/strings';
import { GetNumberFlagOpenDate, s_activity_map } from '#game/data/tables/s_activity_map';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

const NEEDS_FLOOR = 10000331;
const OPEN_ON = 10000332;
const TRIES_LEFT = 510000336;
const USUAL_TRIES = 10;
const WEEKDAYS = [1, 2, 3, 4, 5, 6, 7];

export interface TowerOpening {
  readonly bOpen: boolean;
  /** The reason if it is closed. */
  readonly textFlow: string;
}

const closed = (textFlow: string): TowerOpening => ({ bOpen: false, textFlow });

/** A tower is open on certain weekdays, once the player has passed a floor of another game mode. */
export function openingOf(mapType: number): TowerOpening {
  const firstId = mapType && s_sgmap.Ins.GetBeginMapId(mapType);
  if (!firstId) return closed('params error!');
  // The requirement is taken from the tower's first map, and the floor it names has its own
  // activity type, whose progress is compared below.
  const needed = s_sgmap.Ins.Query(s_sgmap.Ins.Query(firstId)?.sk_need_pass_map ?? 0);
  if (!needed) return closed('');
  if (ZXActivityMapMgr.Ins.GetPassMapbyAType(needed.sk_activity_type) < needed.sk_id)
    return closed(strFormat(NEEDS_FLOOR, s_activity_map.Ins.QueryName(needed.sk_activity_type), needed.sk_nickname));
  // The same list decides and explains: if days 1, 3 and 5 remain, the tower is closed on day 2
  // and the text names `1/3/5`.
  const days = WEEKDAYS.filter((day) => GetNumberFlagOpenDate(s_activity_map.Ins.Query(mapType)?.sk_open_date ?? 0, day));
  return days.includes(TimeSeviceGet.Ins.clock.weekday) ? { bOpen: true, textFlow: '' } : closed(strFormat(OPEN_ON, days.join('/')));
}

/**
 * If the table has no row for the map type, the total falls back to USUAL_TRIES.
 */
export const triesText = (mapType: number): string =>
  strFormat(TRIES_LEFT, ZXActivityMapMgr.Ins.triesLeft(mapType), s_activity_map.Ins.Query(mapType)?.sk_amount ?? USUAL_TRIES);
