/** Which buttons an entrance list has, and what each shows. */
import { s_activity_config } from '#game/data/tables/s_activity_config';
import type { s_activity_part_entrance_item } from '#game/data/tables/s_activity_part_entrance';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import type { EntranceRule } from '#game/ui/entrances';
import { Func } from '#wire/Func';
import { ActWndInfo } from '../ActWndInfo';
import { knownAct } from '../registry';
import { listedOnlyIf } from './channelEntrances';
import { ruleOfAct, ruleOfFunction } from './entranceRules';

type Row = s_activity_part_entrance_item;

/** A row with its rule. `id` is passed to the rule: it is the activity, the function or the group. */
export interface Entrance {
  readonly info: Row;
  readonly rule: EntranceRule;
  readonly id: number;
}

export interface EntranceButton extends Entrance {
  flag: boolean;
  /** The end of the entrance's activity, to be compared with `now`; 0 for none. */
  readonly endTime: number;
  readonly tip: string;
}

export const isFold = ({ info }: Entrance): boolean => info.sk_get_way === Func.cityActivityFold;

export const appliesNow = (func: number): boolean => ruleOfFunction(func).shown?.(func) ?? FuncOpen(func);

const ruleOfGroup: EntranceRule = {
  dot: (group) => ActWndInfo.Ins.HasFlag(group),
  end(group) {
    const open = s_activity_config.Ins.QueryArr(group).filter(({ sk_actID }) => ActInfoMgr.Ins.IsOpen(sk_actID));
    return timeOfYYMMDDHHMM(Math.max(0, ...open.map(({ sk_actID }) => ActInfoMgr.Ins.QueryActInfo(sk_actID)?.endTime ?? 0)));
  },
};

/** The button of a row, if the row applies now. */
export function buttonOf(info: Row): EntranceButton | undefined {
  const entrance = entranceOf(info);
  if (!entrance) return undefined;
  const { rule, id } = entrance;
  const endTime = info.sk_need_show_time ? rule.end?.(id) : 0;
  const tip = info.sk_need_show_tip ? rule.tip?.(id) : '';
  return { ...entrance, flag: hasDot(entrance), endTime: endTime ?? 0, tip: tip ?? '' };
}

export const hasDot = ({ rule, id }: Entrance): boolean => rule.dot?.(id) ?? false;

function entranceOf(info: Row): Entrance | undefined {
  const { sk_act_id: actId, sk_get_way: func, sk_act_wnd } = info;
  if (actId) {
    const rule = ruleOfAct(actId);
    const { page, ownWindow } = knownAct(actId);
    const leadsSomewhere = page || ownWindow || rule.getway || func;
    return leadsSomewhere && ActInfoMgr.Ins.IsOpen(actId) && (rule.shown?.(actId) ?? true) ? { info, rule, id: actId } : undefined;
  }
  if (func) return appliesNow(func) && (listedOnlyIf[func]?.() ?? true) ? { info, rule: ruleOfFunction(func), id: func } : undefined;
  if (sk_act_wnd) return ActWndInfo.Ins.CheckActWndShow(sk_act_wnd - 1) ? { info, rule: ruleOfGroup, id: sk_act_wnd - 1 } : undefined;
  return { info, rule: {}, id: 0 };
}

export interface Folding {
  readonly isFolded: boolean;
  /** How many buttons are left when the list is folded. */
  readonly limit: number;
  /** The fold is offered only if it has more buttons than this before it. */
  readonly hideNumber: number;
}

/** The buttons that are listed, and those that the fold hides. Buttons after the fold always stay. */
export function folded<T extends Entrance>(buttons: readonly T[], { isFolded, limit, hideNumber }: Folding): { shown: T[]; hidden: T[] } {
  const at = buttons.findIndex(isFold);
  if (at <= Math.max(limit, hideNumber)) return { shown: buttons.filter((button) => !isFold(button)), hidden: [] };
  const kept = isFolded ? limit : at;
  return { shown: [...buttons.slice(0, kept), ...buttons.slice(at)], hidden: buttons.slice(kept, at) };
}
