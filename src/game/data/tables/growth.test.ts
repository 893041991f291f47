import { expect, it, vi } from 'vitest';
import { ZxGodAreaMgr } from '#game/ui/hero/saints/ZxGodAreaMgr';
import { fillTable } from '../reader/testing/fillTable';
import { s_card_gay } from './s_card_gay';
import { s_card_talent } from './s_card_talent';
import { s_card_talent_lev } from './s_card_talent_lev';
import { s_card_talent_quality } from './s_card_talent_quality';
import { s_crystal_lev } from './s_crystal_lev';
import { s_effect } from './s_effect';
import { s_eudemon_attr_qua } from './s_eudemon_attr_qua';
import { s_kata_card } from './s_kata_card';
import { s_kata_card_relation } from './s_kata_card_relation';
import { s_saint_rank } from './s_saint_rank';
import { s_saint_skin } from './s_saint_skin';
import { s_saint_skin_star } from './s_saint_skin_star';
import { s_saint_skin_theme } from './s_saint_skin_theme';
import { s_soul } from './s_soul';
import { s_talent_fetter_attr } from './s_talent_fetter_attr';
import { s_totem_rank } from './s_totem_rank';
import { s_treasure_gay } from './s_treasure_gay';

it('finds the best talent of each group', () => {
  const talent = (sk_id: number, sk_talent_group: number, sk_quality: number, sk_type: number) => ({
    sk_id,
    sk_talent_group,
    sk_quality,
    sk_type,
  });
  fillTable(s_card_talent.Ins, [talent(40001, 1, 3, 2), talent(40002, 1, 5, 2), talent(40003, 1, 5, 2), talent(40004, 2, 1, 4)]);
  const table = s_card_talent.Ins;
  const ids = (pos: number) => Object.values(table.QueryMaxByType(pos)).map((row) => row.sk_id);
  expect([ids(0), ids(2), table.QueryUp(1, 3).length, table.QueryChip(440004)?.sk_id]).toEqual([[40002, 40004], [40002], 2, 40004]);
});

it('counts the experience in a talent', () => {
  const exps = [
    [10, 20, 0],
    [30, 40, 0],
  ];
  fillTable(
    s_card_talent_lev.Ins,
    exps.flatMap((levels, sk_star) =>
      levels.map((sk_need_exp, sk_lev) => ({ sk_id: sk_star * 10 + sk_lev + 1, sk_quality: 4, sk_star, sk_lev, sk_need_exp })),
    ),
  );
  const table = s_card_talent_lev.Ins;
  expect([table.QueryTalent2Exp(4, 0, 0, 0), table.QueryTalent2Exp(4, 0, 1, 5), table.QueryTalent2Exp(4, 1, 1, 5)]).toEqual([0, 15, 65]);
  expect([table.QueryMaxExpByStar(4, 1), table.QueryByLev(4, 2)?.sk_star, table.QueryMaxByStar(4, 1)?.sk_lev]).toEqual([40, 0, 2]);
});

it('asks for other talents only where a column does', () => {
  const row = { sk_id: 1, sk_type_id: 40001, sk_quality: 4, sk_cost_type1: 0 };
  fillTable(s_card_talent_quality.Ins, [
    { ...row, sk_cost_type2: 0 },
    { ...row, sk_id: 2, sk_quality: 5, sk_cost_type2: 3, sk_cost_num2: 2 },
  ]);
  const rows = [4, 5].map((quality) => s_card_talent_quality.Ins.QueryItem(40001, quality));
  expect(rows.map((each) => [each?.qua, each?.IsCanUp, each?.GetCostNum(2)])).toEqual([
    [6, false, 0],
    [7, true, 2],
  ]);
});

it('leaves out the low qualities of a set of talents', () => {
  fillTable(s_effect.Ins, [{ sk_id: 1, sk_name: 'Health' }]);
  const level = (sk_id: number, sk_min_quality: number) => ({
    sk_id,
    sk_type: 9,
    sk_min_quality,
    sk_min_star: 2,
    sk_attr_type2: 1,
    sk_attr_val2: 5,
  });
  fillTable(s_talent_fetter_attr.Ins, [level(1, 5), level(2, 3), level(3, 4)]);
  const table = s_talent_fetter_attr.Ins;
  expect([table.QueryQua(9), table.QueryByQua(9, 3), table.QueryByQua(9, 5)?.[2].GetAttrDesc]).toEqual([[4, 5], undefined, 'Health+5']);
});

it('raises saints by their theme', () => {
  fillTable(s_saint_skin.Ins, [{ sk_id: 7, sk_theme_type: 2, sk_active_attr_type1: 1, sk_active_attr_val1: 1000 }]);
  fillTable(s_saint_skin_star.Ins, [{ sk_id: 1, sk_skin_type: 7, sk_star: 1, sk_attr_type1: 1, sk_attr_val1: 200 }]);
  fillTable(
    s_saint_skin_theme.Ins,
    [1, 3, 5].map((sk_need_skin_star, i) => ({ sk_id: i, sk_type: 2, sk_rank: i + 1, sk_need_skin_star, sk_attr_add: 500 })),
    'sk_id',
  );
  const values = () => [s_saint_skin.Ins.Query(7)?.ActAttr[0].val, s_saint_skin_star.Ins.QueryItem(7, 1)?.ActAttr[0].val];
  vi.spyOn(ZxGodAreaMgr.Ins, 'MasterLev').mockReturnValue(1);
  const isWhole = vi.spyOn(ZxGodAreaMgr.Ins, 'IsAllActMaster').mockReturnValue(true);
  expect([values(), values()]).toEqual([
    [1050, 210],
    [1050, 210],
  ]);
  isWhole.mockReturnValue(false);
  expect(values()).toEqual([1000, 200]);
  expect([0, 4, 9].map((star) => s_saint_skin_theme.Ins.QueryLevByStar(2, star))).toEqual([0, 2, 3]);
});

