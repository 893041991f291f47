import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import { startOfDay } from '#world/game/calendar';
import { type Shop, shops } from '../../shop/goods/Shop';
import { showEndOf } from '../frame/calendar/state';
import { runOf } from '../frame/server';

/**
 * Adds a shop that is open while an activity runs or is still shown. Its limits apply to the whole edition, unless `resets` is given.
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
