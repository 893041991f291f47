/** Which groups the two side tab windows list. The icons beside the map that lead to them ask the same. */
import { s_en_activity_part_entrance, type s_en_activity_part_entrance_item } from '#game/data/tables/s_en_activity_part_entrance';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { Func } from '#wire/Func';
import { ActWndInfo, rowsOfGroup } from '../ActWndInfo';
import { WndAct_PartEntrance } from '../WndAct_PartEntrance';

export type SideRow = s_en_activity_part_entrance_item;

/** Packs that a function of their own opens; their combo group hides while it is closed. */
const [FIRST_CASH_PACK, LAST_CASH_PACK] = [10622, 10651];

export const comboRows = (): SideRow[] =>
  s_en_activity_part_entrance.Ins.QueryAll().filter(({ sk_act_wnd }) => s_en_activity_part_entrance.Ins.IsActs1(sk_act_wnd));

export const cyclicRows = (): SideRow[] =>
  s_en_activity_part_entrance.Ins.QueryAll().filter(({ sk_act_wnd }) => s_en_activity_part_entrance.Ins.IsActs2(sk_act_wnd));

/** Whether the target of a row is open: an activity, a function, or a group of activities. */
export function leadsSomewhere({ sk_act_id, sk_get_way, sk_act_wnd }: SideRow): boolean {
  if (sk_act_id) return ActInfoMgr.Ins.IsOpen(sk_act_id);
  if (sk_get_way) return WndAct_PartEntrance.CheckOpen(sk_get_way);
  const acts = rowsOfGroup(sk_act_wnd - 1).map(({ sk_actID }) => sk_actID);
  const hasCashPacks =
    s_en_activity_part_entrance.Ins.IsActs1(sk_act_wnd) && acts.some((id) => id >= FIRST_CASH_PACK && id <= LAST_CASH_PACK);
  return (!hasCashPacks || FuncOpen(Func.dailyCashPacks)) && acts.some((actId) => ActInfoMgr.Ins.IsOpen(actId));
}

export const dotOfSideRow = ({ sk_act_id, sk_act_wnd }: SideRow): boolean =>
  sk_act_id ? ActInfoFlag.Ins.GetNormal(sk_act_id) : ActWndInfo.Ins.HasFlag(sk_act_wnd - 1);
