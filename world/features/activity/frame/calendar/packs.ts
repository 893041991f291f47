/** The recharge packages that activities sell. */
import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import { nextTimeOfDay, startOfDay } from '#world/game/calendar';
import { refuseUnless } from '#world/game/Feature';
import { type Ordered, offers } from '../../../shop/pay/orders';
import { type Activity, type Pack, packsOf } from './Activity';
import { hasLinesOfDay } from './lastCall';
import { giveLine, tellAct } from './progress';
import { hooksOf, type Run, runOf, showEndOf } from './state';

export const boughtOf = ({ state }: Run, { id }: Pick<Pack, 'id'>): number => state.bought[id] ?? 0;

const isBoughtOut = (run: Run, pack: Pack): boolean => pack.limit !== 0 && boughtOf(run, pack) >= (pack.limit ?? 1);

/** In an edition that goes on, a daily limit does not count what was ordered on an earlier day. */
const isCounted = ({ now }: Actor, { activity }: Run, { daily }: Pack, { madeAt }: Ordered): boolean =>
  !daily || !!activity.daily || madeAt >= startOfDay(now);

/** Makes the packs of an activity available for orders. */
export const offersOf = (activity: Activity): Addition[] =>
  packsOf(activity).map((pack) =>
    offers.add(pack.id, {
      check: (actor) => refuseUnless(mayOrder(actor, activity, pack), `pack ${pack.id} of activity ${activity.id} is not on sale`),
      until: (actor) => endOfOrders(actor, activity.id),
      isSoldOut(actor, order) {
        const run = runOf(actor, activity.id);
        return !run || (isCounted(actor, run, pack, order) && isBoughtOut(run, pack));
      },
      deliver: (actor, order) => deliver(actor, activity.id, pack, order),
    }),
  );

/** For `Offer.until`: when the player's progress in an activity ends, to which his purchases belong. */
export function endOfOrders(actor: Actor, actId: number): number | undefined {
  const run = runOf(actor, actId);
  if (!run) return undefined;
  return hasLinesOfDay(run.activity) ? nextTimeOfDay(actor.now, 0) : showEndOf(run.activity, run.edition);
}

function mayOrder(actor: Actor, activity: Activity, pack: Pack): boolean {
  const run = runOf(actor, activity.id);
  return !!run?.isRunning && !isBoughtOut(run, pack) && (hooksOf(actor.server, activity.id).mayBuy?.(actor, run, pack) ?? true);
}

function deliver(actor: Actor, actId: number, pack: Pack, order: Ordered): void {
  const run = runOf(actor, actId);
  if (!run) return;
  const { activity, state } = run;
  const { lines = [] } = activity;
  const index = lines.findIndex((line) => line.pack === pack);
  if (index >= 0) giveLine(actor, activity, lines[index]);
  if (isCounted(actor, run, pack, order)) {
    state.bought[pack.id] = boughtOf(run, pack) + 1;
    if (index >= 0 && isBoughtOut(run, pack)) state.claimed.push(index);
  }
  hooksOf(actor.server, actId).bought?.(actor, run, pack);
  tellAct(actor, actId);
}
