/** The recharge packages that activities sell. */
import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import { refuseUnless } from '#world/game/Feature';
import { offers } from '../../../shop/pay/orders';
import { type Activity, type Pack, packsOf } from './Activity';
import { giveLine, tellAct } from './progress';
import { hooksOf, type Run, runOf } from './state';

export const boughtOf = ({ state }: Run, { id }: Pick<Pack, 'id'>): number => state.bought[id] ?? 0;

const isBoughtOut = (run: Run, pack: Pack): boolean => pack.limit !== 0 && boughtOf(run, pack) >= (pack.limit ?? 1);

/** Makes the packs of an activity available for orders. */
export const offersOf = (activity: Activity): Addition[] =>
  packsOf(activity).map((pack) =>
    offers.add(pack.id, {
      check: (actor) => refuseUnless(mayOrder(actor, activity, pack), `pack ${pack.id} of activity ${activity.id} is not on sale`),
      deliver: (actor) => deliver(actor, activity, pack),
    }),
  );

function mayOrder(actor: Actor, activity: Activity, pack: Pack): boolean {
  const run = runOf(actor, activity.id);
  return !!run?.isRunning && !isBoughtOut(run, pack) && (hooksOf(actor.server, activity.id).mayBuy?.(actor, run, pack) ?? true);
}

/** Gives what was paid for, even if the activity has ended since the order. */
function deliver(actor: Actor, activity: Activity, pack: Pack): void {
  const { id, lines = [] } = activity;
  const index = lines.findIndex((line) => line.pack === pack);
  if (index >= 0) giveLine(actor, activity, lines[index]);
  const run = runOf(actor, id);
  if (!run) return;
  run.state.bought[pack.id] = boughtOf(run, pack) + 1;
  if (index >= 0 && isBoughtOut(run, pack) && !run.state.claimed.includes(index)) run.state.claimed.push(index);
  hooksOf(actor.server, id).bought?.(actor, run, pack);
  tellAct(actor, id);
}
