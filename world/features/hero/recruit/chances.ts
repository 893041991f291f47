import type { s_lottery_probability_item } from '#game/data/tables/s_lottery_probability';
import { heroes } from '#world/content/tables/heroes';

/**
 * Rows of `s_lottery_probability` for a kind of draw. `percentByStar` is the chance for each first star, which all heroes of these camps
 * with that star share.
 */
export function heroChances(
  kind: number,
  camps: readonly number[],
  percentByStar: Readonly<Record<number, number>>,
): s_lottery_probability_item[] {
  return Object.entries(percentByStar)
    .reverse()
    .flatMap(([star, percent]) => {
      const types = heroTypes(camps, Number(star));
      return types.map((itemType) => ({ sk_lottery: kind, itemType, itemNum: 1, probability: Math.round((100 * percent) / types.length) }));
    });
}

export const heroTypes = (camps: readonly number[], star: number): number[] =>
  Object.entries(heroes).flatMap(([type, hero]) => (camps.includes(hero.camp) && hero.star === star ? [Number(type)] : []));
