import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import { startOfDay } from '#world/game/calendar';
import { type Shop, shops } from '../../shop/goods/Shop';
import { showEndOf } from '../frame/calendar/state';
import { runOf } from '../frame/server';

/**
 * Enters a shop that sells while an activity is open, its show phase included. Its limits hold for an edition, unless it `resets` sooner.
 *
 * ```ts
 * adds: [actShop(636, { type: 203, wares: [ware([SCROLL, 1], [TOKEN, 20], { limit: 5 })] })],
 * ```
 */
export function actShop(actId: number, shop: Shop): Addition {
  const endsAt = (actor: Actor) => {
    const run = runOf(actor, actId);
    return run ? showEndOf(run.activity, run.edition) : startOfDay(actor.now);
  };
  return shops.add({ isOpen: (actor) => !!runOf(actor, actId), endsAt, resets: endsAt, ...shop });
}
