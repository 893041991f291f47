/** The ways in which activities sell packages. Pass these hooks to `actHooks.add`. */
import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import { progressOf, reachGoal, resetGoals } from '#world/game/goals';
import { attributeOf } from '#world/game/goods';
import { isNeedless } from '../../shop/goods/needless';
import { DIAMONDS_A_UNIT } from '../../shop/pay/packages';
import { type Pack, packsOf } from '../frame/calendar/Activity';
import { type ActHooks, boughtOf, isRunning, payLine, type Run, runOf, setOff } from '../frame/server';
import { isSpared } from './uninvited';

const purchasesIn = (run: Run): number => packsOf(run.activity).reduce((sum, pack) => sum + boughtOf(run, pack), 0);

const isNext = (run: Run, pack: Pack): boolean => packsOf(run.activity).indexOf(pack) === purchasesIn(run);

/** The progress is the number of purchases or, for an activity that sells nothing, the number of claimed lines. */
export const countsPurchases: ActHooks = {
  progress: (_, run) => (packsOf(run.activity).length ? purchasesIn(run) : run.state.claimed.length),
};

/**
 * For an activity with one package in `packs` and with lines that are `paidBy: 'rule'`. Each purchase gives the rewards of the next line.
 */
export const paysNextLine: ActHooks = { ...countsPurchases, bought: (actor, run) => payLine(actor, run, purchasesIn(run) - 1) };

/** For `mayBuy`: whether the player owns none of the skins in the next line. */
export const hasNewSkins = (actor: Actor, run: Run): boolean =>
  !(run.activity.lines?.[purchasesIn(run)]?.goods ?? []).some(([itemType]) => isNeedless(actor, itemType));

/**
 * For packages that are bought in their order, each once. If they are in `packs`, each lets the player claim the next line: the goals of the
 * lines are then 1, 2, 3…
 */
export const sellsInOrder: ActHooks = { ...countsPurchases, mayBuy: (_, run, pack) => isNext(run, pack) };

/** Converts diamonds, in which recharges are counted, into whole units of money. */
export const moneyOf = (diamonds: number): number => Math.floor(diamonds / DIAMONDS_A_UNIT);

/** The progress is the recharged amount in units of money. */
export const countsMoney: ActHooks = { progress: (_, { state }) => moneyOf(state.recharged) };

/** Starts an offer for a player, unless his level is too low, the offer is open already, or he is spared such offers. */
export function offerAnew(actor: Actor, actId: number, level = 1): void {
  if (attributeOf(actor.player, Attr.teamLevel) >= level && !runOf(actor, actId) && !isSpared(actor)) setOff(actor, actId);
}

/** Call this at midnight. It lets the player claim the goal of this counter again, if the activity runs. */
export function renewLoginGift(actor: Actor, actId: number, counter: number): void {
  if (progressOf(actor, counter).now) resetGoals(actor, counter);
  if (isRunning(actor, actId)) reachGoal(actor, counter, 1);
}
