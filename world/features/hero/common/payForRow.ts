import { needCost } from '#game/data/bases/NeedCost';
import type { Actor } from '#world/game/Actor';
import { take } from '#world/game/goods';
import { payWithHeroes } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';

/** Takes the two items and the three groups of heroes that a row costs. `payer` is the hero or the camp that is raised. */
export function payForRow(actor: Actor, row: object, idHeroes: readonly number[], payer: Hero | number): void {
  const costsOf = (...slots: number[]) => slots.flatMap((slot) => needCost(row, slot) ?? []).filter(({ num }) => num);
  take(
    actor,
    costsOf(4, 5).map(({ type, num }) => ({ itemType: type, amount: num })),
  );
  payWithHeroes(actor, costsOf(1, 2, 3), idHeroes, payer);
}
