/*
 * Feeds server messages to ZXActivityMapMgr through receive and checks what the manager, and
 * tmpAtkInfo for an attack, report afterwards. The expected values rest on the s_sgmap rows that
 * beforeEach puts in. Within a test the order of the messages matters, because later ones build on
 * or replace earlier ones.
 */
import { beforeEach, expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { hearing } from '#game/msg/testing/hearing';
import { receive } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { DAY_MS, DAY_S } from '#platform/time/durations';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { parseActivityMapDetail } from '#wire/Msgh5new';
import * as wire from '#wire/MsgVD';
import { MapAtkInfo, tmpAtkInfo } from './MapAtkInfo';
import { ZXActivityMapMgr } from './ZXActivityMapMgr';

const { trialTower, holyLand1, heroicBiography, familyKingLadder, dailyDungeon1 } = MapType;
const maps = () => ZXActivityMapMgr.Ins;

beforeEach(() => {
  // The type is taken from the id, so 2700002 gives 27, and the chapter is 1 unless the row sets
  // another.
  const row = (sk_id: number, more = {}) => ({ sk_id, sk_activity_type: Math.floor(sk_id / 100_000), sk_chapter: 1, ...more });
  const rows = [
    row(200001, { sk_battle_power: 5000 }),
    row(2700001),
    row(2700002, { sk_need_lev: 30, sk_need_pass_map: 2700001 }),
    row(3000000, { sk_atk_num: 2 }),
    row(3000001),
    row(9600001),
    row(9700001),
    row(9700011, { sk_chapter: 2 }),
  ];
  fillTable(s_sgmap.Ins, rows, 'sk_id');
});

it('keeps the later record of a type, and names the type once', () => {
  const told = hearing(Evt.mapProgressChanged);
  // Nothing has been received in this test yet: a type with rows starts one below its first map,
  // 2700001 - 1, a type without rows gives -1, and an unknown map gives 0.
  expect([maps().GetPassMapbyAType(trialTower), maps().GetPassMapbyAType(55), maps().GetPassMapbyMapID(7)]).toEqual([2700000, -1, 0]);
  receive(wire.parseActivityMapInfo, [{ AType: trialTower }, { AType: holyLand1 }, { AType: trialTower, LogMaxMap: 2700002 }]);
  expect([told, maps().GetPassMapbyAType(trialTower)]).toEqual([[[trialTower, holyLand1]], 2700002]);
});

it('counts the holy land from its chapter, and its next reset in whole periods', () => {
  fillTable(s_config.Ins, [{ sk_id: 'HOLY_LAND_RESET_MAP_DAY', sk_val: 7 }], 'sk_id');
  receive(wire.parseActivityMapInfo, [{ AType: holyLand1 }]);
  expect(maps().GetPassMapbyAType(holyLand1)).toBe(9700000);
  const resetAt = (days: number) => {
    receive(wire.parseHolyLandMapInfo, { nMapType: holyLand1, nChapter: 2, nLastResetTime: TimeSeviceGet.Ins.NowSec + days * DAY_S });
    return maps().GetHolyLandLeftTime() / DAY_MS;
  };
  // With a period of 7 days, a reset 16 days ago leaves 3 * 7 - 16 = 5 days to the next one. A
  // reset time 20 days ahead is simply 20 days away. Chapter 2 begins with map 9700011, so the
  // progress is 9700010.
  expect([resetAt(-16), resetAt(20), maps().GetPassMapbyAType(holyLand1)]).toEqual([5, 20, 9700010]);
});

it('keeps bosses that a message does not name, and drops all for an empty one', () => {
  for (const idMap of [1, 2]) receive(wire.parseActivityMapBoss, [{ idMap, isKilled: 1 }]);
  expect([maps().GetBossAll().size, maps().GetBoss(1)?.isKilled]).toEqual([2, true]);
  receive(wire.parseActivityMapBoss, []);
  expect(maps().GetBossAll().size).toBe(0);
});

// Map 2700002 lacks both the level and the earlier map, but the tip is about the level. The row of
// 3000001 names no map that it needs, so 3000000 has to follow from the order of the maps.
it.each([
  ['an unknown map', 7, {}, undefined],
  ['level before map', 2700002, { needLev: 30, needMapID: 2700001 }, '#500000604'],
  ['the biography in its order', 3000001, { needMapID: 3000000 }, '#30000194'],
  ['fights of the day', 3000000, { needReset: true }, undefined],
  ['the ladder, passed and without tries', 9600001, { hasPass: true, needAtkNum: true }, '#21001813'],
  ["a dungeon's power", 200001, { needPower: 5000 }, '#500000713'],
])('checks an attack: %s', (_name, mapId, missing, tip) => {
  const player = new TestPlayer();
  receive(wire.parseActivityMapInfo, [
    { AType: familyKingLadder, LogMaxMap: 9600001 },
    { AType: heroicBiography },
    { AType: dailyDungeon1 },
  ]);
  receive(parseActivityMapDetail, [{ idMap: 3000000, todayFightNum: 2 }]);
  // All fields are compared with those of a fresh MapAtkInfo, so a flag that a case does not list
  // makes it fail.
  expect({ ...tmpAtkInfo.SetMapID(mapId) }).toEqual({ ...new MapAtkInfo(), ...missing });
  expect(tmpAtkInfo.CanAtk).toBe(!Object.keys(missing).length);
  tmpAtkInfo.ErrorTip();
  expect(player.tips[0]?.match(/#\d+/)?.[0]).toBe(tip);
});
