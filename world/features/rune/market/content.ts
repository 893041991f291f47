import { Item } from '#wire/Item';
import { night } from '#world/content/art/palette';
import { backdrop, type FeatureContent, Sketch, table } from '#world/content/kit';
import { inscriptions } from '../inscriptions/things';

const auctionRows = inscriptions.map(({ type, quality, camp, rank }) => ({
  sk_id: type,
  sk_attr_type: camp,
  sk_quantity: quality,
  sk_base_price: 100 * rank,
  sk_sell_min_price: 50 * rank,
  sk_sell_max_price: 150 * rank,
  sk_buy_add_price: 20 * rank,
  sk_buy_max_price: 300 * rank,
}));

function card(isEmpty: boolean): Sketch {
  const s = new Sketch(204, 280);
  const fill = isEmpty ? `${night.deep}b0` : s.down('#4a2f8f', night.dark, night.deep);
  return s.box(2, 2, 200, 276, 18, { fill, stroke: isEmpty ? night.light : '#a98be8', line: 3 });
}

export const content: FeatureContent = {
  tables: [table('s_cs_auction', ['sk_id'], auctionRows)],
  settings: {
    CS_GOODS_SALE_MONEY_ITEM_TYPE: Item.voidCoins,
    CS_GOODS_SALE_SELL_GOODS_NUM: 5,
    CS_GOODS_SALE_SELL_LAST_TIME: 24,
    CS_GOODS_SALE_SCORE_CONVERT_PRICE_TIMES: 10,
    CS_GOODS_SALE_PRICE_UPPER_LIMIT_PERCENT: 15000,
    CS_GOODS_SALE_PRICE_LOWER_LIMIT_PERCENT: 5000,
    CS_GOODS_SALE_PRICE_CHANGE_LIMIT_PERCENT: 1000,
  },
  pictures: () => ({
    yw188_1_jpg: backdrop('void'),
    yw188_2_jpg: backdrop('night'),
    yw188_3_jpg: backdrop('dusk'),
    ywbg926_1_png: card(false),
    ywbg926_2_png: card(true),
  }),
  templates: {
    /** A line of filters after the button `id`, which clears them all. Without an `id` the button's place stays empty. */
    FilterLine: ({ id, top }, inside) => `
      <s:Group width="640" height="64" horizontalCenter="0" top="${top}">
        ${id ? `<s:ToggleButton id="${id}" skinName="tabSkin" label="All" width="120" height="64"/>` : ''}
        <s:Group left="124">${inside}</s:Group>
      </s:Group>`,
    CampFilter: ({ id }) => `
      <t:Row gap="22" left="4"><t:Times from="1" to="6">
        <s:ToggleButton id="${id}{n}" skinName="campButtonSkin" icon="ywbg388_{n}_png" width="66" height="66"/>
      </t:Times></t:Row>`,
    QualityTabs: ({ id }) => `<t:Tabs id="${id}" from="6" names="Red,Gold,Green,Dark" wide="126"/>`,
  },
};
