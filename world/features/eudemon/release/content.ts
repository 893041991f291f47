import { Item } from '#wire/Item';
import { type FeatureContent, table } from '#world/content/kit';
import { kinds } from '../store/kinds';

const sales = kinds.map(({ sk_id, sk_quality }) => ({
  sk_item_id: sk_id,
  sk_item_type: Item.spiritDust,
  sk_item_num: 4 * sk_quality,
  sk_item_type2: Item.gold,
  sk_item_num2: 1000 * sk_quality,
}));

export const content: FeatureContent = { tables: [table('s_item_sell', ['sk_item_id'], sales)] };
