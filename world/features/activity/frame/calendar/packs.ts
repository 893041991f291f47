/** The recharge packages that activities sell. */
import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import { dayNumber } from '#world/game/calendar';
import { refuseUnless } from '#world/game/Feature';
import { type Ordered, offers } from '../../../shop/pay/orders';
import { type Activity, type Pack, packsOf } from './Activity';
import { goodsOfLate, mailLate } from './lateOrders';
import { giveLine, tellAct } from './progress';
import { hooksOf, own, type Run, runOf } from './state';

export const boughtOf = ({ state }: Run, { id }: Pick<Pack, 'id'>): number => state.bought[id] ?? 0;

const isBoughtOut = (run: Run, pack: Pack): boolean => pack.limit !== 0 && boughtOf(run, pack) >= (pack.limit ?? 1);

/** Makes the packs of an activity available for orders. */
export const offersOf = (activity: Activity): Addition[] =>
  packsOf(activity).map((pack) =>
    offers.add(pack.id, {
      check: (actor) => refuseUnless(mayOrder(actor, activity, pack), `pack ${pack.id} of activity ${activity.id} is not on sale`),
      isSoldOut: (actor, order) => !goodsOfLate(actor, order).length && isSoldOut(actor, runForPayment(actor, activity, order), pack),
      deliver: (actor, _, order) => deliver(actor, activity, pack, order),
    }),
  );

function mayOrder(actor: Actor, activity: Activity, pack: Pack): boolean {
  const run = runOf(actor, activity.id);
  return !!run?.isRunning && !isBoughtOut(run, pack) && (hooksOf(actor.server, activity.id).mayBuy?.(actor, run, pack) ?? true);
}

function isSoldOut(actor: Actor, run: Run | undefined, pack: Pack): boolean {
  if (!run || isBoughtOut(run, pack)) return !!run;
  // Without diamonds, a pack that only opens rewards would bring nothing when they can no longer be claimed.
  const { id, lines } = run.activity;
  return pack.diamonds === 0 && !lines?.some((line) => line.pack === pack) && !runOf(actor, id);
}

/** The activity for a pack that is being paid: as it is now or, if it has gone since the order, as the player has left it. */
function runForPayment(actor: Actor, activity: Activity, { madeAt }: Pick<Ordered, 'madeAt'> = { madeAt: actor.now }): Run | undefined {
  const state = own.of(actor.player).states[activity.id];
  const past = state && {
    activity,
    edition: { start: state.start, end: madeAt },
    state,
    day: dayNumber(state.start, madeAt),
    isRunning: false,
  };
  return runOf(actor, activity.id) ?? past;
}

/** Gives what was paid for, even if the activity has ended since the order. */
function deliver(actor: Actor, activity: Activity, pack: Pack, order?: Ordered): void {
  const { id, lines = [], title } = activity;
  const ownLine = lines.find((line) => line.pack === pack);
  if (ownLine) giveLine(actor, activity, ownLine);
  if (order && mailLate(actor, title, order)) return;
  const run = runForPayment(actor, activity, order);
  if (!run) return;
  countPurchase(actor, run, pack);
  tellAct(actor, id);
}

export function countPurchase(actor: Actor, run: Run, pack: Pack): void {
  const { activity, state } = run;
  const index = activity.lines?.findIndex((line) => line.pack === pack) ?? -1;
  state.bought[pack.id] = boughtOf(run, pack) + 1;
  if (index >= 0 && isBoughtOut(run, pack) && !state.claimed.includes(index)) state.claimed.push(index);
  hooksOf(actor.server, activity.id).bought?.(actor, run, pack);
}
