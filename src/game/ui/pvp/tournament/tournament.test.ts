/*
 * Tests the requests of the schedule, the storing of messages and the seats of the bracket.
 * Messages go in through `receive`, and the results are read from the manager's data. The clock is
 * replaced by a spy, so a test chooses its own time in a fixed week.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { timeOn } from '#game/model/testing/serverClock';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import * as wire from '#wire/MsgVD';
import { seatOf } from './bracket';
import { ZXPKMasterMgr } from './ZXPKMasterMgr';

const nToptenzType = 3;
/**
 * Fetches the data at each call, so a test never holds an object from before a reset.
 */
const data = () => ZXPKMasterMgr.Ins.GetData(nToptenzType);
/** Sets the clock to a time in the week that begins on Monday, 4 May 2026. `weekday` is 1 for Monday. */
const at = (weekday: number, hour: number, minute = 0) =>
  vi.spyOn(TimeSeviceGet.Ins, 'now', 'get').mockReturnValue(timeOn(2026, 5, 3 + weekday, hour, minute));

// Without `void` the hook would return the spy, and Vitest calls a function returned by beforeEach
// as a cleanup.
beforeEach(() => void at(1, 12));

// The steps depend on their order, since each is compared with the one before. Monday 19:39 is
// still in the phase of 19:00, so nothing is asked. The pattern cuts each request name down to
// what follows "Query".
it('asks for the lists when the round or its phase changes, and for the bracket from the quarterfinals on', () => {
  const link = TestLink.open();
  const askedAt = (...time: Parameters<typeof at>) => {
    at(...time);
    data().OnProcess();
    return link.taken().map(([name]) => name.replace(/.*Query/, ''));
  };
  expect(askedAt(1, 12)).toEqual(['BattleList', 'GuessLog']);
  expect(askedAt(1, 19)).toEqual(['BattleList']);
  expect(askedAt(1, 19, 39)).toEqual([]);
  expect(askedAt(4, 19, 40)).toEqual(['BattleList', 'ChampionList', 'GuessLog']);
  expect(askedAt(5, 20, 5)).toEqual(['BattleList', 'ChampionList', 'GuessLog']);
  expect(askedAt(7, 12)).toEqual([]);
});

// Covers both sides of the limit: 127 is the last index that counts. The -1 also ends as 0,
// because -1 + 1 is 0.
it.each([
  [0, 1],
  [127, 128],
  [128, 0],
  [-1, 0],
])('a best place sent as %i is %i', (nMaxPos, place) => {
  receive(wire.parseUSER_GUESS_INFO, { nToptenzType, nMaxPos });
  expect(data().maxPos).toBe(place);
});

// Guess 5 arrives after 7, yet 7 stays current, so the id decides and not the order of arrival.
// Type 5 received nothing and has no current guess.
it('gives each entry of a list to its own edition, whose greatest guess is the current one', () => {
  receive(wire.parseGUESS_LIST, [
    { idGuess: 7, nToptenzType },
    { idGuess: 9, nToptenzType: 4 },
    { idGuess: 5, nToptenzType },
  ]);
  expect([3, 4, 5].map((topType) => ZXPKMasterMgr.Ins.GetData(topType).GetCurGuessInfo()?.idGuess)).toEqual([7, 9, undefined]);
});

// Group 1 of round 8 fills indexes 2 and 3, as both halve to 1. Round 9 has no match yet, so its
// index 1 takes the winner of that group, Bob, without a win in the new round. Index 0 looks at
// group 0, which is absent, and gives id 0.
it('seats the winner of a match in the next round before that is drawn', () => {
  const fighters = [{ name: 'Ada' }, { name: 'Bob' }];
  receive(wire.parseCHAMPION_LIST, [{ nToptenzType, nRound: 8, nGroup: 1, idFighter1: 1, idFighter2: 2, idWinner: 2, fighters }]);
  const seat = (round: number, index: number) => seatOf((...key) => data().GetChamptionInfo(...key), round, index);
  expect([seat(8, 2), seat(8, 3), seat(9, 1), seat(9, 0)]).toMatchObject([
    { id: 1, hasLost: true },
    { id: 2, hasWon: true },
    { id: 2, fighter: { name: 'Bob' }, hasWon: false },
    { id: 0, fighter: undefined },
  ]);
});
