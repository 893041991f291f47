import { VOUCHER } from '#game/ui/family/league/leagueRecords';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { type FeatureContent, Page, table } from '#world/content/kit';
import { Thing } from '#world/features/shop/goods/things';

/** The items that are in the warehouse each day, and the price of one of them. */
export const STOCK = [
  { itemType: Thing.scroll, amount: 10, vouchers: 30, gold: 0 },
  { itemType: Thing.goldOf2Hours, amount: 20, vouchers: 10, gold: 0 },
  { itemType: Thing.learningOf2Hours, amount: 20, vouchers: 10, gold: 0 },
  { itemType: Thing.roadChest, amount: 10, vouchers: 20, gold: 0 },
  { itemType: Thing.smithsCrate, amount: 5, vouchers: 40, gold: 5000 },
  { itemType: Thing.greaterSeal, amount: 2, vouchers: 80, gold: 20_000 },
];

export const content: FeatureContent = {
  items: {
    [VOUCHER]: {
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
        ...{ sk_id: itemType, sk_item_type1: VOUCHER, sk_item_num1: vouchers },
        ...{ sk_item_type2: gold && Attr.gold, sk_item_num2: gold },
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
