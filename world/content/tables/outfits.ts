import type { s_card_skin_item } from '#game/data/tables/s_card_skin';
import { Item } from '#wire/Item';
import type { FeatureContent } from '../FeatureContent';
import type { CastName } from '../figures/cast';
import { table } from './table';

interface Outfit {
  name: string;
  /** The sign on its item, since skins are also chosen from a row of items. */
  icon: string;
  look: CastName;
  hero: number;
  quality: number;
  /** One that the hero does not learn by himself. */
  skill: number;
  /** The attributes that the skin gives. */
  attributes: readonly (readonly [type: number, value: number])[];
}

/** The skins of heroes by item type, which is also the id of their look. */
export const outfits: Readonly<Record<number, Outfit>> = {
  18001: {
    name: 'Knight of the Dawn',
    icon: 'barbute',
    look: 'hero_arden_dawn',
    hero: 101000,
    quality: 1,
    skill: 1031001,
    attributes: [
      [1, 1200],
      [2, 160],
      [3, 60],
      [10, 8],
    ],
  },
  18002: {
    name: 'Queen of the Thaw',
    icon: 'queen-crown',
    look: 'hero_isolde_thaw',
    hero: 101100,
    quality: 2,
    skill: 1032001,
    attributes: [
      [1, 1800],
      [2, 280],
    ],
  },
  18003: {
    name: 'Moonlit Fox',
    icon: 'fox-head',
    look: 'hero_kaede_moon',
    hero: 102100,
    quality: 3,
    skill: 1031001,
    attributes: [
      [2, 360],
      [10, 14],
      [6, 300],
    ],
  },
  310040201: {
    name: 'Bride of the Morning Star',
    icon: 'polar-star',
    look: 'hero_celeste_star',
    hero: 100402,
    quality: 2,
    skill: 1032001,
    attributes: [
      [1, 2400],
      [2, 320],
      [3, 120],
      [10, 12],
    ],
  },
};

const rows = Object.entries(outfits).map(([id, { name, hero, quality, skill, attributes }]) => ({
  sk_id: Number(id),
  sk_card_type: hero,
  sk_name: name,
  sk_quality: quality,
  sk_skill: skill,
  sk_active_item_type: Number(id),
  sk_active_item_num: 1,
  // Vouchers can replace a skin's own item.
  sk_active_replace_item_type: Item.skinVoucher,
  sk_active_replace_item_num: 100 * quality,
  ...Object.fromEntries(
    attributes.flatMap(([type, value], i) => [
      [`sk_attr_type${i + 1}`, type],
      [`sk_attr_val${i + 1}`, value],
    ]),
  ),
}));

export const outfitContent: FeatureContent = {
  tables: [table<s_card_skin_item>('s_card_skin', ['sk_id'], rows)],
  looks: Object.fromEntries(Object.entries(outfits).map(([id, { look }]) => [id, look])),
};
