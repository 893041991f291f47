import { expect, it, test, vi } from 'vitest';
import { setClockTo } from '#game/model/testing/serverClock';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { SVR_DATA } from '../../model/time';
import { fillTable } from '../reader/testing/fillTable';
import { s_auction_package } from './s_auction_package';
import { s_capture_city } from './s_capture_city';
import { s_capture_city_quality } from './s_capture_city_quality';
import { GetMineCityLev, s_city_site } from './s_city_site';
import { s_guild_boss_gift } from './s_guild_boss_gift';
import { s_guild_eudemon_boss_award } from './s_guild_eudemon_boss_award';
import { s_guild_job } from './s_guild_job';
import { s_guild_lev_gift } from './s_guild_lev_gift';
import { s_guild_skill } from './s_guild_skill';
import { s_league_box } from './s_league_box';
import { s_league_box_stage } from './s_league_box_stage';
import { s_league_glory } from './s_league_glory';
import { s_league_lev } from './s_league_lev';

const range = (sk_high_pos: number, sk_low_pos: number) => ({ sk_high_pos, sk_low_pos });

it('gives each job of a guild its own reward', () => {
  const gifts = { sk_leader_gift: 1, sk_leader2_gift: 2, sk_official_gift: 3, sk_elite_gift: 4, sk_gift: 5 };
  fillTable(s_guild_boss_gift.Ins, [{ sk_id: 1, sk_boss_lev: 1, ...range(1, 3), ...gifts }]);
  fillTable(s_guild_lev_gift.Ins, [{ sk_id: 1, sk_boss_lev: 1, ...range(1, 3), ...gifts }]);
  const jobs = [200, 100, 99, 98, 0, 5];
  const rows = s_guild_boss_gift.Ins.QueryByLev(1);
  expect(jobs.map((job) => s_guild_boss_gift.Ins.QueryByPos(rows, 3)?.GetGiftByJob(job))).toEqual([1, 2, 3, 4, 5, 0]);
  expect(jobs.map((job) => s_guild_lev_gift.Ins.QueryByPos(1)?.GetGiftByPos(job))).toEqual([1, 2, 3, 4, 5, 5]);
  expect([s_guild_boss_gift.Ins.QueryByPos(rows, 4), s_guild_boss_gift.Ins.QueryByPos([], 1)]).toEqual([undefined, undefined]);
});

it('rewards places in ranges', () => {
  fillTable(s_guild_eudemon_boss_award.Ins, [
    { sk_id: 1, ...range(1, 1), sk_leader_award: 10, sk_member_award: 11 },
    { sk_id: 2, ...range(2, 3), sk_leader_award: 20, sk_member_award: 21 },
  ]);
  const table = s_guild_eudemon_boss_award.Ins;
  expect([0, 1, 3, 4].map((place) => table.QueryGift(place, 0))).toEqual([0, 10, 20, 0]);
  expect([table.QueryGift(2, 4), table.QueryGift(2, 9), table.length, Object.keys(table.QueryAll())]).toEqual([21, 0, 3, ['1', '2', '3']]);
});

it('offers something about members below the own job only', () => {
  fillTable(s_guild_job.Ins, [{ sk_id: 200, sk_del_member: 1 }, { sk_id: 100, sk_set_job2: 1 }, { sk_id: 98 }]);
  const own = vi.spyOn(ZXGuildMgr.Ins, 'GetMyGuildInfo');
  const offered = (job: number) => {
    own.mockReturnValue({ job } as never);
    return [200, 100, 0].map((member) => s_guild_job.IsShowAffair(member));
  };
  expect([200, 100, 98].map(offered)).toEqual([
    [false, true, true],
    [false, false, true],
    [false, false, false],
  ]);
});

it("counts a guild's skills up to what the guild allows", () => {
  const level = (sk_lev: number, sk_guild_lev: number) => ({ sk_type: 1, sk_lev, sk_guild_lev, sk_attr_type7: 3, sk_attr_val7: sk_lev });
  fillTable(s_guild_skill.Ins, [level(1, 1), level(2, 3), level(3, 5)], 'sk_type', 'sk_lev');
  const best = (skill: number, guild: number) => s_guild_skill.Ins.QueryBest(1, skill, guild)?.sk_lev;
  expect([best(3, 9), best(3, 4), best(1, 9), best(3, 0)]).toEqual([3, 2, 1, undefined]);
  expect(s_guild_skill.Ins.Query(1, 2)?.GetAttrVal(7)).toBe(2);
});

