import type { s_rune_merge_item } from '#game/data/tables/s_rune_merge';
import type { s_rune_merge_gift_item } from '#game/data/tables/s_rune_merge_gift';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, idsOf, Page, table } from '#world/content/kit';
import { GOLDEN_RUNE, runeOfQuality } from '#world/features/rune/runes/things';

const AUTO_MERGE = 522;
const SMELT_GIFT = idsOf('rune', 0).gift(1);

/** The chance in hundredths of a percent, by the number of runes. */
const CHANCES = { 2: 2500, 3: 5000, 4: 7500, 5: 10000 };

const merges = [1, 2, 3, 4, 5].flatMap((sk_quality) =>
  Object.entries(CHANCES).map(([count, sk_suc_rate]) => ({
    sk_quality,
    sk_num: Number(count),
    sk_suc_rate,
    sk_cost_type: Item.gold,
    sk_cost_num: 400 * Number(count) * sk_quality ** 2,
    sk_smelt_val: Number(count) * sk_quality,
    sk_target_rune: runeOfQuality(sk_quality + 1),
  })),
);

export const content: FeatureContent = {
  tables: [
    table<s_rune_merge_item>('s_rune_merge', ['sk_quality', 'sk_num'], merges),
    table<s_rune_merge_gift_item>('s_rune_merge_gift', ['sk_id'], [{ sk_id: 1, sk_need_smelt: 500, sk_package_id: SMELT_GIFT }]),
  ],
  packages: { [SMELT_GIFT]: [[GOLDEN_RUNE, 1]] },
  items: {
    [Item.smeltPoints]: {
      name: 'Merge Points',
      quality: 4,
      page: Page.none,
      icon: 'fire-bowl',
      desc: 'Earned by merging runes.',
      from: [Func.runeTab],
    },
  },
  settings: { RUNE_MERGE_SMELT_GIFT_VIP_LEV: 2, RED_RUNE_MERGE_COST_TYPE: Item.gold, RED_RUNE_MERGE_COST_VAL: 50000 },
  privileges: { [AUTO_MERGE]: [0, 1] },
  functions: {
    [Func.runeTab]: { name: 'Rune Forge', desc: 'Merge runes into better ones.', icon: 'rune-stone', level: 33 },
    [Func.runeMergeTab]: { name: 'Rune Merge', desc: 'Merge runes into better ones.', icon: 'rune-stone', level: 33 },
    [Func.redRuneMerge]: { name: 'Rune Essence', desc: 'Three red runes become an essence.', icon: 'drop', level: 45 },
  },
};
