import { errorTip_strGet } from '#core/base/tips';
import { s_eudemon_fight_order, type s_eudemon_fight_order_item } from '#game/data/tables/s_eudemon_fight_order';
import { ActData_EudemonArena } from '#game/model/ActData_EudemonArena';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { BitTest } from '#game/model/bits';
import { UserDataMgr } from '#game/model/UserDataMgr';
import type { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import { SkillKind } from '#game/ui/eudemon/store/traits';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { UserRecord } from '#wire/UserRecord';
import { buyInAct } from '../frame/page/offers';
import { EUDEMON_FIGHT_ORDER_TASK_TYPE, FIGHT_ORDER, OrderSlot } from './arenaActs';

const ENTER_FIRST = 700000016;

export enum TaskState {
  NeedToCompleted = 0,
  ComAndNotGet = 1,
  ComGetButNotPay = 2,
  AllGet = 3,
}

const { eEFOTT_FIVE_ATTR, eEFOTT_ACTIVE_LEV, eEFOTT_POWER_LEV, eEFOTT_PASSIVE_LEV } = EUDEMON_FIGHT_ORDER_TASK_TYPE;
const ATTRIBUTES = [1, 2, 3, 4, 5];
const SKILLS: Readonly<Record<number, SkillKind>> = {
  [eEFOTT_ACTIVE_LEV]: SkillKind.active,
  [eEFOTT_POWER_LEV]: SkillKind.power,
  [eEFOTT_PASSIVE_LEV]: SkillKind.passive,
};
const ORDER = [TaskState.ComAndNotGet, TaskState.NeedToCompleted, TaskState.ComGetButNotPay, TaskState.AllGet];

const slot = (n: number): number => UserDataMgr.Ins.GetUserDataInfo(UserRecord.eudemonFightOrder).GetData(n);

export const enteredEudemon = (): EudemonInfo | undefined => ZxEudemonMgr.Ins.GetEudemonByID(ActData_EudemonArena.GetEudemonID());
export const isOrderBought = (): boolean => slot(OrderSlot.bought) !== 0;
export const isFreeTaken = ({ sk_id }: s_eudemon_fight_order_item): boolean => BitTest(slot(OrderSlot.freeTaken), sk_id - 1);
export const isPaidTaken = ({ sk_id }: s_eudemon_fight_order_item): boolean => BitTest(slot(OrderSlot.paidTaken), sk_id - 1);

/** The value that a kind of task measures; 0 without an entered eudemon. */
export function GetCurVal(kind: number): number {
  const eudemon = enteredEudemon();
  if (!eudemon) return 0;
  return kind === eEFOTT_FIVE_ATTR ? Math.min(...ATTRIBUTES.map((n) => eudemon.GetOneWeight(n))) : eudemon.GetSkillLev(SKILLS[kind]);
}

export function stateOfTask(task: s_eudemon_fight_order_item): TaskState {
  if (!enteredEudemon()) return TaskState.NeedToCompleted;
  const isDue = !isFreeTaken(task) || (isOrderBought() && !isPaidTaken(task));
  if (isDue) return GetCurVal(task.sk_type) >= task.sk_param ? TaskState.ComAndNotGet : TaskState.NeedToCompleted;
  return isPaidTaken(task) ? TaskState.AllGet : TaskState.ComGetButNotPay;
}

export const sortedTasks = (): s_eudemon_fight_order_item[] =>
  Object.values(s_eudemon_fight_order.Ins.QueryAll()).sort(
    (a, b) => ORDER.indexOf(stateOfTask(a)) - ORDER.indexOf(stateOfTask(b)) || b.sk_type - a.sk_type || a.sk_param - b.sk_param,
  );

/** Without a eudemon in the arena the order would bring nothing, and not everybody has one that he can enter. */
export function buyFightOrder(): void {
  const info = ActInfoMgr.Ins.QueryActInfo(FIGHT_ORDER);
  if (!info) return;
  if (enteredEudemon()) buyInAct(FIGHT_ORDER, info.u32Param2);
  else errorTip_strGet(ENTER_FIRST);
}
