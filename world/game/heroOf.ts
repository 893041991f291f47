import type { HeroAttributes } from '#game/data/bases/HeroAttributes';
import type { Hero } from './Player';
import type { Tables } from './Tables';

/** Which of his ranks a hero has with his level. */
export const rankOf = (tables: Tables, level: number): number =>
  tables.rows('s_card_lev').find(({ sk_id }) => sk_id === level)?.sk_rank ?? 1;

/** A hero with the values that his level, his rank and his stars give him. */
export function heroOf(tables: Tables, hero: Hero): Hero {
  const { idCardType, u8Lev = 1 } = hero;
  const base = tables.rows('s_card').find(({ sk_id }) => sk_id === idCardType);
  const u32Star = hero.u32Star || (base?.sk_star ?? 1);
  const rank = rankOf(tables, u8Lev);
  const parts: readonly (HeroAttributes | undefined)[] = [
    base,
    tables.rows('s_card_star').find((row) => row.sk_card_type === idCardType && row.sk_star === u32Star),
    tables.rows('s_card_rank').find((row) => row.sk_card_type === idCardType && row.sk_rank === rank),
  ];
  const sum = (name: 'sk_hp' | 'sk_atk' | 'sk_def') =>
    parts.reduce((total, row) => total + (row ? row[name] + row[`${name}_growth`] * (u8Lev - 1) : 0), 0) || 1;
  const [nHp, nAtk, nDef] = [sum('sk_hp'), sum('sk_atk'), sum('sk_def')];
  return { ...hero, u8Lev, u32Star, nHp, nAtk, nDef, nBattlePower: Math.round(nHp / 10 + nAtk * 2 + nDef) };
}
