import type { s_eudemon_exchange_item } from '#game/data/tables/s_eudemon_exchange';
import { Item } from '#wire/Item';
import { type FeatureContent, type Goods, idsOf, table } from '#world/content/kit';
import { WORD_CARDS } from '../draws/things';

export type ExchangeRow = s_eudemon_exchange_item & { sk_id: number };

const ids = idsOf('activity', 67);
const STRENGTH = 1;

const NOTHING_ASKED = { sk_attr_type: 0, sk_attr_weight: 0, sk_total_weight: 0, sk_power_lev: 0, sk_passive_lev: 0, sk_active_lev: 0 };

const stressed = (words: string) => `<font color="#b5540c">${words}</font>`;

const OFFERS: readonly (Partial<ExchangeRow> & { gift: Goods })[] = [
  {
    sk_desc: `Any attribute of ${stressed('grade B')} or better`,
    sk_attr_weight: 3,
    gift: [
      [Item.spiritDust, 300],
      [WORD_CARDS[0], 2],
    ],
  },
  {
    sk_desc: `Strength of ${stressed('grade A')} or better`,
    sk_attr_type: STRENGTH,
    sk_attr_weight: 4,
    gift: [
      [Item.spiritDust, 500],
      [WORD_CARDS[1], 2],
      [Item.gold, 50000],
    ],
  },
  {
    sk_desc: `Overall ${stressed('grade A')} or better, with a passive skill of ${stressed('level 1')}`,
    sk_total_weight: 4,
    sk_passive_lev: 1,
    gift: [
      [Item.emberEgg, 1],
      [Item.spiritDust, 800],
      [WORD_CARDS[2], 2],
      [Item.diamonds, 100],
    ],
  },
];

export const content: FeatureContent = {
  tables: [
    table<ExchangeRow>(
      's_eudemon_exchange',
      ['sk_id'],
      OFFERS.map(({ gift: _, ...row }, i) => ({ ...NOTHING_ASKED, ...row, sk_id: i + 1, sk_gift: ids.gift(i + 1) })),
    ),
  ],
  packages: Object.fromEntries(OFFERS.map(({ gift }, i) => [ids.gift(i + 1), gift])),
};
