import { expect, it, test } from 'vitest';
import { Attr } from '#wire/Attr';
import { ZXComAttrMgr } from '../../model/ZXComAttrMgr';
import { fillTable } from '../reader/testing/fillTable';
import { s_card, s_card_item } from './s_card';
import { s_card_lev } from './s_card_lev';
import { s_card_skill } from './s_card_skill';
import { s_card_skin } from './s_card_skin';
import { s_card_star } from './s_card_star';
import { s_sacrifice_price } from './s_sacrifice_price';
import { s_special_card_skin } from './s_special_card_skin';
import { s_team } from './s_team';

const hero = (sk_camp: number, sk_sub_camp = 0) => Object.assign(new s_card_item(), { sk_camp, sk_sub_camp });

test.each([
  ['linked camps', hero(5).CheckCamp(6), true],
  ['linked camps apart', hero(5).CheckCamp(6, false), false],
  ['all camps', hero(3).CheckCamp(0), true],
  ['no limit', hero(3).CheckLimit(), true],
  ['nobody', hero(3).CheckLimit([]), false],
  ['a god king of the camp', hero(8, 3).CheckLimit([3]), true],
  ['another camp', hero(4, 3).CheckLimit([3]), false],
])('camps: %s', (_what, fits, expected) => expect(fits).toBe(expected));

it('knows a hero by its pieces and stars', () => {
  fillTable(s_card.Ins, [
    { sk_id: 100110, sk_name: 'Frost', sk_star: 5, sk_camp: 8, sk_sub_camp: 2, sk_handbook_id: 7, sk_attr_type1: 1, sk_attr_val1: 9 },
  ]);
  expect(s_card.Ins.QueryChip(2100110)).toBe(s_card.Ins.QueryHandbook(7));
  expect([s_card.GetRealType(10011015), s_card.GetRealType(101000)]).toEqual([100110, 101000]);
  expect(s_card.GetCampIcon(s_card.Ins.Query(100110))).toBe('ywbg091_8_2_png');

  const copy = s_card.getTmpCardInfo(100110);
  if (copy) copy.sk_star = 9;
  expect([copy?.arrEft, copy?.sk_name, s_card.Ins.Query(100110)?.sk_star]).toEqual([[{ eType: 1, val: 9 }], 'Frost', 5]);
});

it('ends the levels of a star at the first that wants more', () => {
  fillTable(
    s_card_lev.Ins,
    [1, 1, 2, 4, 3].map((sk_need_star, i) => ({ sk_id: i + 1, sk_need_star, sk_rank: Math.ceil((i + 1) / 2) })),
  );
  expect([
    s_card_lev.Ins.QueryMaxLev(3),
    s_card_lev.Ins.QueryRank(0),
    s_card_lev.Ins.QueryRank(5),
    s_card_lev.Ins.QueryLevByRank(2),
  ]).toEqual([3, 1, 3, 3]);
});

it('finds the rank that brings each skill', () => {
  const ranks = [
    [11, 0, 13, 0],
    [11, 0, 13, 0],
    [21, 22, 23, 24],
  ];
  fillTable(
    s_card_skill.Ins,
    ranks.map(([sk_skill1, sk_skill2, sk_skill3, sk_skill4], i) => ({
      sk_id: 100110,
      sk_rank: i + 1,
      sk_skill1,
      sk_skill2,
      sk_skill3,
      sk_skill4,
    })),
    'sk_id',
    'sk_rank',
  );
  expect(s_card_skill.Ins.QueryAllSkill(100110).map(({ pos, skill, rank }) => [pos, skill, rank])).toEqual([
    [0, 11, 1],
    [2, 13, 1],
    [1, 22, 3],
    [3, 24, 3],
  ]);
  expect(s_card_skill.Ins.QueryAllSkill(1)).toEqual([]);
});

it('knows the stars of a hero and what they cost', () => {
  const star = (sk_star: number) => ({
    sk_card_type: 100110,
    sk_star,
    sk_need_card_type2: 1,
    sk_need_card_num2: 3,
    sk_need_card_star2: 5,
    sk_cost_item2: 104,
    sk_cost_num2: 8,
  });
  fillTable(s_card_star.Ins, [star(0), star(3), star(1), star(9)], 'sk_card_type', 'sk_star');
  expect([s_card_star.Ins.QueryMinStar(100110), s_card_star.Ins.QueryMaxStar(100110), s_card_star.Ins.QueryMaxStar(1)]).toEqual([3, 9, 0]);
  const row = s_card_star.Ins.QueryNext(100110, 8);
  expect([0, 1, 2, 5].map((slot) => row?.GetNeedCost(slot))).toEqual([
    { type: 100110, num: 1, star: 9 },
    { type: 0, num: 0, star: 0 },
    { type: 1, num: 3, star: 5 },
    { type: 104, num: 8, star: 0 },
  ]);
});

it('says who can wear a skin', () => {
  fillTable(s_special_card_skin.Ins, [{ sk_id: 1, sk_skin_type: 18001, sk_card_type: 5 }]);
  expect(
    [
      [18001, 5],
      [18001, 6],
      [18002, 6],
    ].map(([skin, card]) => s_special_card_skin.Ins.CheckCanPutOn(skin, card)),
  ).toEqual([true, false, true]);
  fillTable(
    s_card_skin.Ins,
    [
      { sk_id: 18002, sk_card_type: 5 },
      { sk_id: 18001, sk_card_type: 5 },
      { sk_id: 18002, sk_card_type: 5 },
    ],
    'sk_id',
  );
  expect(s_card_skin.Ins.QueryCard(5)).toEqual([18002, 18001]);
});

test.each([
  ['within the level', 10, 60, { lev: 1, exp: 70 }],
  ['exactly full', 40, 60, { lev: 1, exp: 100 }],
  ['over two levels', 100, 250, { lev: 3, exp: 50 }],
  ['past the last', 100, 9999, { lev: 0, exp: 0 }],
])('experience %s', (_what, held, gain, reached) => {
  fillTable(
    s_team.Ins,
    [100, 200, 100].map((sk_exp, i) => ({ sk_lev: i + 1, sk_exp, sk_pos_num: 3, sk_eudemon_num: i })),
  );
  const player = ZXComAttrMgr.Ins.QueryDataSet(1);
  player.set(Attr.teamLevel, 1);
  player.set(Attr.teamExp, held);
  expect(s_team.Ins.GetExpToLevObj(gain)).toEqual(reached);
  expect([s_team.Ins.MAX_LEV, s_team.Ins.QueryPosOpenLev(3), s_team.Ins.QueryEudemonOpenLev(9)]).toEqual([3, 1, 1]);
});

it('prices repeated purchases', () => {
  fillTable(
    s_sacrifice_price.Ins,
    [0, 0, 10, 20].map((sk_emoney_price, i) => ({ sk_type: 4, sk_count: i + 1, sk_emoney_price })),
    'sk_type',
    'sk_count',
  );
  const table = s_sacrifice_price.Ins;
  expect([
    table.QueryPrice(4, 2),
    table.QueryPrice(4, 10),
    table.QueryPrice(4, 10, false),
    table.QueryFreeCount(4),
    table.QueryMaxCount(5),
  ]).toEqual([10, 20, 0, 2, 0]);
});