test.each([
  ['before the first', 1, 0, 1],
  ['on its day', 3, 1, 1],
  ['between two', 9, 1, 2],
  ['after the last', 99, 2, 3],
])('families grow with the server: %s', (_what, OPEN_DAY, level, stage) => {
  Object.assign(SVR_DATA, { OPEN_DAY });
  fillTable(
    s_league_lev.Ins,
    [3, 10, 0].map((sk_svr_day, i) => ({ sk_id: i + 1, sk_lev: i + 1, sk_svr_day, sk_card_lev: 50 * (i + 1) })),
  );
  fillTable(
    s_league_box_stage.Ins,
    [5, 20, 30].map((sk_end_time, i) => ({ sk_id: i + 1, sk_end_time })),
  );
  expect([s_league_lev.Ins.QueryLevBySvrDay(), s_league_box_stage.Ins.GetCurBoxLev()]).toEqual([level, stage]);
});

it("limits heroes by the family's level", () => {
  fillTable(s_league_lev.Ins, [
    { sk_id: 1, sk_lev: 1, sk_card_lev: 60 },
    { sk_id: 2, sk_lev: 2, sk_card_lev: 80 },
  ]);
  const level = vi.spyOn(ZXLeagueMgr.Ins, 'LeagueLev', 'get');
  const cap = (lev: number) => {
    level.mockReturnValue(lev);
    return s_league_lev.Ins.QueryCardMaxLev();
  };
  expect([cap(2), cap(9), s_league_lev.Ins.QueryCardNext(60), s_league_lev.Ins.QueryCardNext(80)]).toEqual([80, 100, 2, 0]);
});

it('keeps the attributes of a first glory level that add nothing', () => {
  fillTable(s_league_glory.Ins, [{ sk_id: 1, sk_font_type: 3, sk_attr_type1: 1, sk_attr_val1: 0, sk_attr_type2: 2, sk_attr_val2: 5 }]);
  expect(s_league_glory.Ins.Query(1)).toMatchObject({ font: 'ywmf043_fnt', arrEft: [{ val: 0 }, { val: 5 }] });
});

test.each([
  ['on time', 11, 0, 8],
  ['a minute later', 11, 1, 9],
  ['after the last', 20, 1, 0],
])('the next auction: %s', (_what, hour, minute, expected) => {
  Object.assign(SVR_DATA, { OPEN_DAY: 3 });
  setClockTo(2026, 5, 3, hour, minute);
  fillTable(s_auction_package.Ins, [
    { sk_id: 1, sk_begin_time: 3, sk_launch_time: 1100, sk_package_id: 8 },
    { sk_id: 2, sk_begin_time: 3, sk_launch_time: 2000, sk_package_id: 9 },
  ]);
  expect(s_auction_package.Ins.QueryPreviewPackage()).toBe(expected);
});

it('finds its way in cities', () => {
  const place = (sk_id: number, sk_city: number, sk_pos: number) => ({ sk_id, sk_city, sk_pos });
  fillTable(s_capture_city.Ins, [place(11, 1, 1), place(12, 1, 2), place(21, 2, 1)], 'sk_city', 'sk_pos');
  fillTable(s_capture_city_quality.Ins, [{ sk_id: 1, sk_name: 'Port', sk_quality: 5 }]);
  const cities = s_capture_city.Ins;
  expect([cities.GetCityName(12), cities.GetCityName(21)]).toEqual([
    { name: 'Port', qua: 5 },
    { name: '', qua: 3 },
  ]);
  expect([cities.GetCityPosNum(1), cities.Query(1, 2)?.sk_id]).toEqual([2, 12]);

  fillTable(s_city_site.Ins, [
    { sk_id: 999, sk_city: 1 },
    { sk_id: 1000, sk_city: 1 },
  ]);
  expect([GetMineCityLev(999), GetMineCityLev(1000), s_city_site.Ins.QueryFirstSiteID(7)]).toEqual([1, 2, 0]);
  expect(s_city_site.Ins.QueryCitys(2)?.[1].sk_id).toBe(1000);
});

it("lists a family's boxes from the lowest up, however the table has them", () => {
  const boxes = [2, 10, 1].map((sk_box_lev) => ({ sk_league_lev: 1, sk_box_lev }));
  fillTable(s_league_box.Ins, boxes, 'sk_league_lev', 'sk_box_lev');
  expect([1, 2].map((stage) => s_league_box.Ins.QueryByLev(stage).map((box) => box.sk_box_lev))).toEqual([[1, 2, 10], []]);
});
