/** Offers whose windows open by themselves. A player can be spared them, as those of the roads are. */
import type { Actor } from '#world/game/Actor';
import { playerPart } from '#world/game/parts';

const wishes = playerPart('activity/uninvited', () => ({ isSpared: false, logins: 0 }));

export const isSpared = ({ player }: Actor): boolean => wishes.of(player).isSpared;

export function spareOffers({ player }: Actor, isSpared = true): void {
  wishes.of(player).isSpared = isSpared;
}

export function countLogin({ player }: Actor): void {
  wishes.of(player).logins++;
}

/** From the second login on. The first one is left free of offers that would stand in the player's way. */
export const isBack = ({ player }: Actor): boolean => wishes.of(player).logins > 1;

/** The `order` of a feature that sets such an offer off at the login: the calendar has announced everything else by then. */
export const AFTER_THE_CALENDAR = 60;
