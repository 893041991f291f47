/** What the buy window shows and does for each kind of pass. */

import type { ItemBase } from '#game/data/ItemBase';
import { s_cycle_fight_order } from '#game/data/tables/s_cycle_fight_order';
import { s_cycle_fight_order_task } from '#game/data/tables/s_cycle_fight_order_task';
import { s_fight_order } from '#game/data/tables/s_fight_order';
import { s_gift } from '#game/data/tables/s_gift';
import { s_guild_fight_order } from '#game/data/tables/s_guild_fight_order';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { RewardOrderMgr } from '#game/model/RewardOrderMgr';
import { type STAGE_FIGHT_ORDER_TYPE, ZXCycleFightMgr } from '#game/model/ZXCycleFightMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { LineState, linesOf, stateOfLine } from '../frame/page/lines';
import { diamondsOfPack } from '../frame/page/offers';
import { type PassSale, soldAs } from '../ladder/TotalsWindow';
import { paidSteps, totalsOf } from '../ladder/totals';
import { ACTIVE_PASS, activePass, activePassTasks } from '../passes/activePass';
import { isTooLateToLogIn, progressOfTask, stageOfOrder, tasksOfOrder } from './orderProgress';
import { GuildTrack, ZXGuildOrderMgr } from './ZXGuildOrderMgr';

const activating = new RequestGuard(Evt.guildOrderAnswered);

/** The diamonds of a recharge package, and the gift that comes with them. */
const givenBy = (packageId: number): ItemBase[] => [
  diamondsOfPack(packageId),
  ...s_gift.Ins.Query(s_rmbpackage_lev.Ins.Query(packageId)?.sk_guild_gift_id ?? 0),
];

export function PartUI_Order(orderType: number): PassSale {
  const packageId = s_fight_order.Ins.Query(orderType, stageOfOrder(orderType))?.sk_goods_type ?? 0;
  const tasks = tasksOfOrder(orderType);
  const steps = paidSteps(tasks, progressOfTask(tasks[0]), (task) => task.sk_gift);
  return { ...soldAs(packageId), totals: totalsOf(givenBy(packageId), steps), isBought: RewardOrderMgr.Ins.IsBuy(orderType) };
}

export function PartUI_GuildOrder(track: GuildTrack): PassSale {
  const order = ZXGuildOrderMgr.Ins;
  const prices = s_guild_fight_order.Ins.Query(order.GetInfo().stage);
  const steps = paidSteps(order.tasks, order.points, (task) => (track === GuildTrack.elite ? task.sk_elite_gift : task.sk_advance_gift));
  const isBought = order.isUnlocked(track);
  if (!prices) return { totals: totalsOf([], steps), price: '', isBought: false, buy: () => true };
  const { sk_active_emoney: diamonds, sk_activity_goodstype: packageId } = prices;
  if (track === GuildTrack.advance) return { ...soldAs(packageId), totals: totalsOf(givenBy(packageId), steps), isBought };
  return { totals: totalsOf([], steps), price: String(diamonds), isForDiamonds: true, isBought, buy: () => activateFor(diamonds) };
}

function activateFor(diamonds: number): boolean {
  if (!CheckItemNum(Item.diamonds, diamonds, true)) return false;
  activating.send(MsgCommon.GuildFightOrderActive());
  return true;
}

export function PartUI_Cycle_Order(orderType: STAGE_FIGHT_ORDER_TYPE): PassSale {
  const { Stage, TaskValue, IsBuy } = ZXCycleFightMgr.Ins;
  const packageId = s_cycle_fight_order.Ins.Query(orderType, Stage)?.sk_goods_type ?? 0;
  const tasks = s_cycle_fight_order_task.Ins.QueryList(orderType, Stage) ?? [];
  const inReach = tasks.filter(({ sk_task_val }) => !isTooLateToLogIn(sk_task_val));
  const steps = paidSteps(inReach, TaskValue, (task) => task.sk_pay_gift);
  return { ...soldAs(packageId), totals: totalsOf(givenBy(packageId), steps), isBought: IsBuy };
}

/** A pass that consists of two activities. The paid one has reached as many lines as the free one. */
export function PartUI_ActInfo(freeAct: number, paidAct: number): PassSale | undefined {
  const paid = ActInfoMgr.Ins.QueryActInfo(paidAct);
  if (!paid) return undefined;
  const reached = linesOf(freeAct).filter((line) => stateOfLine(line) !== LineState.running).length;
  const steps = paid.ArrActItem.map(({ ArrItem }, i) => ({ items: ArrItem, isReached: i < reached }));
  return { ...soldAs(paid.u32Param2, paidAct), totals: totalsOf([], steps), isBought: paid.i64FlagExtra1 > 0 };
}

export function PartUI_ActiveOrder(): PassSale {
  const packageId = ActInfoMgr.Ins.QueryActInfo(ACTIVE_PASS)?.u32Param2 ?? 0;
  const { points, isBought } = activePass();
  const steps = paidSteps(activePassTasks(), points, (task) => task.sk_pay_gift);
  return { ...soldAs(packageId, ACTIVE_PASS), totals: totalsOf(givenBy(packageId), steps), isBought };
}
