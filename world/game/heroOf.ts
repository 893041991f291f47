/** Computes the values of heroes from the tables. The client uses the same formulas for its previews, in `CardParam.SetAttr`. */
import type { HeroAttributes } from '#game/data/bases/HeroAttributes';
import type { s_battle_power_item } from '#game/data/tables/s_battle_power';
import { CardAttr, CardAttr2EffectType } from '#game/model/CardInfo';
import type { Hero } from './Player';
import { remembered } from './remembered';
import type { Tables } from './Tables';

/** The first attribute and the length of the list with the attributes 7 to 29, which include the speed. */
const [FIRST_IN_LIST, LIST_LENGTH] = [7, 23];

/** The rank of a hero at a level. */
export const rankOf = (tables: Tables, level: number): number => tables.row('s_card_lev', { sk_id: level })?.sk_rank ?? 1;

/** The highest level that a star allows. */
export const maxLevelOf = (tables: Tables, star: number): number =>
  tables.rows('s_card_lev').findLast(({ sk_need_star }) => sk_need_star <= star)?.sk_id ?? 1;

/** An attribute from the lists of a hero's record, by its `CardAttr`. */
export const listedAttribute = ({ attr7to29, attr50to59 }: Partial<Hero>, attribute: number): number =>
  (attribute < CardAttr.nHrtDmg ? attr7to29?.[attribute - FIRST_IN_LIST] : attr50to59?.[attribute - CardAttr.nHrtDmg]) ?? 0;

export const speedOf = (hero: Partial<Hero>): number => listedAttribute(hero, CardAttr.nSpe);

type Values = Required<Pick<Hero, 'u8Lev' | 'u32Star' | 'nHp' | 'nAtk' | 'nDef' | 'attr7to29' | 'nBattlePower'>>;

/** The computed values by card, level and star. */
const knownValues = remembered((_: Tables) => new Map<string, Values>());

/** A hero with the values for his level, rank and stars. */
export function heroOf(tables: Tables, hero: Hero): Hero {
  const { idCardType, u8Lev = 1, u32Star = 0 } = hero;
  const known = knownValues(tables);
  const key = `${idCardType} ${u8Lev} ${u32Star}`;
  let values = known.get(key);
  if (!values) known.set(key, (values = valuesOf(tables, idCardType, u8Lev, u32Star)));
  // This is several times faster than spreading both objects, and a server creates thousands of heroes.
  return Object.assign({}, hero, values, { attr7to29: values.attr7to29.slice() });
}

function valuesOf(tables: Tables, idCardType: number, u8Lev: number, star: number): Values {
  const base = tables.row('s_card', { sk_id: idCardType });
  const u32Star = star || (base?.sk_star ?? 1);
  const parts: readonly (HeroAttributes | undefined)[] = [
    base,
    tables.row('s_card_star', { sk_card_type: idCardType, sk_star: u32Star }),
    tables.row('s_card_rank', { sk_card_type: idCardType, sk_rank: rankOf(tables, u8Lev) }),
  ];
  const sum = (name: 'sk_hp' | 'sk_atk' | 'sk_def' | 'sk_spe') =>
    Math.round(parts.reduce((total, row) => total + (row ? row[name] + row[`${name}_growth`] * u8Lev : 0), 0));
  const attr7to29 = new Array<number>(LIST_LENGTH).fill(0);
  attr7to29[CardAttr.nSpe - FIRST_IN_LIST] = sum('sk_spe');
  const values = { nHp: sum('sk_hp') || 1, nAtk: sum('sk_atk') || 1, nDef: sum('sk_def') || 1, attr7to29 };
  return { u8Lev, u32Star, ...values, nBattlePower: powerOf(tables, values) };
}

/** The battle power of a hero: the sum of his values, each multiplied by its rate in `s_battle_power`. */
export function powerOf(tables: Tables, { nHp = 0, nAtk = 0, nDef = 0, attr7to29 = [], attr50to59 = [] }: Partial<Hero>): number {
  const rateOf = (attribute: number) =>
    tables.row<s_battle_power_item & { sk_id: number }>('s_battle_power', { sk_id: CardAttr2EffectType(attribute) })?.sk_rate ?? 0;
  const plus = (sum: number, first: number, values: readonly number[]) =>
    values.reduce((total, value, i) => total + (value && value * rateOf(first + i)), sum);
  return Math.floor(plus(plus(0, CardAttr.nHp, [nHp, nAtk, nDef, ...attr7to29]), CardAttr.nHrtDmg, attr50to59));
}
