import { IsCard } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { CardInfo } from '#game/model/CardInfo';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';

const ROOK = 101001;

/** Fills all places for heroes that a player has at first. */
export function fillHeroBag(actor: Actor): void {
  for (let i = 0; i < ZX_GLOBAL.BAG_HERO_DEF_NUM; i++) addHero(actor, ROOK);
}

/** Waits for the reveal of a hero, closes it, and returns his name. */
async function leaveReveal(player: Gamer): Promise<string> {
  await player.settle('WndLotteryGetSR');
  const name = player.text('WndLotteryGetSR', player.shows('WndLotteryGetSR', 'hur_name') ? 'hur_name' : 'card_name');
  await player.tap('WndLotteryGetSR', 'btnReturn0');
  return name;
}

/** Closes all reveals that follow each other, and returns the names. */
export async function leaveReveals(player: Gamer): Promise<string[]> {
  const names: string[] = [];
  for (await player.wait(1500); player.windows.includes('WndLotteryGetSR'); await player.wait(1500)) names.push(await leaveReveal(player));
  return names;
}

/** Goes to the city and enters one of its buildings. */
export async function enterBuilding(player: Gamer, button: string): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', button);
}

/** What the player has gained and lost since the last call: a list with a card type for each new hero, and all other changes. */
export function gainsAndHeroes(player: Gamer): [rest: Record<number, number>, heroes: number[]] {
  const all = Object.entries(player.gains()).map(([type, amount]) => [Number(type), amount]);
  const heroes = all.filter(([type, amount]) => IsCard(type) && amount > 0);
  return [
    Object.fromEntries(all.filter((entry) => !heroes.includes(entry))),
    heroes.flatMap(([type, amount]) => new Array(amount).fill(type)),
  ];
}

/** The player's heroes of a type, as the server has stored them: star and level of each. */
export const heroesOfType = (player: Gamer, cardType: number): (number | undefined)[][] =>
  Object.values(player.record.heroes).flatMap(({ idCardType, u32Star, u8Lev }) => (idCardType === cardType ? [[u32Star, u8Lev]] : []));

/** For `prepare`: adds these heroes. */
export const withHeroes =
  (...heroes: (readonly [cardType: number, count: number, star?: number, level?: number])[]) =>
  (actor: Actor) => {
    for (const [cardType, count, star = 0, level = 1] of heroes) for (let i = 0; i < count; i++) addHero(actor, cardType, level, star);
  };

/** Finds a row in a list of heroes by type, and by star if one is given. */
export const heroRow =
  (cardType: number, star?: number) =>
  ({ item }: { item: CardInfo }) =>
    item.idCardType === cardType && (!star || item.u32Star === star);
