import { needCard, needCost } from '#game/data/bases/NeedCost';
import { heroReturnedFor } from '#game/ui/hero/recovery/recoveryRules';
import type { Actor } from '#world/game/Actor';
import { addHero, give, joined } from '#world/game/goods';
import { campOf } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';

/** Returns what `payForRow` has taken for a hero. */
export function returnForRow(actor: Actor, row: object, hero: Hero): void {
  returnHeroes(actor, row, hero);
  const items = [4, 5].flatMap((slot) => needCost(row, slot) ?? []);
  give(actor, joined(items.map(({ type, num }) => ({ itemType: type, amount: num }))));
}

/** Returns the heroes that a row has cost. Where the choice was free, spirits come back. */
export function returnHeroes(actor: Actor, row: object, hero: Hero): void {
  for (const { type, num, star } of [1, 2, 3].map((place) => needCard(row, place))) {
    const cardType = heroReturnedFor(type, campOf(actor, hero));
    for (let i = 0; cardType && i < num; i++) addHero(actor, cardType, 1, star);
  }
}
