/*
 * Checks the arena's countdown, record list and opponent list, the marker for unseen defences, and
 * the JSON reader for line-ups. Server messages are simulated with `receive`, and the effects are
 * read back through the manager's getters. Cases that depend on time set the clock or stub the
 * getters that they need.
 */
import { expect, it, vi } from 'vitest';
import { s_config } from '#game/data/tables/s_config';
import { LastLook } from '#game/flag/pvp/LastLook';
import { setClockTo, timeOn } from '#game/model/testing/serverClock';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgCard2';
import { Ranking } from '#wire/Ranking';
import { EventInfo } from './EventInfo';
import { parseKFBattle } from './lineUpRecords';
import { ZXPVPMgr } from './ZXPVPMgr';

const ME = 1_000_001;
const logIn = () => ZXComAttrMgr.Ins.Update(Attr.roleId, ME, 0);

// The server's week ends on a Tuesday here, with the award at 22:00. Monday noon gives 24 + 22 -
// 12 = 34 hours, and Wednesday at 0:00 gives 6 * 24 + 22 = 166. On Tuesday at 23:00 the award is
// over, so the result is the hour until midnight, negated.
it.each([
  ['Monday noon', [12, 12], 34, 320000220],
  ['Tuesday before the award', [13, 21], 1, 30000000001],
  ['Tuesday after it', [13, 23], -1, 30000000002],
  ['Wednesday', [14, 0], 166, 320000220],
])('a server that opened on a Wednesday counts down on %s', (_, [day, hour], hours, text) => {
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.serverOpenTime, timeOn(2026, 1, 7, 10) / 1000);
  vi.spyOn(s_config.Ins, 'QueryVal').mockReturnValue(2200);
  setClockTo(2026, 1, day, hour);
  // Without a log time, GetAwardDesNum would return the text for an unknown award in every case.
  vi.spyOn(TimeSeviceGet.Ins, 'logTime', 'get').mockReturnValue(1);
  expect([ZXPVPMgr.Ins.GetLeftTime(), ZXPVPMgr.Ins.GetAwardDesNum()]).toEqual([hours * HOUR_S, text]);
});

it('sorts records that come in several lists, keeps each once, and asks again only without any', () => {
  const link = TestLink.open();
  const arena = ZXPVPMgr.Ins;
  for (const _ of [1, 2]) arena.UpdateEvent(Ranking.arena);
  expect(link.taken()).toHaveLength(2);
  // The second round brings the same ids again. They must replace the earlier records, not double
  // them.
  for (const _ of [1, 2]) {
    receive(wire.parseEventList, { kind: Ranking.arena, events: [{ idEvent: 1, time: 90 }] });
    receive(wire.parseEventList, { kind: Ranking.arena, events: [{ idEvent: 2, time: 5 }] });
    receive(wire.parseEventListEnd);
  }
  arena.UpdateEvent(Ranking.arena);
  expect([link.taken(), arena.GetEventList(Ranking.arena).map(({ idEvent }) => idEvent)]).toEqual([[], [2, 1]]);
});

it('leaves the player himself out of his opponents', () => {
  logIn();
  receive(wire.parseTargetStart);
  receive(wire.parseTargetInfoAdd, { idRole: ME });
  receive(wire.parseTargetRobotAdd, { idRole: 3, pos: 6 });
  receive(wire.parseTargetEnd);
  expect([ZXPVPMgr.Ins.GetTatgetNum(Ranking.arena), ZXPVPMgr.Ins.GetSweepTarget(Ranking.arena)?.pos]).toEqual([1, 7]);
});

it('counts as unseen only the defences after the last look, among the newest twenty records', () => {
  logIn();
  const now = 1234567890;
  vi.spyOn(TimeSeviceGet.Ins, 'NowSec', 'get').mockReturnValue(now);
  const look = new LastLook(85, 86, 87);
  look.setToNow();
  expect([85, 86, 87].map((key) => UserDataMgr.Ins.GetData(key))).toEqual([1234, 567, 890]);
  const fight = (defender: number, time: number) => Object.assign(new EventInfo(), { defender, time });
  // These fill all twenty places that are looked at, so the defence behind them must not count.
  const attacks = new Array(20).fill(fight(7, now + 9));
  expect(look.defencesSince([fight(ME, now + 1), fight(7, now + 1), fight(ME, now)])).toHaveLength(1);
  expect(look.defencesSince([...attacks, fight(ME, now + 1)])).toEqual([]);
});

it('reads the line-up of another server from JSON', () => {
  // Each value equals its index, so the expected numbers are the indices that were read. The last
  // index is 61, which leaves GoldenLev, read from 63, at 0.
  const card = Array.from({ length: 62 }, (_, index) => index);
  const user = parseKFBattle({ user_id: 9, user_name: [195, 132, 100, 97], pk_rank_pos: 4, pos3: card });
  expect(user).toMatchObject({ idRole: 9, name: 'Äda', I32Position: 5, guildName: '', u8CardNum: 1 });
  expect(user.lstUserInfo[0]).toMatchObject({ nCritical: 10, u8EvolutionNum: 19, Lev: 45, nRuneType: 61, GoldenLev: 0 });
  expect(user.lstUserInfo[0].equipment[3]).toEqual({ equipType: 39, nStarLev: 59 });
});
