import { Attr } from '#wire/Attr';
import { UserData } from '#wire/UserData';
import { actHooks, tellAct } from '#world/features/activity/frame/server';
import type { Actor } from '#world/game/Actor';
import { dayOf } from '#world/game/calendar';
import type { Feature } from '#world/game/Feature';
import { attributeChanged } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { TIERS } from './activities';

/** The day on which each tier was reached. */
const reachedOn = playerPart('shop/firstPay', (): Record<number, number | undefined> => ({}));

/**
 * The rewards for the first recharges. A tier's progress is the number of days since it was reached, counted from 1. Its first extra is 1
 * once it is reached.
 */
export const rules = (): Feature => ({
  newPlayer({ player, now }) {
    player.userData[UserData.firstPayTipStart] = now;
  },
  adds: [
    attributeChanged.on((actor, id, total) => id === Attr.rechargeTotal && reachTiers(actor, total)),
    actHooks.add(
      TIERS.map(({ id }) => id),
      {
        progress: (actor, { activity }) => daysIn(actor, activity.id),
        extras: (actor, { activity }) => [Number(daysIn(actor, activity.id) > 0), 0, 0, 0],
      },
    ),
  ],
});

function daysIn({ player, now }: Actor, tier: number): number {
  const first = reachedOn.of(player)[tier];
  return first === undefined ? 0 : dayOf(now) - first + 1;
}

function reachTiers(actor: Actor, total: number): void {
  for (const { id, money } of TIERS) {
    if (total < money || daysIn(actor, id)) continue;
    reachedOn.of(actor.player)[id] = dayOf(actor.now);
    tellAct(actor, id);
  }
}
