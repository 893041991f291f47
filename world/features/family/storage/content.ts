import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, Page, table } from '#world/content/kit';

/** The items that are in the warehouse each day, and the price of one of them. */
export const STOCK = [
  { itemType: Item.recruitmentScroll, amount: 10, vouchers: 30, gold: 0 },
  { itemType: Item.twoHoursOfGold, amount: 20, vouchers: 10, gold: 0 },
  { itemType: Item.twoHoursOfLearning, amount: 20, vouchers: 10, gold: 0 },
  { itemType: Item.chestOfTheRoad, amount: 10, vouchers: 20, gold: 0 },
  { itemType: Item.smithsCrate, amount: 5, vouchers: 40, gold: 5000 },
  { itemType: Item.greaterSeal, amount: 2, vouchers: 80, gold: 20_000 },
];

export const content: FeatureContent = {
  items: {
    [Item.voucher]: {
      name: 'Voucher',
      quality: 3,
      page: Page.none,
      icon: 'ticket',
      desc: "Pays in your family's warehouse.",
      from: [Func.league],
    },
  },
  tables: [
    table(
      's_league_depot_price',
      ['sk_id'],
      STOCK.map(({ itemType, vouchers, gold }) => ({
        ...{ sk_id: itemType, sk_item_type1: Item.voucher, sk_item_num1: vouchers },
        ...{ sk_item_type2: gold && Item.gold, sk_item_num2: gold },
      })),
    ),
  ],
  templates: {
    /**
     * A page of goods below a banner. `empty` is the name of the part that is shown if there are none. What is inside is placed on the
     * page.
     */
    StorePage: ({ title, mood, sign, heading, text, empty, rule = '', close = 'btnClose' }, inside) => `
      <t:ModePage title="${title}" mood="${mood}" rule="${rule}" close="${close}">
        <t:Banner mood="${mood}" sign="${sign}" title="${heading}" text="${text}" left="24" right="24" top="0" height="200">
          <t:Button id="btnLog" small="1" label="Record" width="140" height="54" left="26" bottom="18"/>
        </t:Banner>
        <t:Panel left="24" right="24" top="210" bottom="134">
          <t:List id="list" left="12" right="12" top="14" bottom="14"/><t:Empty id="${empty}" sign="wooden_crate" text="The shelves are bare."/>
        </t:Panel>${inside}
      </t:ModePage>`,
  },
};
