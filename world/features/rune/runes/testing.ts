import { openHero } from '#world/features/hero/main/testing';
import type { Actor } from '#world/game/Actor';
import type { Hero } from '#world/game/Player';
import type { Gamer } from '#world/game/testing/Gamer';
import { addRune, changeRune, type Rune, runesOwnedBy } from './runes';

/** The hero that every player has from the start. */
export const mainHeroOf = ({ player }: Actor): Hero => Object.values(player.heroes)[0];

/** For `prepare`: gives the player a rune that his first hero wears. */
export function addWornRune(actor: Actor, itemType: number, equipPos: number, given: Partial<Rune> = {}): Rune {
  const rune = addRune(actor, itemType, given);
  changeRune(actor, rune, { idOwner: mainHeroOf(actor).idCard, equipPos });
  return rune;
}

/** The rune that the first hero wears in a slot, as the server has it. */
export const wornRune = ({ session }: Gamer, pos: number): Rune | undefined =>
  runesOwnedBy(session).find(({ equipPos }) => equipPos === pos);

/** Taps a rune slot of the first hero. Opens the hero's window first if necessary. */
export async function tapRuneSlot(player: Gamer, pos: number): Promise<void> {
  if (!player.windows.includes('WndHeroMain')) await openHero(player, mainHeroOf(player.session).idCardType);
  await player.tap('WndHeroMain', `g_rune${pos}`);
}

/** Ticks these rows in the open list of runes, and confirms. */
export async function pickRunes(player: Gamer, ...rows: number[]): Promise<void> {
  for (const row of rows) await tickRune(player, 'WndRuneCompFilter', 'list', row);
  await player.tap('WndRuneCompFilter', 'btnYes');
}

export async function tickRune(player: Gamer, window: string, list: string, row: number): Promise<void> {
  await player.tap(window, list, row, 'img_frame');
}