it('counts the ranks to the next bonus', () => {
  fillTable(
    s_saint_rank.Ins,
    [0, 100, 100, 100, 200].map((sk_wear_attr_add, i) => ({ sk_ID: i + 1, sk_wear_attr_add })),
  );
  expect([0, 1, 2, 5].map((rank) => s_saint_rank.Ins.QueryNeedAddRank(rank))).toEqual([2, 1, 3, 0]);
});

it('knows the stars of souls', () => {
  const soul = (sk_id: number, sk_type: number, sk_star: number, sk_camp: number) => ({
    sk_id,
    sk_type,
    sk_star,
    sk_camp,
    sk_attr_val2: 5,
  });
  fillTable(s_soul.Ins, [soul(3, 1, 2, 2), soul(1, 1, 1, 2), soul(2, 5, 1, 1)]);
  const table = s_soul.Ins;
  expect([table.QueryNextItem(1, 0), table.QueryNextItem(1, 2)]).toEqual([table.QueryItem(1), undefined]);
  expect([2, 4].map((which) => table.GetAttrVal(1, 1, which))).toEqual([5, 0]);
  expect(Object.entries(table.QueryCampObj()).map(([camp, rows]) => [camp, rows.length])).toEqual([
    ['1', 1],
    ['2', 2],
  ]);
  expect(Object.keys(table.QueryAllBaseItem())).toEqual(['1', '2']);
});

it('gives totems skills for heroes and for gods', () => {
  fillTable(
    s_totem_rank.Ins,
    [0, 1, 3, 5].map((sk_skill_effect_type, i) => ({ sk_id: i, sk_camp_type: 1, sk_rank_lev: i + 1, sk_skill: 9, sk_skill_effect_type })),
    'sk_id',
  );
  const ranks = (forGods: boolean) => s_totem_rank.Ins.QuerySkill(1, forGods).map((row) => row.sk_rank_lev);
  expect([ranks(false), ranks(true), s_totem_rank.Ins.QueryByRank(1, 1)?.GetNeedCost(0)]).toEqual([[1, 2], [1, 3], undefined]);
});

it('reads what heroes and treasures do for each other', () => {
  fillTable(s_card_gay.Ins, [{ sk_id: 1, sk_card_type1: 5, sk_card_type2: 0, sk_card_type3: 6, sk_attr_type1: 1, sk_attr_val1: 2 }]);
  expect(s_card_gay.Ins.Query(1)).toMatchObject({ sk_arrCard: [5], sk_arrEft: [{ eType: 1, val: 2 }] });

  const refined = (sk_refine_lev: number, ...bonds: number[]) => ({
    sk_id: sk_refine_lev,
    sk_item_type_id: 8,
    sk_refine_lev,
    sk_gay_id1: bonds[0],
    sk_gay_id2: bonds[1],
    sk_gay_id3: bonds[2],
  });
  fillTable(s_treasure_gay.Ins, [refined(1, 5), refined(2, 5, 6), refined(3, 5, 6, 7)]);
  expect([1, 2, 3, 4].map((level) => s_treasure_gay.Ins.QuertGayID(8, level))).toEqual([5, 6, 7, 0]);
});

it('knows how far crystals can go', () => {
  const level = (sk_id: number, sk_need_star: number, sk_need_num: number) => ({ sk_id, sk_need_star, sk_need_num, sk_item_type1: 5 });
  fillTable(s_crystal_lev.Ins, [level(3, 9, 2), level(1, 9, 1), level(2, 9, 2)]);
  expect([s_crystal_lev.Ins.MinLev, s_crystal_lev.Ins.MaxData, s_crystal_lev.Ins.Query(1)?.Cost]).toEqual([1, { 9: { 1: 1, 2: 3 } }, []]);
});

it('takes kata cards apart by their ids', () => {
  fillTable(s_kata_card.Ins, [{ sk_id: 10523, sk_tag2: 4 }]);
  expect(s_kata_card.Ins.Query2(105, 2, 3)).toMatchObject({ sk_type: 105, sk_qua: 2, sk_star: 3, arrTag: [0, 4, 0, 0] });
  const relation = (sk_relation_num: number) => ({ sk_relation_type: 4, sk_relation_num, sk_relation_icon: `icon${sk_relation_num}` });
  fillTable(s_kata_card_relation.Ins, [relation(3), relation(1)], 'sk_relation_type', 'sk_relation_num');
  expect([s_kata_card_relation.Ins.QueryIcon(4), s_kata_card_relation.Ins.QueryIcon(5)]).toEqual(['icon3', '']);
});

it('judges the attributes of eudemons by bands', () => {
  const band = (sk_min_val: number, sk_max_val: number, sk_weight: number) => ({
    sk_id: sk_weight,
    sk_eudemon_id: 800001,
    sk_attr_type: 1,
    sk_min_val,
    sk_max_val,
    sk_weight,
  });
  fillTable(s_eudemon_attr_qua.Ins, [band(30, 50, 7), band(10, 90, 8), band(20, 70, 9)]);
  const table = s_eudemon_attr_qua.Ins;
  expect([40, 50, 80, 99].map((value) => table.QueryWeight(800001, 1, value))).toEqual([7, 7, 8, 9]);
  expect([table.QueryMinVal(800001, 1), table.QueryMaxVal(800001, 1), table.QueryWeight(1, 1, 5)]).toEqual([10, 90, 1]);
});
