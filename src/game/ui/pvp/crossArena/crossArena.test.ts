/*
 * Checks season dates, waiting gifts and stored opponents of the arena against fixed inputs.
 * Season data enters through the wire parser and is read back from ZXPKCSMgr under a mocked clock.
 * Opponents are requested through KFBattleMgr, answered by the test host and then looked up in
 * ZXPKCSMgr.
 */
import { expect, it, vi } from 'vitest';
import { log } from '#core/host/log';
import { timeOn } from '#game/model/testing/serverClock';
import { receive } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { testHost } from '#platform/host/testing/TestHost';
import * as wire from '#wire/MsgCommon';
import { CSArenaUserInfo } from './CSArenaUserInfo';
import { KFBattleMgr } from './KFBattleMgr';
import { ZXPKCSMgr } from './ZXPKCSMgr';

const march = (day: number, hour = 0) => timeOn(2024, 3, day, hour);

it.each([240315, 20240315])('a season that ends on %i lasts until that midnight, both ends included', (nEndDay) => {
  receive(wire.parseSeasonInfo, { nSeason: 2, nBeginDay: 240301, nEndDay });
  const { closeDate, rewardDate } = ZXPKCSMgr.Ins.GetSeasonInfo();
  expect([closeDate, rewardDate]).toEqual([march(15, 22), march(15, 23)]);
  const now = vi.spyOn(TimeSeviceGet.Ins, 'now', 'get');
  // mockReturnValue returns the spy itself, which is truthy, so the expression yields the result
  // of InSeason at that time.
  const isInSeason = (time: number) => now.mockReturnValue(time) && ZXPKCSMgr.Ins.InSeason();
  expect([march(1) - 1, march(1), march(16), march(16) + 1].map(isInSeason)).toEqual([false, true, true, false]);
});

it.each([
  [0, [false, false, true, false]],
  [1, [false, true, true, false]],
])('with privilege %i, the gifts of tiers 1 to 4 wait: %j', (nPrivilegeState, waiting) => {
  // Tier 3 lies above normal phase 2 and within rank 3, so it waits in both cases. Tier 2 lies
  // above privilege phase 1 only, so it waits only with the privilege. Tier 4 is beyond the rank.
  const me = Object.assign(new CSArenaUserInfo(), { nRank: 3, nNormalGiftPhase: 2, nPrivilegeGiftPhase: 1, nPrivilegeState });
  expect([1, 2, 3, 4].map((tier) => me.hasGiftAt(tier))).toEqual(waiting);
});

it('keeps an opponent with his heroes in order, and nothing of a failed or damaged answer', () => {
  const ID = 2_001_001;
  const reported = vi.spyOn(log, 'SendError').mockImplementation(() => {});
  const answer = (text: string) => {
    KFBattleMgr.Ins.OnReqPKCSCardInfo(ID);
    const [request] = testHost.requests;
    expect(request.url).toBe(`http://arena.example/cs_arena_card_info?pk_group=0&user_id=${ID}`);
    request.answer(text);
    return ZXPKCSMgr.Ins.GetTInfo(ID);
  };
  KFBattleMgr.Ins.setIpurl('http://arena.example');
  const user_info = { uid: ID, name: 'Odile' };
  // An opponent is stored only if the code is 1 and user_info is present. Of these four answers,
  // just one is logged as an error.
  for (const text of ['', '<html>', JSON.stringify({ code: 0, user_info }), '{"code":1}']) expect(answer(text)).toBeUndefined();
  expect(reported).toHaveBeenCalledOnce();

  // The null entry and the one with card_type 0 are dropped, and the rest keep their order. The
  // array match also compares lengths, so a leftover entry would fail it.
  const card_info = [{ card_type: 8, star: 5 }, null, { card_type: 0 }, { card_type: 3 }];
  expect(answer(JSON.stringify({ code: 1, user_info, card_info }))?.arrCard).toMatchObject([
    { card_type: 8, card_star: 5 },
    { card_type: 3 },
  ]);
});
