import type { s_item_swap_item } from '#game/data/tables/s_item_swap';
import type { s_lottery_item } from '#game/data/tables/s_lottery';
import type { s_lottery_probability_item } from '#game/data/tables/s_lottery_probability';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, Page, table } from '#world/content/kit';
import { heroes } from '#world/content/tables/heroes';
import { groupedTable } from '#world/content/tables/table';
import { heroChances, heroTypes } from '../recruit/chances';

/** The camp of each kind of draw. */
export const CAMP_OF_DRAW: Readonly<Record<number, number>> = { 3: 1, 4: 2, 5: 3, 6: 4, 7: 5, 9: 6 };
const shrines = Object.entries(CAMP_OF_DRAW).map(([kind, camp]) => ({ kind: Number(kind), camp, isElement: camp <= 4 }));

const HIGHEST_SWAPPED_STAR = 13;

/** Heroes of a camp whose first star is the same can be swapped for each other: below 8 stars here, with more in the fusion temple. */
const swaps = Object.entries(heroes).flatMap(([type, { camp, star: first, subCamp }]) => {
  const sk_card_type = Number(type);
  const group = heroTypes([camp], first);
  if (subCamp || group.length < 2 || !group.includes(sk_card_type)) return [];
  return Array.from({ length: HIGHEST_SWAPPED_STAR - first + 1 }, (_, i) => first + i).map((sk_star) => ({
    sk_card_type,
    sk_star,
    sk_group: 100 * camp + first,
    ...(sk_star < ZX_GLOBAL.SWAP_CARD_MIN_STAR
      ? { sk_item_type1: Item.swapStone, sk_item_num1: 10 * (sk_star - 3) }
      : {
          sk_item_type1: sk_card_type,
          sk_item_num1: sk_star - 7,
          sk_item_param1: first,
          sk_item_type2: Item.swapStone,
          sk_item_num2: 10 * sk_star,
        }),
  }));
});

const token = (name: string, quality: number, icon: string, desc: string, from: number) => ({
  name,
  quality,
  page: Page.things,
  icon,
  desc,
  from: [Func.talentShop, from],
  to: Func.campTemple,
});

export const content: FeatureContent = {
  tables: [
    table<s_lottery_item>(
      's_lottery',
      ['sk_id'],
      shrines.map(({ kind, isElement }) => ({
        sk_id: kind,
        sk_cost_itemtype: isElement ? Item.templeOrb : Item.twilightOrb,
        sk_cost_itemnum: 1,
        sk_multi_num: isElement ? 10 : 0,
        sk_multi_cost_itemnum: isElement ? 10 : 0,
      })),
    ),
    groupedTable<s_lottery_probability_item>(
      's_lottery_probability',
      ['sk_lottery'],
      shrines.flatMap(({ kind, camp }) => heroChances(kind, [camp], { 5: 80, 7: 20 })),
    ),
    table<s_item_swap_item>('s_item_swap', ['sk_card_type', 'sk_star'], swaps),
  ],
  functions: {
    [Func.campTemple]: { name: 'Camp Temple', desc: 'Heroes of every camp.', icon: 'temple-gate', level: 14 },
    [Func.campSwap]: { name: 'Hero Swap', desc: 'Swap a hero for another of his camp.', icon: 'body-swapping', level: 14 },
  },
  items: {
    [Item.templeOrb]: token('Temple Orb', 5, 'glass-ball', 'Calls a hero of the element that you choose.', Func.godKingContract),
    [Item.swapStone]: token('Swap Stone', 4, 'body-swapping', 'Enough of them swap a hero within his camp.', Func.fusionTempleTab1),
    [Item.twilightOrb]: token('Twilight Orb', 6, 'eclipse', 'Calls a hero of the light or of the dark.', Func.godKingContract),
  },
  templates: {
    /** The animations of the six shrines, which differ only in their duration. */
    ShrineGlows: () =>
      shrines
        .map(
          (_, i) => `
      <s:TweenGroup id="sx${i + 1}"><s:TweenItem target="glow"><s:Set alpha="0"/><s:To duration="${300 + 100 * i}" alpha="1"/></s:TweenItem></s:TweenGroup>`,
        )
        .join(''),
  },
};
