import { beforeEach, expect, it, vi } from 'vitest';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { setClockTo, timeOn } from '#game/model/testing/serverClock';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { ActWndInfo } from '#game/ui/activity/frame/ActWndInfo';
import type { MyGuildInfo } from '#game/ui/guild/home/guildRecords';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { Condition } from './Condition';
import {
  CardLev,
  CardStar,
  CostAdd,
  CostEnd,
  FuncOpen,
  FuncPreShow,
  GetFuncLev,
  GetOpenDesc,
  GodHeroNum,
  GuildLev,
  IsSatisfied,
  MSExpedition,
  Rmb8Buyed,
  RoleCreateDay,
  TeamLev,
  VipOrTeamLev,
  VoidHolyHand,
} from './check';
import { ZXGoFuncMgr } from './ZXGoFuncMgr';

const [FREE, GATED, LOCKED, UNKNOWN, TOWER, THIRD] = [10001, 10002, 10003, 10004, 10005, 10006];
let player: TestPlayer;
const set = (id: number, value: number) => ZXComAttrMgr.Ins.QueryDataSet(1).set(id, value);
const info = (func: number, inOtherWords?: boolean) => ZXGoFuncMgr.Ins.GetOpenInfo(func, inOtherWords).desc;

beforeEach(() => {
  player = new TestPlayer();
  fillTable(s_sgmap.Ins, [{ sk_id: 100001, sk_activity_type: 0 }]);
  fillTable(s_getway_detail.Ins, [
    { sk_id: FREE },
    {
      sk_id: GATED,
      sk_open_type1: Condition.teamLevel,
      sk_open_param1: 5,
      sk_open_type2: Condition.mainMap,
      sk_open_param2: 100012,
      sk_preview_type1: Condition.teamLevel,
      sk_preview_param1: 3,
    },
    { sk_id: LOCKED, sk_open_type1: Condition.teamLevel, sk_open_param1: 9999 },
    { sk_id: TOWER, sk_open_type1: Condition.trialTower, sk_open_param1: 270001, sk_preview_type1: 1, sk_preview_param1: 7 },
    { sk_id: THIRD, sk_open_type3: Condition.vipLevel, sk_open_param3: 2 },
    { sk_id: Func.hardExpedition },
    { sk_id: Func.festival },
  ]);
});

it('opens functions with what they ask for, and tells the first thing that is missing', () => {
  expect([FREE, UNKNOWN, GATED, LOCKED].map((func) => FuncOpen(func, true))).toEqual([true, true, false, false]);
  expect(player.tips.splice(0)).toEqual(['#10300041 5', '#510000386']);
  expect([FuncPreShow(GATED), FuncPreShow(LOCKED)]).toEqual([false, true]);
  set(Attr.teamLevel, 5);
  expect([FuncOpen(GATED, true), FuncPreShow(GATED), player.tips]).toEqual([false, true, ['#10000023 12']]);
  expect([info(GATED), info(GATED, true)]).toEqual(['#10000023 12', '#22000400 12']);
  set(Attr.highestMap, 100012);
  // Short numbers stand for the same functions.
  expect([FuncOpen(GATED), FuncOpen(102), info(102)]).toEqual([true, true, '']);
  expect(TeamLev(6, false, 7)).toEqual({ bOpen: false, desc: '#7 6' });
});

it('knows functions with conditions of their own, which short numbers escape', () => {
  expect([FuncOpen(Func.hardExpedition, true), FuncOpen(249), info(249), player.tips]).toEqual([false, true, '#420000214', ['#420000214']]);
  expect([FuncOpen(Func.csArena), FuncPreShow(Func.csArena), info(Func.csArena)]).toEqual([true, false, '#320000439']);
});

it('asks the activity window, which may ask for the function itself', () => {
  const isShown = vi.spyOn(ActWndInfo.Ins, 'CheckActWndShow').mockImplementation(() => FuncOpen(Func.festival));
  expect([FuncOpen(Func.festival), isShown.mock.calls]).toEqual([true, [[18]]]);
  isShown.mockReturnValue(false);
  expect(FuncOpen(Func.festival)).toBe(false);
});

