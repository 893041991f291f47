import type { s_month_card_item } from '#game/data/tables/s_month_card';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, fill, type Goods, idsOf, table } from '#world/content/kit';

const ids = idsOf('activity', 11);

export type MonthCardRow = s_month_card_item & { sk_id: number };

const CARDS = [
  { sk_id: 1, price: 30, scrolls: 3, daily: 60 },
  { sk_id: 2, price: 98, scrolls: 10, daily: 200 },
];

export const content: FeatureContent = {
  functions: { [Func.monthCard]: { name: 'Month Cards', desc: 'Diamonds on each of thirty days.', icon: 'moon', level: 10, hidden: true } },
  tables: [
    table<MonthCardRow>(
      's_month_card',
      ['sk_id'],
      CARDS.map(({ sk_id, price }) => ({
        sk_id,
        sk_package_id: ids.gift(sk_id),
        sk_sign_package: ids.gift(10 + sk_id),
        sk_need_rmb: price,
      })),
    ),
  ],
  packages: Object.fromEntries(
    CARDS.flatMap(({ sk_id, price, scrolls, daily }): [number, Goods][] => [
      [
        ids.gift(sk_id),
        [
          [Item.boundDiamonds, 10 * price],
          [Item.recruitmentScroll, scrolls],
        ],
      ],
      [ids.gift(10 + sk_id), [[Item.boundDiamonds, daily]]],
    ]),
  ),
  templates: {
    /** Month card `n`, below a picture with the given `mood` and `sign`. */
    MonthCard: ({ n, mood, sign, title }) => `
      <t:Panel width="340" height="100%">
        <s:Group left="12" right="12" top="12" bottom="510" touchEnabled="false">
          <s:Image source="backdrop_${mood}_jpg" fillMode="cover" ${fill}/>
          <s:Image source="emblem_${mood}_${sign}_png" horizontalCenter="0" verticalCenter="20" width="150" height="150"/>
          <t:Text tone="title" size="30" text="${title}" horizontalCenter="0" top="8"/>
        </s:Group>
        <s:Group left="0" right="0" bottom="0" height="500" touchEnabled="false">
          <t:Pill id="day${n}" sign="hourglass" horizontalCenter="0" top="0"/>
          <t:Text tone="accent" size="22" text="Comes with the card" horizontalCenter="0" top="54"/>
          <t:Row gap="14" horizontalCenter="0" top="90">
            ${[0, 1].map((i) => `<s:Group width="100" height="100"><t:Slot id="item${n}${i}" size="100"/><s:Image id="g_sell${n}${i}" source="ywwd190_png" horizontalCenter="0" verticalCenter="0" touchEnabled="false"/></s:Group>`).join('')}
          </t:Row>
          <t:Text id="desc${n}" size="22" left="24" right="24" top="204" height="136" textAlign="center" verticalAlign="middle" lineSpacing="4"/>
          <s:Group id="g_bar${n}" left="30" right="30" bottom="116" height="34"><t:Bar id="ProBar${n}" textId="CurPrg${n}" dye="green" ${fill}/></s:Group>
          <s:Button id="btnGet${n}" skinName="Button_uf_redwSkin" width="230" height="70" horizontalCenter="0" bottom="28"/>
          <t:Dot id="flagGet${n}" right="46" bottom="78"/>
        </s:Group>
      </t:Panel>`,
  },
};
