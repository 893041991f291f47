import { MORE_VOWS } from '#game/ui/rune/vows/vowRules';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { type FeatureContent, hitBurst, Page, shine } from '#world/content/kit';

export const content: FeatureContent = {
  settings: { TALENT_VOW_CONSUME: 1, TALENT_VOW_BASE: 10, TALENT_VOW_DAILY_COUNT: 5 },
  privileges: { [MORE_VOWS]: (vip) => Math.floor(vip / 2) },
  items: {
    [Item.wishingCoin]: {
      name: 'Wishing Coin',
      quality: 4,
      page: Page.things,
      icon: 'two-coins',
      desc: 'Pays for one vow at the shrine.',
      to: Func.talentVows,
      from: [Func.talentShop],
    },
  },
  functions: { [Func.talentVows]: { name: 'Shrine', desc: 'Wish for a talent.', icon: 'sparkles', level: 25 } },
  effects: () => ({
    ui_xyc02: { shine: shine('#ffb8e8') },
    ui_xyc03: { show: hitBurst('#ffe6f6') },
    xuyuanbi: { ani: hitBurst('#ffd24a') },
    ui_xyc04: { show: hitBurst('#8ad8ff') },
    ui_xyc05: { d_show: hitBurst('#ff7ae0') },
    ui_xyc07: { show: hitBurst('#fff6cf') },
  }),
};
