import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { godWeapons, HEART_STAR } from './content';
import { addWeapon } from './weapons';

/** Goes from the main screen to the god weapon tab of the hero bag. */
export async function openGodWeapons(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnCard');
  await player.tap('WndHeroList', 'btnEnt4');
}

/** Opens the window of a weapon in the first group. */
export async function openGodWeapon(player: Gamer, place: number): Promise<void> {
  await openGodWeapons(player);
  await player.tap('WndHeroList', 'compGodWeaponList', 'DataList', place);
}

/** For `prepare`: gives the first two weapons, with the star from which they can have a heart. */
export function giveTwoWeapons(actor: Actor): void {
  actor.player.attributes[Attr.godWeaponsOpen] = 1;
  for (const { type } of godWeapons.slice(0, 2)) addWeapon(actor, type, HEART_STAR);
}
