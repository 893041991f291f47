/** The recharge packages that activities sell. */
import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import { dayNumber } from '#world/game/calendar';
import { refuseUnless } from '#world/game/Feature';
import { type Ordered, offers } from '../../../shop/pay/orders';
import { type Activity, type Pack, packsOf } from './Activity';
import { giveLine, tellAct } from './progress';
import { hooksOf, own, type Run, runOf } from './state';

export const boughtOf = ({ state }: Run, { id }: Pick<Pack, 'id'>): number => state.bought[id] ?? 0;

const isBoughtOut = (run: Run, pack: Pack): boolean => pack.limit !== 0 && boughtOf(run, pack) >= (pack.limit ?? 1);

/** Makes the packs of an activity available for orders. */
export const offersOf = (activity: Activity): Addition[] =>
  packsOf(activity).map((pack) =>
    offers.add(pack.id, {
      check: (actor) => refuseUnless(mayOrder(actor, activity, pack), `pack ${pack.id} of activity ${activity.id} is not on sale`),
      isSoldOut: (actor, order) => isSoldOut(runForPayment(actor, activity, order), pack),
      deliver: (actor, _, order) => deliver(actor, activity, pack, order),
    }),
  );

function mayOrder(actor: Actor, activity: Activity, pack: Pack): boolean {
  const run = runOf(actor, activity.id);
  return !!run?.isRunning && !isBoughtOut(run, pack) && (hooksOf(actor.server, activity.id).mayBuy?.(actor, run, pack) ?? true);
}

/** Without diamonds, a pack that only opens rewards would bring nothing when they can no longer be claimed. */
const isSoldOut = (run: Run | undefined, pack: Pack): boolean =>
  !!run && (isBoughtOut(run, pack) || (!run.isRunning && pack.diamonds === 0 && !run.activity.lines?.some((line) => line.pack === pack)));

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
  const { id, lines = [] } = activity;
  const index = lines.findIndex((line) => line.pack === pack);
  if (index >= 0) giveLine(actor, activity, lines[index]);
  const run = runForPayment(actor, activity, order);
  if (!run) return;
  run.state.bought[pack.id] = boughtOf(run, pack) + 1;
  if (index >= 0 && isBoughtOut(run, pack) && !run.state.claimed.includes(index)) run.state.claimed.push(index);
  hooksOf(actor.server, id).bought?.(actor, run, pack);
  tellAct(actor, id);
}