it('hides paid functions while nobody can pay', () => {
  ZXGoFuncMgr.Ins.SetNotShowPayWays([FREE]);
  expect(FuncOpen(FREE)).toBe(true);
  vi.spyOn(gGameAdp.GetData(), 'IsPFClosePay').mockReturnValue(true);
  expect([FuncOpen(FREE, true), FuncPreShow(FREE), info(FREE), player.tips]).toEqual([false, false, '#510000386', []]);
});

it('says nothing of a map that the tables do not have', () => {
  expect([FuncOpen(TOWER, true), player.tips, GetOpenDesc(TOWER).desc]).toEqual([false, [], 'undefined mapid']);
  // A level that only makes the entrance visible counts as the function's level, too.
  expect([info(TOWER), GetFuncLev(TOWER)]).toEqual(['#10300013 7', 7]);
  set(Attr.teamLevel, 7);
  expect(info(TOWER)).toBe('');
});

it.each([
  [Condition.cardStar, 1, false],
  [Condition.roleDay, 1, true],
  [Condition.expedition, 0, true],
  [Condition.expeditionPassed, 0, false],
  [Condition.guildLevel, 2, false],
  [99, 5, true],
])('answers condition %i with goal %i: %s', (eType, goal, bOpen) => {
  expect(IsSatisfied({ eType, goal }).bOpen).toBe(bOpen);
});

it('has a tester for each condition, which says what is missing', () => {
  expect([CardStar(5, 5), CardLev(30, 30), MSExpedition(0)].map(({ bOpen }) => bOpen)).toEqual([true, true, true]);
  const refusals = [CardLev(30, 29), Rmb8Buyed(1), MSExpedition(3), MSExpedition(0, false, true), GodHeroNum(2), VoidHolyHand(9)];
  expect([CardStar(5, 4).bOpen, ...refusals.map(({ desc }) => desc)]).toEqual([
    false,
    '#10100035 30',
    '#560015575',
    '#420000227',
    '#420000214',
    '#440000673 2',
    'undefined mapid',
  ]);
});

it('asks for the third condition as well', () => {
  expect([FuncOpen(THIRD), GetOpenDesc(THIRD).desc]).toEqual([false, '#102100000 2']);
  set(Attr.vipLevel, 2);
  expect(FuncOpen(THIRD)).toBe(true);
});

it("begins a role's second day at the first midnight", () => {
  set(Attr.roleCreateTime, timeOn(2026, 5, 10, 23) / 1000);
  setClockTo(2026, 5, 10, 23, 59, 59);
  expect([RoleCreateDay(1).bOpen, RoleCreateDay(2).desc]).toEqual([true, '#550010736 2']);
  testHost.wallStart += 1000;
  expect([RoleCreateDay(2).bOpen, RoleCreateDay(3).bOpen]).toEqual([true, false]);
});

it('names the level of a guild only to its members', () => {
  const ask = () => IsSatisfied({ eType: Condition.guildLevel, goal: 3, tipStrId: 5 }).desc;
  expect(ask()).toBe('#310000104');
  vi.spyOn(ZXGuildMgr.Ins, 'GetMyGuildInfo').mockReturnValue({ idGuild: 1, lev: 2 } as MyGuildInfo);
  expect(ask()).toBe('#5 3');
  expect([GuildLev(3, true), player.tips]).toEqual([false, ['#10000152 3']]);
});

it('takes either level, and adds up costs', () => {
  set(Attr.vipLevel, 2);
  expect([VipOrTeamLev(2, 50), VipOrTeamLev(3, 50, true), player.tips]).toEqual([true, false, ['#310000160 3 50']]);
  set(Attr.gold, 10);
  CostAdd(Item.gold, 6);
  expect(CostEnd()).toBe(true);
  CostAdd(Item.gold, 6);
  expect(CostEnd()).toBe(false);
});
