import { singleton } from '#core/host/singleton';
import { s_activity_config, type s_activity_config_item } from '#game/data/tables/s_activity_config';
import { s_en_activity_config } from '#game/data/tables/s_en_activity_config';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { LOGIN_BIT_ACTS } from '#game/flag/activity/actDots';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { getWndAs } from '#game/ui/getWnd';
import { Act } from '#wire/Act';
import { type ActUpdateInterface, knownAct } from './registry';

/** A row of `s_activity_config` or `s_en_activity_config`, which both put activities into groups. */
export type ActRow = s_activity_config_item;

export const rowsOfGroup = (group: number): ActRow[] => [
  ...s_activity_config.Ins.QueryArr(group),
  ...s_en_activity_config.Ins.QueryArr(group),
];

export const rowOfAct = (actId: number): ActRow | undefined => s_activity_config.Ins.Query(actId) ?? s_en_activity_config.Ins.Query(actId);

/** Answers questions about activities and their groups from what the features have entered in the registry. */
export class ActWndInfo {
  static get Ins(): ActWndInfo {
    return singleton(this);
  }

  /** The page of an activity. */
  typeWnds(actId: number): ActUpdateInterface | undefined {
    const { page } = knownAct(actId);
    return page && getWndAs<ActUpdateInterface>(page);
  }

  /** All activities on the tab of this one, itself included. If it does not share a tab, only `fallback`, or none. */
  GetGroupTypes(actId: number, fallback = 0): readonly number[] {
    return knownAct(actId).sharedTab ?? (fallback ? [fallback] : []);
  }

  /** The activities that the server sends in one series with this one. */
  GetMultiActGroup(actId: number): readonly number[] {
    return knownAct(actId).family ?? [];
  }

  /** The rows of a group whose activities are open and have a page. */
  shownRows(group: number): ActRow[] {
    return rowsOfGroup(group).filter(({ sk_actID }) => !!knownAct(sk_actID).page && ActInfoMgr.Ins.IsOpen(sk_actID));
  }

  /** Whether a group has something to show. */
  CheckActWndShow(group: number): boolean {
    const hasTab = ({ sk_actID }: ActRow) => knownAct(sk_actID).hasTab?.(sk_actID) ?? true;
    return ActInfoMgr.Ins.IsOpenActWnd(group) && this.shownRows(group).some(hasTab);
  }

  /** The red dot of a whole group. */
  HasFlag(group: number): boolean {
    const flag = ActInfoFlag.Ins;
    // Of the daily wishes only days count on which the player logged in, not the missed ones that he can buy back.
    const memberDot = (actId: number) =>
      actId === Act.dailyWishes || LOGIN_BIT_ACTS.includes(actId) ? flag.GetBitFlag(actId) : flag.GetNormal(actId);
    const rowDot = ({ sk_actID }: ActRow) => knownAct(sk_actID).sharedTab?.some(memberDot) ?? flag.GetNormal(sk_actID);
    return ActInfoMgr.Ins.IsOpenActWnd(group) && this.shownRows(group).some(rowDot);
  }
}
