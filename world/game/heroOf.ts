/** A hero's values as the tables give them. The client works them out in the same way for its previews, in `CardParam.SetAttr`. */
import type { HeroAttributes } from '#game/data/bases/HeroAttributes';
import type { s_battle_power_item } from '#game/data/tables/s_battle_power';
import { CardAttr, CardAttr2EffectType } from '#game/model/CardInfo';
import type { Hero } from './Player';
import type { Tables } from './Tables';

/** A hero's record holds the attributes 7 to 29 in one list, his speed among them. */
const [FIRST_IN_LIST, LIST_LENGTH] = [7, 23];

/** Which of his ranks a hero has with his level. */
export const rankOf = (tables: Tables, level: number): number =>
  tables.rows('s_card_lev').find(({ sk_id }) => sk_id === level)?.sk_rank ?? 1;

/** The highest level that a star allows. */
export const maxLevelOf = (tables: Tables, star: number): number =>
  tables.rows('s_card_lev').findLast(({ sk_need_star }) => sk_need_star <= star)?.sk_id ?? 1;

export const speedOf = ({ attr7to29 }: Partial<Hero>): number => attr7to29?.[CardAttr.nSpe - FIRST_IN_LIST] ?? 0;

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
  const sum = (name: 'sk_hp' | 'sk_atk' | 'sk_def' | 'sk_spe') =>
    Math.round(parts.reduce((total, row) => total + (row ? row[name] + row[`${name}_growth`] * u8Lev : 0), 0));
  const attr7to29 = new Array<number>(LIST_LENGTH).fill(0);
  attr7to29[CardAttr.nSpe - FIRST_IN_LIST] = sum('sk_spe');
  const values = { nHp: sum('sk_hp') || 1, nAtk: sum('sk_atk') || 1, nDef: sum('sk_def') || 1, attr7to29 };
  return { ...hero, u8Lev, u32Star, ...values, nBattlePower: powerOf(tables, values) };
}

/** The battle power that follows from a hero's values, each at its rate in `s_battle_power`. */
export function powerOf(tables: Tables, { nHp = 0, nAtk = 0, nDef = 0, attr7to29 = [], attr50to59 = [] }: Partial<Hero>): number {
  const rates = tables.rows<s_battle_power_item & { sk_id: number }>('s_battle_power');
  const worth = (attribute: number, value: number) =>
    value && value * (rates.find(({ sk_id }) => sk_id === CardAttr2EffectType(attribute))?.sk_rate ?? 0);
  const worths = [
    ...[nHp, nAtk, nDef, ...attr7to29].map((value, i) => worth(CardAttr.nHp + i, value)),
    ...attr50to59.map((value, i) => worth(CardAttr.nHrtDmg + i, value)),
  ];
  return Math.floor(worths.reduce((sum, one) => sum + one, 0));
}
