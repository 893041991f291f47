/** What the campaign and the bosses share: each fight uses up an attempt and brings points. */

import type { Attempts } from '#game/ui/family/attempts/attempts';
import { Attr } from '#wire/Attr';
import type { MapMode } from '#world/features/pve/progress/modes';
import { progressIn, tellModes } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { attributeOf } from '#world/game/goods';
import { ownMembership } from './league';
import { addPoints } from './telling';

const POINTS_A_FIGHT = 5;

export const modeWithTries = ({ mapType, buyType, privilege }: Required<Attempts>): MapMode => ({
  type: mapType,
  buy: { buyType, limit: ({ server, player }) => server.tables.privilege(privilege, attributeOf(player, Attr.vipLevel)) },
});

/** Refuses the request unless the player is a member with an attempt left. */
export function checkTry(actor: Actor, mapType: number): void {
  ownMembership(actor);
  refuseUnless(progressIn(actor, mapType).tries > 0, 'no try left');
}

/** Call this after the fight, which may still be refused. */
export function spendTry(actor: Actor, mapType: number): void {
  const own = progressIn(actor, mapType);
  own.tries--;
  own.fightsToday++;
  tellModes(actor, mapType);
  addPoints(actor, POINTS_A_FIGHT);
}
