import type { s_red_packege_item } from '#game/data/tables/s_red_packege';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, Page, shine, table } from '#world/content/kit';
import { OCCASIONS } from './occasions';
import { pictures } from './pictures';

export const OPENS_AT_LEVEL = 20;
const MORE_OPENINGS = 76;

export const content: FeatureContent = {
  tables: [
    table<s_red_packege_item>(
      's_red_packege',
      ['sk_type', 'sk_value'],
      OCCASIONS.map(({ cause, value, style, desc = '' }) => ({ sk_type: cause, sk_value: value, sk_style: style, sk_rp_desc: desc })),
    ),
  ],
  settings: { RED_PACKAGE_DAILY_NUM: 3 },
  privileges: { [MORE_OPENINGS]: [0, 0, 1, 1, 1, 2, 2, 2, 3] },
  functions: {
    [Func.redEnvelopes]: { name: 'Red Envelopes', desc: 'Share in the luck of others.', icon: 'envelope', level: OPENS_AT_LEVEL },
    [Func.redEnvelopeRewards]: { name: 'Lucky Envelopes', desc: 'Diamonds for recharging.', icon: 'envelope', level: OPENS_AT_LEVEL },
  },
  items: {
    [Item.envelopeKey]: {
      name: 'Envelope Key',
      quality: 4,
      page: Page.things,
      icon: 'key',
      desc: 'Opens one more red envelope, from VIP 2 on.',
      from: [Func.redEnvelopeRewards],
      to: Func.redEnvelopeRewards,
    },
  },
  pictures,
  effects: () => ({ ui_khb: { show: shine('#ffd23c') } }),
};
