import { beforeEach, expect, it } from 'vitest';
import { Observer } from '#core/host/Observer';
import { SVR_DATA } from '#game/model/time';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { testHost } from '#platform/host/testing/TestHost';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/MsgCard2';
import { parseToptenzLikedAdd, parseUserLikeList } from '#wire/MsgVD';
import { Ranking } from '#wire/Ranking';
import { ZXLikedMgr } from './ZXLikedMgr';
import { ZXToptenzMgr } from './ZXToptenzMgr';

let link: TestLink;
beforeEach(() => {
  link = TestLink.open();
});

function list(topType: number, rows: () => void, myPos = -1): void {
  receive(wire.parseToptenzInfoStart, { topType, amount: 9, myPos, myVal: 7 });
  rows();
  receive(wire.parseToptenzInfoEnd);
}

const twoPlayers = (topType: number) => () => {
  for (const pos of [1, 0]) receive(wire.parseToptenzInfoUser, { topType, pos, idRole: 50 + pos, card: { showCardStar: 9 } });
};
const queries = () => link.taken().filter(([name]) => name === 'MsgCard2.CreateToptenzQuery').length;

it('asks again only for places that are unknown, old or forced, and forgets them meanwhile', () => {
  const rankings = ZXToptenzMgr.Ins;
  list(Ranking.arena, twoPlayers(Ranking.arena));
  rankings.UpdateData(Ranking.arena, 0, 1);
  expect([queries(), rankings.GetMyPos(Ranking.arena), rankings.GetTPosByID(Ranking.arena, 51)]).toEqual([0, 0, 2]);
  rankings.UpdateData(Ranking.arena, 1, 1, true);
  expect([queries(), rankings.playersOf(Ranking.arena).map(({ pos }) => pos)]).toEqual([1, [1]]);
  list(Ranking.arena, twoPlayers(Ranking.arena));
  testHost.advance(10_001);
  list(Ranking.arena, () => receive(wire.parseToptenzInfoUser, { topType: Ranking.arena, pos: 0, idRole: 50 }));
  rankings.UpdateData(Ranking.arena, 0, 0);
  expect(queries()).toBe(0);
  rankings.UpdateData(Ranking.arena, 0, 1);
  expect(queries()).toBe(1);
  list(Ranking.power, twoPlayers(Ranking.power));
  Observer.dispatchEvent(Evt.newDay);
  link.taken();
  rankings.UpdateData(Ranking.power, 0, 1);
  expect(queries()).toBe(1);
});

it('reads the hero of a row only in a ranking of heroes, and drops a row outside a list', () => {
  const HERO = 101003;
  for (const topType of [HERO, Ranking.power]) list(topType, twoPlayers(topType));
  receive(wire.parseToptenzInfoRobot, { pos: 2 });
  const stars = (topType: number) => ZXToptenzMgr.Ins.playersOf(topType).map(({ showCardStar }) => showCardStar);
  expect([stars(HERO), stars(Ranking.power)]).toEqual([
    [9, 9],
    [0, 0],
  ]);
});

it.each([
  [2, 0],
  [3, 1],
])('on day %i of a server, %i robots lead the destiny tower', (day, robots) => {
  SVR_DATA.OPEN_DAY = day;
  list(Ranking.destinyTower, () => receive(wire.parseToptenzInfoRobot, { pos: 0, idRole: 1 }));
  expect(ZXToptenzMgr.Ins.playersOf(Ranking.destinyTower)).toHaveLength(robots);
});

it('forgets daily rankings and likes with the day, all rankings with the week, and never the values of places', () => {
  const [rankings, likes] = [ZXToptenzMgr.Ins, ZXLikedMgr.Ins];
  for (const topType of [Ranking.arena, Ranking.power]) list(topType, () => {}, 4);
  receive(wire.parseToptenzVal, { topType: Ranking.arena, vals: [30, 20] });
  receive(parseToptenzLikedAdd, { topType: 3, idUser: 50, likes: 6 });
  receive(parseUserLikeList, [{ topType: 3, likesADay: 5, idUser: [50], likesGiven: 1 }]);
  const known = () => [
    rankings.GetMyPos(Ranking.arena),
    rankings.GetMyPos(Ranking.power),
    likes.GetBelikeNum(3, 50),
    likes.CheckUserDolike(3, 50),
  ];
  expect(known()).toEqual([5, 5, 6, true]);
  Observer.dispatchEvent(Evt.newDay);
  expect(known()).toEqual([0, 5, 0, false]);
  Observer.dispatchEvent(Evt.newWeek);
  expect([known(), rankings.GetToptenzVal(Ranking.arena)]).toEqual([
    [0, 0, 0, false],
    [30, 20],
  ]);
});
