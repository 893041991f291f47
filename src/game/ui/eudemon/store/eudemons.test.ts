import { beforeEach, expect, it, vi } from 'vitest';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_eudemon_attr_qua } from '#game/data/tables/s_eudemon_attr_qua';
import { s_eudemon_score } from '#game/data/tables/s_eudemon_score';
import { s_skill } from '#game/data/tables/s_skill';
import { hearing } from '#game/msg/testing/hearing';
import { receive } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/MsgT7VQ2';
import { WndEudemonsAward } from '../hatching/WndEudemonsAward';
import { EudemonBroadInfo } from './EudemonBroadInfo';
import { AWAKE, arrives, DRAGON, fillKinds, POWER } from './testing/kinds';
import { ZxEudemonMgr } from './ZxEudemonMgr';

const SKILL = 21003;

beforeEach(() => {
  new TestPlayer();
  fillKinds({ EUDEMON_BROAD_ATTR_QUALITY: 5, NAME_VIP0_COLOR: 1, NAME_VIP0_OUTLINE: 2 });
  const band = (sk_weight: number, sk_min_val: number) => ({
    sk_id: sk_weight,
    sk_eudemon_id: DRAGON,
    sk_attr_type: 1,
    sk_min_val,
    sk_max_val: sk_min_val + 50,
    sk_weight,
  });
  fillTable(s_eudemon_attr_qua.Ins, [band(1, 50), band(7, 100)], 'sk_id');
  const scores = [
    { kind: 0, key: 1, sk_score: 2 },
    { kind: 1, key: POWER * 1000 + 1, sk_score: 30 },
    { kind: 1, key: AWAKE * 1000 + 1, sk_score: 400 },
  ];
  fillTable(s_eudemon_score.Ins, scores, 'kind', 'key');
  fillTable(s_skill.Ins, [{ sk_id: SKILL, sk_name: 'Bite' }], 'sk_id');
});

it('works out grades, bonuses and scores', () => {
  const eudemon = arrives(1, DRAGON, { u32Strngth: 101, u32StrngthUp: 2500, u32Mana: 10, u32ManaUp: 25_000, u32ActiveSkill: 21005 });
  expect([eudemon.GetAllVal(1), eudemon.GetAllVal(2), eudemon.TotalWeight, eudemon.TotalInt]).toEqual([126, 20, 11, 3]);
  expect([eudemon.GetSkillID(3), eudemon.GetSkillLev(3), eudemon.GetSkillLev(4), eudemon.GetSkillNum()]).toEqual([21, 5, 0, 2]);
  expect([eudemon.GetScore(), eudemon.GetFuseScore(), eudemon.awakenedScore(10)]).toEqual([282, 232, 277 + 430]);
  expect([20, 75, 999].map((value) => eudemon.GetCalcPercent(value, DRAGON, 1))).toEqual([0, 25, 100]);
  // Mana has no range.
  expect(eudemon.percentOf(2)).toBe(100);
  expect(arrives(1, DRAGON, { u32Strngth: 101, u32Score: 7 }).GetScore()).toBe(7);
});

it('keeps a record through its updates, tells of a change of skin, and keeps those of others apart', () => {
  const skins = hearing(Evt.eudemonDisplayChanged);
  const own = arrives(1, DRAGON);
  arrives(1, DRAGON, { u8PowerLev: 2 });
  arrives(1, DRAGON, { u8PowerLev: 2, bIsSetAwakeSkin: 1 });
  for (const idEudemon of [1, 2]) receive(wire.parseOtherEudemonInfo, { idEudemon, nType: DRAGON, u8PowerLev: 8 });
  const { Ins: mgr } = ZxEudemonMgr;
  expect([own.u8PowerLev, own.GetSetSkin(), skins.length]).toEqual([2, '1', 1]);
  expect([mgr.GetEudemonByID(1, false), mgr.GetEudemonByID(2), mgr.GetEudemonByID(2, false)?.u8PowerLev]).toEqual([own, undefined, 8]);
});

it('presents a new eudemon once the game is entered, unless a batch is being collected', () => {
  const presented = vi.spyOn(WndEudemonsAward.Ins, 'Open').mockImplementation(() => {});
  arrives(1, DRAGON);
  vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(true);
  const second = arrives(2, DRAGON);
  ZxEudemonMgr.Ins.LogNewEInfoBegin();
  const third = arrives(3, DRAGON);
  arrives(1, DRAGON);
  expect([presented.mock.calls, ZxEudemonMgr.Ins.LogNewEInfoList()]).toEqual([[[[second]]], [third]]);
});

it.each([
  [5, 7, SKILL, '#420000013 Ann S 3 Bite'],
  [5, 7, 0, '#420000009 Ann S'],
  [4, 7, SKILL, '#420000014 Ann SSS 3 Bite'],
  [4, 6, 999, '#420000011 Ann SS'],
  [4, 4, SKILL, '#420000012 Ann 3 Bite'],
  [4, 4, 0, '!'],
])('tells of grades %i and %i with skill %i', (nQuality, nMaxQuality, atkSkillId, start) => {
  const news = Object.assign(new EudemonBroadInfo(), { userName: 'Ann', nQuality, nMaxQuality, atkSkillId });
  expect(news.GetDesc('!').slice(0, start.length)).toBe(start);
});

it('escapes the name of an owner once, and hands out his news oldest first', () => {
  const fields = { idUser: 7, idEudemon: 1, nType: DRAGON, nQuality: 5, nMaxQuality: 5, userName: '<b>Ann', atkSkillId: 0 };
  receive(wire.parseEudemonBroad, fields);
  ZxEudemonMgr.Ins.SetEudemonBroadList(new EudemonBroadInfo().SetData2({ ...fields, vipLev: 0 }));
  const next = () => ZxEudemonMgr.Ins.GetEudemonBroad(7)?.[0].GetDesc();
  expect(next()).toMatch(/^#420000009 &lt;b&gt;Ann S/);
  expect(next()).toMatch(/^#420000009 #420000016 1 2 &lt;b&gt;Ann S/);
  expect(next()).toBeUndefined();
});
