/** Gift packages that are marked as new until the player has seen them. */

import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { GetMergeDay, GetSrvOpenDay } from '#game/model/time';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { Act } from '#wire/Act';
import { UserData } from '#wire/UserData';

const SEEN = 0;
const UNSEEN = 1;
const NEVER_SET = 999;

/** Activity → where the server stores that the player has seen it, and from when on it is marked as new. */
const MARKS = new Map<number, { readonly key: number; readonly isDue: () => boolean }>([
  [1049, { key: UserData.gift1049Seen, isDue: () => GetSrvOpenDay() > 5 }],
  [1050, { key: UserData.gift1050Seen, isDue: () => GetSrvOpenDay() > 3 }],
  [1058, { key: UserData.gift1058Seen, isDue: () => GetMergeDay() > 0 }],
  // `QueryActInfo` has it only for players with a god weapon.
  [Act.godWeaponPacks, { key: UserData.gift1082Seen, isDue: () => true }],
]);

export function isNewPack(activity: number): boolean {
  const mark = MARKS.get(activity);
  if (!mark || !ActInfoMgr.Ins.QueryActInfo(activity) || !mark.isDue()) return false;
  if (UserDataMgr.Ins.GetData(mark.key, NEVER_SET) === NEVER_SET) UserDataMgr.Ins.SetData(mark.key, UNSEEN);
  return UserDataMgr.Ins.GetData(mark.key) !== SEEN;
}

export const hasNewPack = (): boolean => [...MARKS.keys()].some(isNewPack);

export function markPackSeen(activity: number): void {
  const mark = MARKS.get(activity);
  if (mark?.isDue()) UserDataMgr.Ins.SetData(mark.key, SEEN);
}
