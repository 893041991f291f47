import { expect, it } from 'vitest';
import { hearing } from '#game/msg/testing/hearing';
import { receive } from '#game/msg/testing/TestLink';
import { Evt } from '#wire/Evt';
import { parseEvilDragonInfoList } from '#wire/MsgCommon';
import * as wire from '#wire/MsgGuild';
import { byReadiness } from './dragons/dragonRules';
import { holdingTimeText } from './forts/fortAttack';
import { GuildBattlePhase, phaseAt } from './phases';
import { ZXGuildBattleMgr } from './ZXGuildBattleMgr';

const days = { sk_open_date: 1_010_100, sk_begin_time: 1200, sk_end_time: 1855 };
const { none, map, forts, over } = GuildBattlePhase;

it.each([
  [3, 1159, none],
  [3, 1200, map],
  [7, 1800, forts],
  [5, 1850, map],
  [5, 1855, over],
  [4, 1810, over],
])('on weekday %i at %i the phase is %i', (day, hhmm, phase) => {
  expect(phaseAt(days, day, hhmm)).toBe(phase);
});

it('keeps the forts that a list leaves out, and the attacked one as it was', () => {
  const battle = ZXGuildBattleMgr.Ins;
  receive(wire.parseGuildBattleForts, [{ nFortId: 1, idUser: 7, i64CurHp: 1, i64TotalHp: 3 }]);
  battle.SetLastFort(1);
  receive(wire.parseGuildBattleForts, [{ nFortId: 2 }]);
  expect([1, 2, 3].map((id) => battle.CheckFortNone(id))).toEqual([false, true, true]);
  receive(wire.parseUpdateGuildBattleFort, { nFortId: 1, idUser: 8 });
  expect([battle.GetLastFort()?.HP, battle.GetLastFort()?.HP2, battle.GetFortRole(1)?.HP2]).toEqual([33, 33.33, 100]);
  expect(holdingTimeText(3725)).toBe('62:05');
});

it('tells of each dead dragon, and lists the living first', () => {
  const [deaths, changes] = [hearing(Evt.dragonDead), hearing(Evt.evilDragonsChanged)];
  receive(parseEvilDragonInfoList, [
    { nType: 80, nReviveTime: 9 },
    { nType: 81, nCurMap: 8_100_012, nCurHp: 1 },
    { nType: 82, nReviveTime: 4 },
    { nType: 85, nCurMap: 8_500_005, nCurHp: 1 },
  ]);
  const listed = [...ZXGuildBattleMgr.Ins.GetDragonInfoAll().values()].sort(byReadiness);
  expect([deaths.length, changes.length, listed.map(({ topType }) => topType)]).toEqual([2, 1, [125, 121, 122, 120]]);
});
