/** The ways in which activities sell packages. Each is given to `actHooks.add`. */
import { type Pack, packsOf } from '../frame/calendar/Activity';
import { type ActHooks, boughtOf, payLine, type Run } from '../frame/server';

const purchasesIn = (run: Run): number => packsOf(run.activity).reduce((sum, pack) => sum + boughtOf(run, pack), 0);

const isNext = (run: Run, pack: Pack): boolean => packsOf(run.activity).indexOf(pack) === purchasesIn(run);

/** The progress is the number of purchases; for an activity that sells nothing, that of its claims. */
export const countsPurchases: ActHooks = {
  progress: (_, run) => (packsOf(run.activity).length ? purchasesIn(run) : run.state.claimed.length),
};

/** One package in `packs`, and lines that are `paidBy: 'rule'`: each purchase pays the next of them. */
export const paysNextLine: ActHooks = { ...countsPurchases, bought: (actor, run) => payLine(actor, run, purchasesIn(run) - 1) };

/**
 * Packages that are bought once each, in their order. Those of lines bring their goods at once; with those in `packs`, the lines with
 * the goals 1, 2, 3… are claimed afterwards.
 */
export const sellsInOrder: ActHooks = { ...countsPurchases, mayBuy: (_, run, pack) => isNext(run, pack) };
