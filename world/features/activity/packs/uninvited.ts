/** Offers whose windows open by themselves. A player can be spared them, as is usual in tests. */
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

/** Whether this is at least the second login. At the first one no offers open, so that they do not disturb the player. */
export const isBack = ({ player }: Actor): boolean => wishes.of(player).logins > 1;

/** The `order` of features that start such offers at the login. It comes after the calendar, which has sent everything else by then. */
export const AFTER_THE_CALENDAR = 60;
