import type { s_skin_lottery_award_item } from '#game/data/tables/s_skin_lottery_award';
import { DAY_S } from '#platform/time/durations';
import { Item } from '#wire/Item';
import { type FeatureContent, Sketch, table } from '#world/content/kit';
import type { Odds } from '../draws/odds';

/**
 * The groups of prizes. Players choose from the first three, and the others fill the rest of a board. Together, the percentages of an item
 * in three groups are a multiple of 3, so that its chance is listed without a fraction.
 */
const GROUPS: readonly Odds[] = [
  [
    [Item.knightOfTheDawn, 1, 12],
    [Item.queenOfTheThaw, 1, 9],
    [Item.moonlitFox, 1, 6],
    [Item.skinVoucher, 20, 28],
    [Item.chestOfChoice, 1, 18],
    [Item.heroChest, 1, 27],
  ],
  [
    [Item.skinVoucher, 10, 26],
    [Item.grandTalentBox, 1, 9],
    [Item.emberEgg, 1, 18],
    [Item.frostEgg, 1, 18],
    [Item.stormEgg, 1, 15],
    [Item.royalSummons, 5, 14],
  ],
  [
    [Item.royalSummons, 3, 16],
    [Item.greaterTalentBox, 1, 15],
    [Item.prism, 3, 15],
    [Item.greaterSeal, 5, 18],
    [Item.aDayOfGold, 1, 15],
    [Item.diamonds, 300, 12],
  ],
  [
    [Item.silkThread, 30, 20],
    [Item.silkThread, 20, 30],
    [Item.recruitmentScroll, 3, 18],
    [Item.smithsCrate, 1, 12],
    [Item.breakthroughStone, 100, 20],
  ],
  [
    [Item.silkThread, 10, 40],
    [Item.breakthroughStone, 50, 25],
    [Item.smithsHammer, 5, 15],
    [Item.lesserSeal, 3, 12],
    [Item.gold, 80000, 8],
  ],
  [
    [Item.gold, 40000, 22],
    [Item.heroExperience, 10000, 24],
    [Item.spiritDust, 150, 18],
    [Item.talentDust, 150, 18],
    [Item.runeDust, 150, 18],
  ],
];

/** Saved boards name a prize by its place in this list, so new ones come last. */
const prizes = [
  ...GROUPS.flatMap((odds, group) =>
    odds.map(([sk_item_type, sk_item_num, percent]) => ({ sk_group_id: group + 1, sk_item_type, sk_item_num, sk_rate: 100 * percent })),
  ),
  // With this one there are enough to choose from for a player who owns all skins.
  { sk_group_id: 3, sk_item_type: Item.recruitmentScroll, sk_item_num: 10, sk_rate: 900 },
];
/** Prizes with the same item type are listed together, in the place of the first of them. */
const rows = prizes.map((prize, i) => ({
  ...prize,
  sk_id: i + 1,
  sk_sort: prizes.findIndex(({ sk_item_type }) => sk_item_type === prize.sk_item_type),
}));

function slot(top: string, bottom: string, rim: string): Sketch {
  const ground = new Sketch(140, 140);
  return ground.box(4, 4, 132, 132, 20, { fill: ground.down(top, bottom), stroke: rim, line: 5 });
}

export const content: FeatureContent = {
  tables: [table<s_skin_lottery_award_item>('s_skin_lottery_award', ['sk_id'], rows)],
  settings: {
    SKIN_LOTTERY_COST_ITEM_TYPE: Item.wardrobeTicket,
    SKIN_LOTTERY_COST_ITEM_NUM: 2,
    SKIN_LOTTERY_REFRESH_COST_EMONEY2: 200,
    SKIN_LOTTERY_RESET_CD: DAY_S,
    SKIN_LOTTERY_CHOICE_AWARD_MAX: 3,
  },
  pictures: () => ({ ywbg878_1_png: slot('#7486dc', '#3f4da4', '#c4d0ff'), ywbg878_2_png: slot('#ffd873', '#d9701e', '#fff2c0') }),
  templates: {
    /** The slots 1 to 16, four in a row. */
    SkinBoard: () =>
      Array.from({ length: 16 }, (_, i) => {
        const n = i + 1;
        return `
          <s:Group x="${148 * (i % 4)}" y="${148 * Math.floor(i / 4)}" width="140" height="140">
            <s:Image id="btnitem${n}" source="ywbg878_1_png" width="140" height="140" touchEnabled="true"/>
            <s:Group width="140" height="140" touchEnabled="false" touchChildren="false">
              <s:Image source="sign_hanger_png" x="38" y="38" width="64" height="64" alpha="0.45"/>
              <s:Image id="icon_item${n}" x="20" y="16" width="100" height="100"/>
              <t:Text id="num${n}" tone="light" size="24" right="16" bottom="12"/>
              <s:Group id="eft${n}" width="140" height="140"/>
              <s:Group id="pick${n}" width="140" height="140" visible="false">
                <s:Rect fillColor="0x0D1330" fillAlpha="0.6" ellipseWidth="40" ellipseHeight="40" x="4" y="4" width="132" height="132"/>
                <s:Image source="ui_check_on_png" x="42" y="36" width="56" height="56"/>
              </s:Group>
            </s:Group>
          </s:Group>`;
      }).join(''),
  },
  skins: {
    Act_SkinLotteryAwardSkin:
      '<s:Skin><t:ChanceWindow tabs="To choose,The others" note="Chances for the first place. Each prize is there only once, and no skin that you own."/></s:Skin>',
  },
};
