/**
 * The orders of the main line and of the trial tower. After the last free reward of a stage is claimed, the stage can still be bought for
 * some days.
 */

import type { s_fight_order_item } from '#game/data/tables/s_fight_order';
import type { s_fight_order_task_item } from '#game/data/tables/s_fight_order_task';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { attributeOf, give, joined, packageOf } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { progressIn } from '../../pve/progress/progress';
import { type Offer, purchasesOf } from '../../shop/pay/orders';
import { POPUP } from '../frame/server';
import { claimStep, type Track } from '../ladder/claims';
import { MAIN_LINE_ORDER, MAPS_PASSED, TOWER_ORDER } from './content';

interface OrderState {
  stage: number;
  isBought: boolean;
  freeTaken: number;
  paidTaken: number;
  /** The time at which the last free reward was claimed; 0 before that. */
  freeEndTime: number;
}

const ORDERS = [MAIN_LINE_ORDER, TOWER_ORDER];

const own = playerPart('activity/fightOrders', (): Record<number, OrderState> => ({}));

const fresh = (stage: number): OrderState => ({ stage, isBought: false, freeTaken: 0, paidTaken: 0, freeEndTime: 0 });

const rowOf = ({ server }: Actor, sk_order_type: number, sk_stage: number) =>
  server.tables.row<s_fight_order_item & { sk_order_type: number; sk_stage: number }>('s_fight_order', { sk_order_type, sk_stage });

const tasksOf = ({ server }: Actor, type: number, stage: number) =>
  server.tables
    .rows<s_fight_order_task_item>('s_fight_order_task')
    .filter((task) => task.sk_order_type === type && task.sk_stage === stage);

const highestMap = (actor: Actor, type: number) =>
  type === MAIN_LINE_ORDER ? attributeOf(actor.player, Attr.highestMap) : progressIn(actor, MapType.trialTower).passed;

function isOver(actor: Actor, type: number, { stage, isBought, paidTaken, freeEndTime }: OrderState): boolean {
  if (isBought) return paidTaken === tasksOf(actor, type, stage).at(-1)?.sk_task_val;
  return !!freeEndTime && actor.now >= freeEndTime + (rowOf(actor, type, stage)?.sk_ext_time ?? 0);
}

/** The state of an order. If its stage is over and there is another one, the next stage begins. */
function stateOf(actor: Actor, type: number): OrderState {
  const states = own.of(actor.player);
  const state = (states[type] ??= fresh(1));
  if (isOver(actor, type, state) && rowOf(actor, type, state.stage + 1)) states[type] = fresh(state.stage + 1);
  return states[type];
}

export function tellOrder(actor: Actor, nOrderType: number): void {
  if (!ORDERS.includes(nOrderType)) return;
  const { stage, isBought, freeTaken, paidTaken, freeEndTime } = stateOf(actor, nOrderType);
  const progress = { nTaskType: MAPS_PASSED, getVal1: freeTaken, getVal2: paidTaken, nTaskTotalVal: highestMap(actor, nOrderType) };
  actor.send(wire.parseUserFightOrderInfo, {
    nOrderType,
    nStage: stage,
    nIsBuy: Number(isBought),
    nFreeEndTime: freeEndTime,
    nNextOpenTime: 0,
  });
  actor.send(wire.parseUserFightOrderTaskList, [{ nOrderType, ...progress }]);
}

export function tellOrders(actor: Actor): void {
  for (const type of ORDERS) tellOrder(actor, type);
}

export function claimOfOrder(actor: Actor, { orderType, taskId }: { orderType: number; taskId: number }): void {
  refuseUnless(ORDERS.includes(orderType), `there is no order ${orderType}`);
  const state = stateOf(actor, orderType);
  const tasks = tasksOf(actor, orderType, state.stage);
  const tracks: Track<s_fight_order_task_item>[] = [
    { isOpen: true, taken: state.freeTaken, giftOf: (task) => task.sk_normal_gift },
    { isOpen: state.isBought, taken: state.paidTaken, giftOf: (task) => task.sk_gift },
  ];
  [state.freeTaken, state.paidTaken] = claimStep(actor, { tasks, progress: highestMap(actor, orderType), tracks }, taskId);
  if (state.freeTaken === tasks.at(-1)?.sk_task_val) state.freeEndTime ||= actor.now;
  tellOrder(actor, orderType);
}

/** Marks all free rewards that were reached as taken long ago. */
export function takeFreeRewards(actor: Actor): void {
  for (const type of ORDERS)
    for (let state: OrderState | undefined; state !== stateOf(actor, type); ) {
      state = stateOf(actor, type);
      const tasks = tasksOf(actor, type, state.stage);
      state.freeTaken = tasks.findLast(({ sk_task_val }) => sk_task_val <= highestMap(actor, type))?.sk_task_val ?? 0;
      if (state.freeTaken === tasks.at(-1)?.sk_task_val) state.freeEndTime = 1;
    }
}

export const offerOfStage = (type: number, stage: number): Offer => ({
  check(actor) {
    const state = stateOf(actor, type);
    refuseUnless(state.stage === stage && !state.isBought && !isOver(actor, type, state), `stage ${stage} of order ${type} is not on sale`);
  },
  isSoldOut: (actor, { packageId }) => purchasesOf(actor, packageId) > 0,
  deliver(actor) {
    const state = stateOf(actor, type);
    if (state.stage === stage) state.isBought = true;
    // The stage has ended since the order. It ends only when all its tasks are done.
    else give(actor, joined(tasksOf(actor, type, stage).flatMap(({ sk_gift }) => packageOf(actor.server, sk_gift))), POPUP);
    tellOrder(actor, type);
  },
});
