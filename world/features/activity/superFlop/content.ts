import type { s_super_flop_award_item } from '#game/data/tables/s_super_flop_award';
import type { s_super_flop_lottery_item } from '#game/data/tables/s_super_flop_lottery';
import { GroupType, isGroupOfRound, TENTH } from '#game/ui/activity/superFlop/flopRounds';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { type FeatureContent, type Goods, hitBurst, icon, Sketch, table } from '#world/content/kit';
import { slowBurst } from '../draws/effects';
import { toolOfDraws } from '../draws/wheelArt';

const BY_MAP = 1;
const BY_VIP = 4;

/** The prizes of the other cards. The ids of their awards are 1, 2, 3… */
export const SMALL_AWARDS: Goods = [
  [Item.gold, 10000],
  [Item.breakthroughStone, 30],
  [Item.heroExperience, 3000],
  [Item.talentDust, 40],
  [Item.runeDust, 40],
  [Item.heroSoul, 20],
];

/**
 * The groups of prizes. The id of a group is also that of its award. Each tenth round needs nine ordinary ones before it, so the limits of
 * the ordinary groups are high enough for all rounds.
 */
const GROUPS = [
  { id: 101, prize: [Item.recruitmentScroll, 5], most: 60 },
  { id: 102, prize: [Item.greaterSeal, 1], most: 2 },
  { id: 103, prize: [Item.royalSummons, 1], most: 1, vip: 3 },
  { id: 1001, prize: [Item.heroChest, 1], most: 5 },
  { id: 1002, prize: [Item.grandTalentBox, 1], most: 1 },
  { id: 1003, prize: [Item.chestOfChoice, 1], most: 1, vip: 6 },
];

const mark = (colour: string, sign: string) =>
  new Sketch(110, 110)
    .box(3, 3, 104, 104, 14, { fill: '#141b3c', opacity: 0.45 })
    .box(3, 3, 104, 104, 14, { stroke: colour, line: 6 })
    .place(icon(sign, undefined, 60), 25, 25);

function cardBack(): Sketch {
  const card = new Sketch(126, 180);
  card.box(3, 3, 120, 174, 14, { fill: card.down('#d8483a', '#7d1a24'), stroke: '#ffd873', line: 5 });
  return card.box(13, 13, 100, 154, 8, { stroke: '#ffd873', line: 2, opacity: 0.6 }).place(icon('clover', undefined, 76), 25, 32);
}

export const content: FeatureContent = {
  items: { [Item.flopCoin]: toolOfDraws('Flop Coin', 'coinflip', 'Turns a card of the super flop.', LocalAct.superFlop) },
  tables: [
    table<s_super_flop_award_item>(
      's_super_flop_award',
      ['sk_id'],
      [...SMALL_AWARDS.map((prize, i) => ({ id: i + 1, prize })), ...GROUPS].map(({ id, prize }) => ({
        sk_id: id,
        sk_item_type: prize[0],
        sk_item_num: prize[1],
      })),
    ),
    table<s_super_flop_lottery_item>(
      's_super_flop_lottery',
      ['sk_id'],
      GROUPS.map(({ id, most, vip = 0 }) => ({
        sk_id: id,
        sk_type: isGroupOfRound(id, TENTH) ? GroupType.tenth : GroupType.ordinary,
        sk_award_id: id,
        sk_max_num: most,
        sk_svrday_begin: 1,
        sk_svrday_end: 9999,
        sk_unlock_type: vip ? BY_VIP : BY_MAP,
        sk_unlock_val: vip,
        sk_desc: vip ? `From VIP ${vip}` : '',
      })),
    ),
  ],
  counts: { 's_super_flop_lottery.sk_svrday_begin': { of: 'server day', to: 'sk_svrday_end', per: 'sk_type' } },
  settings: { SUPER_FLOP_COST_ITEM_NUM: 1, SUPER_FLOP_LOTTER_OPEN_BEGIN_DAY: 5, SUPER_FLOP_LOTTER_OPEN_END_DAY: 7 },
  pictures: () => ({ ywbg284_png: mark('#7dff6a', 'check-mark'), ywbg172_png: mark('#7c86bd', 'padlock'), flop_back_png: cardBack() }),
  effects: () => ({
    cjfp_1: { d_show: hitBurst('#ffe07a') },
    cjfp_2: { d_show: slowBurst('#ff9a3c') },
    cjfp_3: { d_show: slowBurst('#ffe07a') },
  }),
};
