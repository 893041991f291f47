import { expect, it } from 'vitest';
import { fillTable } from '../reader/testing/fillTable';
import { s_config } from './s_config';
import { s_rune_absorb } from './s_rune_absorb';
import { s_rune_attr } from './s_rune_attr';
import { s_rune_attr_group } from './s_rune_attr_group';
import { s_rune_gay_attr } from './s_rune_gay_attr';
import { s_rune_merge } from './s_rune_merge';
import { s_rune_rand } from './s_rune_rand';
import { s_wicked_equip } from './s_wicked_equip';
import { s_wicked_equip_recipe } from './s_wicked_equip_recipe';
import { s_wicked_equip_recipe_gift } from './s_wicked_equip_recipe_gift';
import { s_wicked_equip_suit } from './s_wicked_equip_suit';

it('adds the bonds of runes up to a level', () => {
  const level = (sk_lev: number, sk_attr_type1: number, sk_attr_val1: number, sk_attr_type2 = 0, sk_attr_val2 = 0) => ({
    sk_id: sk_lev,
    sk_group: 4,
    sk_lev,
    sk_attr_type1,
    sk_attr_val1,
    sk_attr_type2,
    sk_attr_val2,
  });
  fillTable(s_rune_gay_attr.Ins, [level(2, 7, 10), level(5, 3, 1, 7, 5), level(9, 3, 100)]);
  const bonds = s_rune_gay_attr.Ins;
  expect([1, 7, 9].map((lev) => [bonds.QueryItemFloor(lev, 4)?.sk_lev, bonds.QueryNextItem(lev, 4)?.sk_lev])).toEqual([
    [undefined, 2],
    [5, 9],
    [9, undefined],
  ]);
  expect(bonds.QueryAddAttr(5, 4)).toEqual({ types: [7, 3], vals: [15, 1] });
  expect([bonds.GetLowLev(), bonds.QueryNextItem(1, 8)]).toEqual([2, undefined]);
});

it('gives back a share of what a rune took', () => {
  fillTable(s_config.Ins, [{ sk_id: 'RUNE_RESET_BACK', sk_val: 8000 }]);
  fillTable(s_rune_absorb.Ins, [{ sk_id: 1, sk_quality: 3, sk_lev: 2, sk_cost_num1: 15, sk_cost_num2: 0 }]);
  const row = s_rune_absorb.Ins.QueryItem(3, 2);
  expect([row?.restBack, row?.restBack2]).toEqual([12, 0]);
});

it('finds the merge that never fails', () => {
  const merge = (sk_id: number, sk_quality: number, sk_num: number, sk_suc_rate: number) => ({ sk_id, sk_quality, sk_num, sk_suc_rate });
  fillTable(s_rune_merge.Ins, [merge(1, 1, 2, 3000), merge(2, 1, 5, 10000), merge(3, 2, 2, 3000)]);
  expect([1, 2].map((quality) => s_rune_merge.Ins.QuerySucByQua(quality)?.sk_num)).toEqual([5, undefined]);
  expect(Object.keys(s_rune_merge.Ins.QueryQua(1) ?? {})).toEqual(['2', '5']);
});

it('says what a new rune can have', () => {
  fillTable(s_rune_attr_group.Ins, [
    { sk_key: 1, sk_group: 8, sk_id: 71 },
    { sk_key: 2, sk_group: 8, sk_id: 72 },
    { sk_key: 3, sk_group: 9, sk_id: 73 },
  ]);
  fillTable(s_rune_attr.Ins, [
    { sk_key: 1, sk_group: 71, sk_lev: 0, sk_attr_type: 1, sk_attr_val: 10 },
    { sk_key: 2, sk_group: 71, sk_lev: 1, sk_attr_type: 1, sk_attr_val: 20 },
    { sk_key: 3, sk_group: 72, sk_lev: 0, sk_attr_type: 2, sk_attr_val: 30 },
  ]);
  fillTable(s_rune_rand.Ins, [
    { sk_id: 1, sk_item_type: 30001, sk_attr_group1: 9, sk_attr_group2: 8, sk_skill_group1: 0, sk_skill_group2: 5 },
    { sk_id: 2, sk_item_type: 30002, sk_attr_group1: 9 },
  ]);
  const rune = s_rune_rand.Ins.QueryByType(30001);
  expect([rune?.arrSkillGroup, rune?.attrInfo]).toEqual([
    [5],
    {
      bRan: true,
      total: 2,
      arrAttr: [
        { eType: 1, val: 10 },
        { eType: 2, val: 30 },
      ],
    },
  ]);
  expect(s_rune_rand.Ins.QueryByType(30002)?.attrInfo).toEqual({ bRan: false, arrAttr: [], total: 0 });
});

it('reads the recipes of wicked equipment', () => {
  fillTable(s_wicked_equip_recipe.Ins, [{ sk_id: 1234567, sk_icon: 'sword', sk_cost_item1: 5, sk_cost_num1: 2 }]);
  expect(s_wicked_equip_recipe.Ins.Query(1234567)).toMatchObject({
    lev: 345,
    profession: 6,
    equip_pos: 7,
    sk_icon: 'sword_png',
    arrCost: [{ itemType: 5, itemNum: 2 }],
  });

  fillTable(
    s_wicked_equip_recipe_gift.Ins,
    [0, 10, 20].map((sk_val, i) => ({ sk_id: i + 5, sk_recipe_id: 3, sk_val, sk_bgidx: i + 1 })),
  );
  const gifts = s_wicked_equip_recipe_gift.Ins;
  expect([-1, 5, 15, 99].map((progress) => gifts.QueryBg(3, progress))).toEqual([0, 1, 2, 3].map((n) => `ywbg972_${n}_png`));
  expect([gifts.QueryBg(4, 5), gifts.Query(3)?.map((gift) => gift.step)]).toEqual(['ywbg972_0_png', [1, 2, 3]]);
});

it('copies wicked equipment to the ids that follow it', () => {
  fillTable(s_wicked_equip.Ins, [
    { sk_id: 5000, sk_lev: 10, sk_type1: 0, sk_val1: 9, sk_type2: 2, sk_val2: 7 },
    { sk_id: 5002, sk_lev: 20 },
  ]);
  const equip = [5001, 5002, 5003, 5006].map((id) => s_wicked_equip.Ins.Query(id));
  expect(equip.map((row) => [row?.sk_id, row?.sk_lev])).toEqual([
    [5001, 10],
    [5002, 20],
    [5003, 20],
    [undefined, undefined],
  ]);
  expect(equip[0]?.initAttr).toEqual([{ eType: 2, val: 7 }]);
});

it('filters suits by what is asked for', () => {
  const suit = (sk_id: number, sk_suit_type: number, sk_num: number) => ({ sk_id, sk_suit_type, sk_num, sk_lev: 1, sk_profession: 1 });
  fillTable(s_wicked_equip_suit.Ins, [suit(1, 8, 2), suit(2, 8, 4), suit(3, 9, 2)]);
  const found = s_wicked_equip_suit.Ins.Query(0, 0, 2, 0);
  expect(Object.entries(found).map(([type, rows]) => [type, rows.map((row) => row.sk_id)])).toEqual([
    ['8', [1]],
    ['9', [3]],
  ]);
});
