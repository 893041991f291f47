/** The ways in which activities sell packages. The hooks are given to `actHooks.add`. */
import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import { progressOf, reachGoal, resetGoals } from '#world/game/goals';
import { attributeOf } from '#world/game/goods';
import { DIAMONDS_A_UNIT } from '../../shop/pay/packages';
import { type Pack, packsOf } from '../frame/calendar/Activity';
import { type ActHooks, boughtOf, isRunning, payLine, type Run, runOf, setOff } from '../frame/server';
import { isSpared } from './uninvited';

const purchasesIn = (run: Run): number => packsOf(run.activity).reduce((sum, pack) => sum + boughtOf(run, pack), 0);

const isNext = (run: Run, pack: Pack): boolean => packsOf(run.activity).indexOf(pack) === purchasesIn(run);

/** The progress is the number of purchases; for an activity that sells nothing, that of its claims. */
export const countsPurchases: ActHooks = {
  progress: (_, run) => (packsOf(run.activity).length ? purchasesIn(run) : run.state.claimed.length),
};

/** One package in `packs`, and lines that are `paidBy: 'rule'`: each purchase pays the next of them. */
export const paysNextLine: ActHooks = { ...countsPurchases, bought: (actor, run) => payLine(actor, run, purchasesIn(run) - 1) };

/** Packages of lines, which are bought once each and in their order. For lines that are claimed afterwards, see `sellsToClaim`. */
export const sellsInOrder: ActHooks = { ...countsPurchases, mayBuy: (_, run, pack) => isNext(run, pack) };

/** Recharge is counted in diamonds; this is the same in whole units of money. */
export const moneyOf = (diamonds: number): number => Math.floor(diamonds / DIAMONDS_A_UNIT);

/** The progress is the money that was recharged. */
export const countsMoney: ActHooks = { progress: (_, { state }) => moneyOf(state.recharged) };

/** Sets an offer off for a player who has the level, unless it is open or he is spared such offers. */
export function offerAnew(actor: Actor, actId: number, level = 1): void {
  if (attributeOf(actor.player, Attr.teamLevel) >= level && !runOf(actor, actId) && !isSpared(actor)) setOff(actor, actId);
}

/** Call at midnight: the one goal of a counter can be claimed once a day while its activity runs. */
export function renewLoginGift(actor: Actor, actId: number, counter: number): void {
  if (progressOf(actor, counter).now) resetGoals(actor, counter);
  if (isRunning(actor, actId)) reachGoal(actor, counter, 1);
}
