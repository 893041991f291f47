import { Item } from '#wire/Item';
import { type FeatureContent, icon, idsOf, Page } from '#world/content/kit';
import { heroChances } from '../../hero/recruit/chances';
import { type Band, placeRewards } from '../../pvp/rankings/placeRewards';
import { lotteryRows } from '../draws/odds';
import { LOG_LINE_SKIN } from '../draws/templates';
import { titledBanner } from '../frame/pictures';

const [ELEMENTS, LIGHT_AND_DARK, GOD_KINGS] = [[1, 2, 3, 4], [5, 6], [8]];
const prices = {
  sk_cost_itemnum: 300,
  sk_multi_cost_itemnum: 2700,
  sk_replace_cost_itemtype: Item.luckyKey,
  sk_multi_replace_cost_num: 10,
};

const boxRows = (lottery: number) =>
  lotteryRows(
    lottery,
    Item.diamonds,
    [
      ...heroChances(lottery, GOD_KINGS, { 13: 0.06 }),
      ...heroChances(lottery, LIGHT_AND_DARK, { 7: 1.94 }),
      ...heroChances(lottery, ELEMENTS, { 7: 8, 5: 90 }),
    ],
    prices,
  );

const BANDS: readonly Band[] = [
  [
    1,
    [
      [Item.grandTalentBox, 1],
      [Item.diamonds, 1000],
    ],
  ],
  [
    3,
    [
      [Item.greaterTalentBox, 1],
      [Item.diamonds, 500],
    ],
  ],
  [
    10,
    [
      [Item.lesserTalentBox, 2],
      [Item.diamonds, 200],
    ],
  ],
  [1000, [[Item.lesserTalentBox, 1]]],
];
/** The window shows the rewards under the rank types of the running rankings, but they are paid under 109 and 112. */
const ranked = [107, 109, 110, 112].map((rankType) => placeRewards(rankType, idsOf('activity', 62).gift(1), BANDS));

/** An item that stands for a kind of hero in the list of prizes. */
const anyHero = (name: string, quality: number, icon: string, desc: string) => ({ name, quality, page: Page.none, icon, desc });

export const content: FeatureContent = {
  tables: [...boxRows(11), ...boxRows(12), ...ranked.map(({ table }) => table)],
  packages: ranked[0].packages,
  items: {
    [Item.twilightSSR]: anyHero('Twilight SSR', 6, 'eclipse', 'An SSR hero of light or darkness.'),
    [Item.ssrHero]: anyHero('SSR Hero', 5, 'crested-helmet', 'An SSR hero of the four elements.'),
    [Item.srHero]: anyHero('SR Hero', 4, 'visored-helm', 'An SR hero of the four elements.'),
  },
  pictures: () => ({
    ufbg025_052_png: icon('open-treasure-chest', 'gold'),
    yw074_11_jpg: titledBanner('rose', 'open-treasure-chest', 'Keep Opening', 'Every box counts.'),
  }),
  templates: {
    /** A slot of the result. Its anchor is in the middle, so that it can grow from there. */
    PoppingSlot: ({ n, x, y }) => `
      <s:Group id="g_mult${n}" x="${x}" y="${y}" width="110" height="110" anchorOffsetX="55" anchorOffsetY="55">
        <t:Slot id="mult${n}"/><t:Anchor id="eft${n}" x="55" y="55"/>
      </s:Group>`,
  },
  skins: { LuckyBoxLogtblSkin: LOG_LINE_SKIN, Act_LuckyBoxLogSkin: '<s:Skin><t:LogWindow/></s:Skin>' },
};
