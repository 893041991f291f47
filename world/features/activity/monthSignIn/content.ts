import type { s_month_sign_award_item } from '#game/data/tables/s_month_sign_award';
import type { s_month_sign_gift_item } from '#game/data/tables/s_month_sign_gift';
import { Item } from '#wire/Item';
import { type FeatureContent, type Goods, idsOf, rest, table } from '#world/content/kit';

const ids = idsOf('activity', 13);

/** The rows of this month apply to every month. */
export const ANY_MONTH = 0;

/** The rewards of the first week. Each further week adds them once more. */
const WEEK: Goods = [
  [Item.gold, 20_000],
  [Item.boundDiamonds, 30],
  [Item.heroExperience, 10_000],
  [Item.breakthroughStone, 20],
  [Item.touchTicket, 1],
  [Item.twoHoursOfGold, 1],
  [Item.recruitmentScroll, 1],
];

const days = Array.from({ length: 31 }, (_, i) => {
  const [itemType, amount] = WEEK[i % WEEK.length];
  return { day: i + 1, gift: ids.gift(i + 1), goods: [[itemType, amount * (1 + Math.floor(i / WEEK.length))]] as Goods };
});

const award = (signs: number, itemType: number, amount: number) => ({
  signs,
  gift: ids.gift(100 + signs),
  goods: [[itemType, amount]] as Goods,
});
const awards = [
  award(3, Item.boundDiamonds, 100),
  award(7, Item.recruitmentScroll, 3),
  award(14, Item.chestOfChoice, 1),
  award(21, Item.recruitmentScroll, 10),
  award(28, Item.heroChest, 2),
];

export const content: FeatureContent = {
  settings: { MONTH_RESIGN_RMB: 6 },
  tables: [
    table<s_month_sign_gift_item>(
      's_month_sign_gift',
      ['sk_month', 'sk_day'],
      days.map(({ day, gift }) => ({ sk_month: ANY_MONTH, sk_day: day, sk_package_id: gift })),
    ),
    table<s_month_sign_award_item>(
      's_month_sign_award',
      ['sk_month', 'sk_sign_count'],
      awards.map(({ signs, gift }) => ({ sk_month: ANY_MONTH, sk_sign_count: signs, sk_package_id: gift })),
    ),
  ],
  packages: Object.fromEntries([...days, ...awards].map(({ gift, goods }) => [gift, goods])),
  templates: {
    /** The page of a sign-in: the awards along a progress bar, and a cell for each day. */
    SignPage: (values, inside) => `
      <t:ActPage rule="1"${rest(values)}>
        <t:Pill id="txt_prg" sign="quill_ink" tone="gold" left="26" top="-74"/>
        <t:Panel dark="1" left="0" right="0" top="0" height="190">
          <s:Group horizontalCenter="0" width="696" top="0" bottom="0">
            <t:Bar id="prg_bar" dye="green" left="24" width="600" top="116" height="24"/>
            <t:Row gap="28" left="98" top="16">
              <t:Times to="4">
                <s:Group width="92" height="162">
                  <t:Slot id="award{n}" size="92"/>
                  <s:Image id="g_getFlag{n}" source="ywwd190_png" horizontalCenter="0" top="14" touchEnabled="false"/>
                  <t:Text id="awardCount{n}" tone="gold" size="24" horizontalCenter="0" bottom="0"/>
                </s:Group>
              </t:Times>
            </t:Row>
            <t:Text tone="mist" size="21" text="Days" left="26" bottom="14"/>
          </s:Group>
        </t:Panel>
        <t:Paper left="0" right="0" top="200" bottom="0"/>
        <t:Grid id="list" gap="0" left="14" right="14" top="214" bottom="14"/>
        ${inside}
      </t:ActPage>`,
  },
};
