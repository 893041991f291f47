import type { s_card_skin_item } from '#game/data/tables/s_card_skin';
import type { CastName } from '../figures/cast';
import { type Documents, table } from './table';

interface Outfit {
  name: string;
  look: CastName;
  hero: number;
  quality: number;
  skill: number;
  /** What it adds to whoever has it. */
  attributes: readonly (readonly [type: number, value: number])[];
}

/** Skins of heroes, by the item type that is also the id of their look. */
export const outfits: Readonly<Record<number, Outfit>> = {
  18001: {
    name: 'Knight of the Dawn',
    look: 'hero_arden_dawn',
    hero: 101000,
    quality: 1,
    skill: 1032001,
    attributes: [
      [1, 1200],
      [2, 160],
      [3, 60],
      [4, 8],
    ],
  },
};

const rows = Object.entries(outfits).map(([id, { name, hero, quality, skill, attributes }]) => ({
  sk_id: Number(id),
  sk_card_type: hero,
  sk_name: name,
  sk_quality: quality,
  sk_skill: skill,
  ...Object.fromEntries(
    attributes.flatMap(([type, value], i) => [
      [`sk_attr_type${i + 1}`, type],
      [`sk_attr_val${i + 1}`, value],
    ]),
  ),
}));

export const outfitTables: Documents = table<s_card_skin_item>('s_card_skin', ['sk_id'], rows);
