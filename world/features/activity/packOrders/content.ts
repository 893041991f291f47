/*
 * Turns the weekend goods into table rows and into the packages that those rows name, and adds the
 * template for a window with a single pack.
 */
import { type FeatureContent, table } from '#world/content/kit';
import { ids, WEEKEND_GOODS } from './activities';

/**
 * The position from 1 is also the slot of the user record in which rules.ts stores the purchases,
 * so reordering WEEKEND_GOODS moves the counts to other goods.
 */
const weekendGoods = WEEKEND_GOODS.map(({ id, name, limit }, i) => ({
  sk_stage: 1,
  sk_goodstype_id: i + 1,
  sk_goodstype: id,
  sk_num: limit,
  sk_name: name,
  sk_gift: ids.gift(1 + i),
}));

/**
 * Packages are matched to goods by index, which works because weekendGoods keeps the order of
 * WEEKEND_GOODS.
 */
export const content: FeatureContent = {
  tables: [table('s_weekend_order', ['sk_stage', 'sk_goodstype_id'], weekendGoods)],
  packages: Object.fromEntries(weekendGoods.map(({ sk_gift }, i) => [sk_gift, WEEKEND_GOODS[i].goods])),
  templates: {
    /** A window that sells one pack. Its slots have the numbers 0 to `to`. `time` adds the remaining time. */
    PackOrder: ({ title, mood, sign, headline, text, to, time }, inside) => `
      <t:Window title="${title}" width="684" height="680">
        <t:Banner mood="${mood}" sign="${sign}" title="${headline}" text="${text}" left="26" right="26" top="64" height="270">
          ${time ? '<t:ActTime left="24" bottom="22"/>' : ''}
        </t:Banner>
        <t:Panel left="26" right="26" top="344" height="190"><t:Slots to="${to}" size="108" gap="10" horizontalCenter="0" verticalCenter="0"/></t:Panel>
        <t:Button id="btnBuy" dye="gold" width="260" horizontalCenter="0" bottom="40"/>${inside}
      </t:Window>`,
  },
  references: { 's_weekend_order.sk_gift': 'gift' },
};
