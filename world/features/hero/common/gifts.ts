import type { s_skill_item } from '#game/data/tables/s_skill';
import { icon } from '#world/content/art/scenery';
import { type MoodName, type Sketch, table } from '#world/content/kit';
import type { Documents } from '#world/content/tables/table';
import type { Share } from '#world/game/power';

/** The passive skill of a talent, a totem or a soul. It raises one value of a hero by some percent. */
export interface Gift {
  readonly name: string;
  readonly sign: string;
  readonly mood: MoodName;
  readonly raises: 'nHp' | 'nAtk' | 'nDef';
  /** The increase for each level, in percent. */
  readonly step: number;
}

/** Gifts by their skill type. */
export type Gifts = Readonly<Record<number, Gift>>;

const VALUES = { nHp: 'health', nAtk: 'attack', nDef: 'defence' };
const PASSIVE = 3;
const ALLIES = 1;
const ANYBODY = 800;
const LEVELS_A_TYPE = 1000;

export const giftId = (type: number | string, level: number): number => Number(type) * LEVELS_A_TYPE + level;

export const upTo = (last: number, first = 1): number[] => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** The columns of a row for health, attack and defence, in their usual proportion. */
export const basicEffects = (attack: number, prefix = 'sk_attr'): Record<string, number> =>
  Object.fromEntries(
    [10 * attack, attack, attack / 2].flatMap((value, i) => [
      [`${prefix}_type${i + 1}`, i + 1],
      [`${prefix}_val${i + 1}`, value],
    ]),
  );

/** `prefixes`: what stands in front of a gift's name at each level. */
export function giftTable(gifts: Gifts, levels: number, prefixes: readonly string[] = []): Documents {
  const rows = Object.entries(gifts).flatMap(([type, { name, raises, step }]) =>
    upTo(levels).map((level) => {
      const value = VALUES[raises];
      // Without texts for each level: the tip would name a hero level for them, which does not matter here.
      const texts = { sk_desc: `Raises ${value} by ${step * level}%.`, sk_common_desc: `Raises ${value}.` };
      const targets = { sk_target_camp: ALLIES, sk_target_type: ANYBODY, sk_target_num: 1 };
      return { sk_id: giftId(type, level), sk_type: PASSIVE, sk_name: (prefixes[level] ?? '') + name, sk_png: type, ...texts, ...targets };
    }),
  );
  return table<s_skill_item>('s_skill', ['sk_id'], rows);
}

export const giftPictures = (gifts: Gifts): Record<string, Sketch> =>
  Object.fromEntries(Object.entries(gifts).map(([type, { sign, mood }]) => [`skillimg_${type}_png`, icon(sign, mood)]));

/** The sum of what these skills add to a hero. */
export function ratesOf(gifts: Gifts, skillIds: readonly number[]): Share['rates'] {
  const rates = { nHp: 0, nAtk: 0, nDef: 0 };
  for (const id of skillIds) {
    const gift = gifts[Math.floor(id / LEVELS_A_TYPE)];
    if (gift) rates[gift.raises] += 100 * gift.step * (id % LEVELS_A_TYPE);
  }
  return rates;
}
