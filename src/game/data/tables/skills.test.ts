import { expect, it, test } from 'vitest';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { fillTable } from '../reader/testing/fillTable';
import { buff_special_type } from './buff_special_type';
import { s_colla } from './s_colla';
import { Effect2CardAttr, GetEffectStr, GetEffectVal, s_effect } from './s_effect';
import { s_rune_skill_group } from './s_rune_skill_group';
import { s_rune_skillshow } from './s_rune_skillshow';
import { GetFullSkillLevDesc, SetSkillTarget, s_skill, s_skill_item } from './s_skill';
import { s_skill_desc } from './s_skill_desc';

const effects = [
  { sk_id: 2, sk_name: 'Attack', sk_israte: 0 },
  { sk_id: 4, sk_name: 'Luck', sk_israte: 1 },
];

test.each([
  ['an amount', () => GetEffectVal(2, 1500), '+1500'],
  ['a rate', () => GetEffectVal(4, 1250), '+12.5%'],
  ['a rate, cut', () => GetEffectVal(4, 1259, ':', 1), ':12.5%'],
  ['nothing', () => GetEffectStr(2, 0), ''],
  ['nothing, shown', () => GetEffectVal(2, 0, ':', -1, false, true), ':0'],
  ['with its name', () => GetEffectStr(2, 5), 'Attack+5'],
])('effect: %s', (_what, text, expected) => {
  fillTable(s_effect.Ins, effects);
  expect(text()).toBe(expected);
});

it('knows the attribute of an effect', () => {
  expect([0, 1, 26, 27, 36, 37].map(Effect2CardAttr)).toEqual([0, 4, 29, 50, 59, 0]);
});

it('tells skills by type and by id', () => {
  fillTable(s_skill.Ins, [
    { sk_id: 1001003, sk_type: 5 },
    { sk_id: 1009001, sk_type: 3 },
  ]);
  expect([s_skill.Ins.IsActSkill(1001003), s_skill.Ins.IsActSkill(1009001), s_skill.Ins.IsActSkill(7)]).toEqual([true, false, false]);
  expect([s_skill.IsEudemonSkill(880001), s_skill.IsEudemonSkill(880001001), s_skill.IsTotemSkill(600001002)]).toEqual([true, false, true]);
});

it('puts the texts of the levels into one description', () => {
  const level = (n: number, texts: object) => ({
    sk_id: 1000001000 + n,
    sk_desc: '{0} and {1}',
    sk_lev_desc1: '',
    sk_lev_desc2: '',
    ...texts,
  });
  fillTable(s_skill_desc.Ins, [
    level(1, { sk_lev_desc1: 'a1', sk_lev_desc2: 'b1' }),
    level(3, { sk_lev_desc1: 'a3' }),
    level(4, { sk_lev_desc2: 'b4' }),
  ]);
  expect(GetFullSkillLevDesc(1000001003)).toBe('a3 and b1');
  expect([GetFullSkillLevDesc(1001003, 'own'), GetFullSkillLevDesc(1000002001, 'own')]).toEqual(['own', '']);
  expect(Object.assign(new s_skill_item(), { sk_id: 1000001001 }).sk_real_desc).toBe('a1 and b1');
});

it('marks whom a skill strikes', () => {
  const panel = new Component();
  const cells = [1, 2, 3, 4, 5, 6, 7, 8, 9].map((n) => `other${n}`);
  for (const name of ['g_other', 'g_my', ...cells]) panel.parts[name] = new Group();
  const shown = () => Object.keys(panel.parts).filter((name) => (panel.parts[name] as Group).visible);

  SetSkillTarget(panel, Object.assign(new s_skill_item(), { sk_target_camp: 2, sk_target_type: 201, sk_target_num: 2 }));
  expect(shown()).toEqual(['g_other', 'other1', 'other3']);
  SetSkillTarget(panel, undefined);
  expect(shown()).toEqual(['other1', 'other3']);
});

it('gathers the rune skills of a profession', () => {
  const row = (sk_id: number, sk_Recommend_type: number) => ({ sk_id, sk_Recommend_type, sk_type: 1 });
  fillTable(s_rune_skillshow.Ins, [row(1, 6), row(2, 5), row(3, 3), row(4, 1)]);
  expect([1, 2, 3].map((group) => s_rune_skillshow.Ins.QueryType(group, 1).map((each) => each.sk_id))).toEqual([[4, 2, 1], [], [3, 1]]);
});

it('finds what the two parts of a fighter cast', () => {
  const row = {
    sk_id: 7,
    sk_cid1_off: [5, 6],
    sk_skill: [10, 11],
    sk_skill1: [20, 21],
    sk_skill2: [30, 31],
    sk_skill_r: [1, 2],
    sk_skill_actdata_role: [0, 1],
  };
  fillTable(s_colla.Ins, [row]);
  const colla = s_colla.Ins;
  expect([colla.GetCardCollaSk(7, 11), colla.GetCardMainCollaSk(7, 11), colla.GetCardCollaActDataRole(7, 11)]).toEqual([[21, 31], 2, 1]);
  expect([colla.GetCardCollaSk(7, 12), colla.GetCardMainCollaSk(8, 11), colla.GetCardCollaActDataRole(7, 12)]).toEqual([[0, 0], 0, -1]);
  expect([colla.GetCardCollaOff(7, 0), colla.GetCardCollaOff(7, 2)]).toEqual([
    [5, 6],
    [0, 0],
  ]);
});

it('takes ids where a table has types', () => {
  fillTable(s_rune_skill_group.Ins, [{ sk_id: 1, sk_skill: 300001000, sk_evaluate: 3 }]);
  fillTable(buff_special_type.Ins, [{ sk_id: 100225, sk_type: 225, sk_share: 1 }]);
  expect(s_rune_skill_group.Ins.QueryBySkillId(300001002)?.sk_evaluate).toBe(3);
  expect([buff_special_type.Ins.IsShare(100225001), buff_special_type.Ins.NeedEqual(100225)]).toEqual([true, false]);
});
