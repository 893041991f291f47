/*
 * Supplies the wish lottery's prizes, cost, pictures, effects and markup. WISHES becomes the table
 * of prizes that a player can wish for, while CONSOLATIONS is left to the draws that miss, with
 * weights that add up to 100. The templates are shared pieces for the skins, and the pictures and
 * effects are functions, so they are made when they are asked for.
 */
import type { s_wish_lottery_award_item } from '#game/data/tables/s_wish_lottery_award';
import { Item } from '#wire/Item';
import { type FeatureContent, hitBurst, lettering, type MoodName, medal, Sketch, shine, table } from '#world/content/kit';
import { slowBurst } from '../draws/effects';
import type { Odds } from '../draws/odds';

/**
 * The groups match the two tabs of the chance window, normal and main prizes.
 */
const NORMAL = 0;
const MAIN = 1;
const SSR_OF_LIGHT = 105100;

/**
 * Each row holds a prize, its amount and its group. The sk_id is the position plus one, so a row
 * put in the middle renumbers those after it. The tests also tap wishes by position.
 */
const WISHES = [
  [SSR_OF_LIGHT, 1, MAIN],
  [Item.moonlitFox, 1, MAIN],
  [Item.royalSummons, 3, NORMAL],
  [Item.greaterTalentBox, 1, NORMAL],
  [Item.groveEgg, 1, NORMAL],
  [Item.greaterSeal, 5, NORMAL],
];

/** The prizes of draws that do not fulfil the wish. */
export const CONSOLATIONS: Odds = [
  [Item.wishingStar, 1, 8],
  [Item.recruitmentScroll, 1, 12],
  [Item.heroSoul, 30, 20],
  [Item.breakthroughStone, 40, 30],
  [Item.gold, 30000, 30],
];

/**
 * The medal is 88 wide and starts at 11, which centres it in 110. The words are centred by their
 * own width, so 80 wide words start at 15. They sit on the lower edge and are placed last, so they
 * cover the medal where the two meet.
 */
function namedMedal(mood: MoodName, sign: string, name: string): Sketch {
  const words = lettering(name, 'gold', 23);
  return new Sketch(110, 110).place(medal(mood, sign, 88), 11, 0).place(words, (110 - words.width) / 2, 110 - words.height);
}

/**
 * In WishResults, `from` arrives as text and is turned into a number before 4 is added: '5' gives
 * 9, where plain joining would give '54'. The {n} has no dollar sign, so it stays in the markup
 * for t:Times to fill. The rays are 180 wide and start at -35, which puts their centre at 55, the
 * middle of the slot.
 */
export const content: FeatureContent = {
  tables: [
    table<s_wish_lottery_award_item>(
      's_wish_lottery_award',
      ['sk_id'],
      WISHES.map(([sk_item_type, sk_item_num, sk_group], i) => ({ sk_id: i + 1, sk_item_type, sk_item_num, sk_group })),
    ),
  ],
  settings: { WISH_LOTTERY_COST_ITEM_TYPE: Item.wishingStar, WISH_LOTTERY_COST_ITEM_NUM: 1, WISH_LOTTERY_DAILY_FREE_NUM: 1 },
  pictures: () => ({ ywbg854_1_png: namedMedal('sea', 'cycle', 'Change'), ywbg854_2_png: namedMedal('dusk', 'scroll-unfurled', 'Wishes') }),
  // The outer keys name an effect, the inner ones its animations.
  effects: () => ({
    xyzz_1: { d_show: shine('#ffe070') },
    xyzz_3: { ani2: slowBurst('#fff2b0'), ani3: slowBurst('#ffe070') },
    pzs_1: { d_show: slowBurst('#ffb02e') },
    pzs_2: { d_show: slowBurst('#6cc8ff') },
    pzsx_1: { show: hitBurst('#ffb02e') },
    pzsx_2: { show: hitBurst('#6cc8ff') },
  }),
  templates: {
    /** The two buttons for a single draw. Only one of them is shown at a time. */
    WishOnce: () => `
      <t:Button id="btnLottery1" label="Draw 1" width="260" height="84"/>
      <t:Button id="btnLotteryfree" dye="gold" width="260" height="84"/>
      <t:Dot id="flag_lottery1" x="236" y="-4"/>`,
    /** Five results, numbered from `from` on. */
    WishResults: ({ from = '0', top }) => `
      <t:Row gap="10" horizontalCenter="0" top="${top}"><t:Times from="${from}" to="${Number(from) + 4}">
        <s:Group width="110" height="110">
          <s:Image id="back{n}" source="ui_rays_png" x="-35" y="-35" width="180" height="180"/>
          <t:Slot id="item{n}"/><t:Anchor id="item_ani{n}" x="55" y="55"/>
        </s:Group>
      </t:Times></t:Row>`,
  },
  skins: {
    ActWishLottery_ListSkin:
      '<s:Skin><t:ChanceWindow title="Wishes" tabs="Main prizes,Normal prizes" note="A main prize may come sooner. Its chance grows with the 50th and the 100th draw."/></s:Skin>',
    ActWishHelpSkin:
      '<s:Skin><t:ActPage mood="gold" sign="falling_star" title="Star Packs" text="More stars for your wish, with diamonds on top." time="1" list="list"/></s:Skin>',
  },
};
