/*
 * Checks the guild's managers, windows and rules by playing the server. Records go in through
 * `receive`, table rows through `fillTable`, and time moves with `testHost.advance`. The results
 * are read from the managers, from the events heard, or from the requests that `link.taken()`
 * returns. The last two tests call pure rules directly and need none of this.
 */
import { expect, it } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { enterWindow } from '#core/window/WND_INFO';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_guild_map } from '#game/data/tables/s_guild_map';
import { s_guild_redpackage } from '#game/data/tables/s_guild_redpackage';
import type { s_guild_up_item } from '#game/data/tables/s_guild_up';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { hearing } from '#game/msg/testing/hearing';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { Evt } from '#wire/Evt';
import { GuildJob } from '#wire/GuildJob';
import * as wire from '#wire/MsgGuild';
import * as packageWire from '#wire/MsgT7VQ2';
import { ZXGuildBattleMgr } from '../battle/ZXGuildBattleMgr';
import { boxPercent, helpsGiven } from '../help/helpRules';
import { ZXGuildHelp } from '../help/ZXGuildHelp';
import { WndGuildList } from '../joining/WndGuildList';
import { appointments, Merit } from '../members/memberRules';
import { GuildStorageMgr } from '../storage/GuildStorageMgr';
import { ZXGuildMapMgr } from '../storage/ZXGuildMapMgr';
import type { GuildMemberInfo } from './guildRecords';
import { ZXGuildMgr } from './ZXGuildMgr';

it('tells of the first record, of a new level, and of a guild that is gone', () => {
  const heard = [Evt.guildRecordChanged, Evt.guildLevelChanged, Evt.firstGuildRecord].map((event) => hearing(event));
  // The counts keep the order of the events above: record changed, level changed, first record.
  const counts = () => heard.map(({ length }) => length);
  receive(wire.parseMyGuildInfo, { idGuild: 7, lev: 2, job: GuildJob.elite, nGuildHelpNum: 3 });
  // The first record raises no level event because no earlier level is known, hence [1, 0, 1]. The
  // 3 helps come from `nGuildHelpNum` in the same record.
  expect([counts(), ZXGuildMgr.Ins.GetMyJob(), helpsGiven()]).toEqual([[1, 0, 1], GuildJob.elite, 3]);
  receive(wire.parseMyGuildInfo, { idGuild: 7, lev: 3 });
  expect(counts()).toEqual([2, 1, 1]);
  receive(wire.parseMyGuildInfo, { idGuild: 0 });
  expect([counts()[0], ZXGuildMgr.Ins.GetMyGuildInfo(), ZXGuildMgr.Ins.GetMyJob()]).toEqual([3, undefined, -1]);
});

it('shows the home of a new guild as soon as it can be loaded, since the list of guilds has closed', () => {
  openTestWindow(WndGuildList);
  enterWindow(WND.WndGuildMain, 'WndGuildMain');
  useTestSkins({ GuildMainSkin: '' });
  receive(wire.parseMyGuildInfo, { idGuild: 7 });
  // The skins are set anew between the two steps of the clock, so the home has to appear in the
  // second step, after the list has closed.
  testHost.advance(1000);
  useTestSkins();
  testHost.advance(4000);
  expect([WndGuildList.Ins.mIsShow, UIMgr.Ins.IsWndVisible(WND.WndGuildMain)]).toEqual([false, true]);
});

it('keeps one share a member, and asks for the page after the finished packages that it holds', () => {
  const link = TestLink.open();
  fillTable(s_rmbpackage_lev.Ins, [{ sk_lev_id: 2, sk_sdk: 0, sk_guild_redpackage_type: 1 }], 'sk_lev_id', 'sk_sdk');
  // These rows give a package of level 1 and type 1 two shares. The packages below have
  // `receivedNum` 2 and so count as emptied.
  fillTable(s_guild_redpackage.Ins, [{ sk_lev: 1, sk_type: 1, sk_num: 2 }], 'sk_lev', 'sk_type');
  receive(wire.parseMyGuildInfo, { idGuild: 7 });
  // Both shares belong to receiver 4, so the second, with 5 items, must be dropped.
  const shares = [9, 5].map((itemNum) => ({ idRedPackage: 1, idReceiver: 4, itemNum }));
  receive(packageWire.parseRedPackageLogList, shares);
  expect(ZXGuildMgr.Ins.GetRPLog(1)).toMatchObject([{ itemNum: 9 }]);

  const packages = Array.from({ length: 12 }, (_, i) => ({ idRedPackage: i + 1, idGuild: 7, lev: 1, rmbLev: 2, receivedNum: 2 }));
  const askedWith = (mRPOverNum: number) => {
    receive(packageWire.OnGuildRedPackageQueryOverRet, { mRPOverNum, packages });
    // Throws away earlier requests, so that the result holds only what `QueryOverRPInfo` sends.
    link.taken();
    ZXGuildMgr.Ins.QueryOverRPInfo();
    return link.taken();
  };
  // With 12 of 25 held the next page is 2. With 12 of 12 nothing is missing and no request goes
  // out.
  expect([askedWith(25), askedWith(12)]).toEqual([[['MsgT7VQ2.CreateGuildRedPackageQueryOver', { page: 2 }]], []]);
});

it("forgets the day's exchanges at midnight, and counts no empty place as one", () => {
  const storage = GuildStorageMgr.Ins;
  // One exchange is allowed here. Type 0 marks an empty place and must not use it up, while type
  // 301 does.
  receive(wire.parseExchange, { exchanges: 1, itemTypes: [0] });
  expect(storage.CheckExchangedMaxTimes()).toBe(false);
  receive(wire.parseExchange, { exchanges: 1, itemTypes: [301] });
  expect([storage.CheckExchanged(301), storage.CheckExchangedMaxTimes()]).toEqual([true, true]);
  Observer.dispatchEvent(Evt.newDay);
  expect(storage.CheckExchanged(301)).toBe(false);
});

it('asks for each log once at a time, and lists each line once', () => {
  const link = TestLink.open();
  const [help, battle] = [ZXGuildHelp.Ins, ZXGuildBattleMgr.Ins];
  // Maps each request to the answer the server would give. The query for the help log brings two
  // lists, the player's own and the guild's.
  const answers: Record<string, () => void> = {
    'MsgGuild.CreateGuildHelpLogQuery': () => {
      receive(wire.parseMyHelpLogList, [{ idHelpUser: 4 }]);
      receive(wire.parseHelpLogList, [{ idHelpUser: 4, idBeHelpUser: 5 }]);
    },
    'MsgGuild.CreateQueryGuildBattleLog': () => receive(wire.parseGuildBattleLog, [{ nFort: 1 }]),
    'MsgT7VQ2.CreateQueryGuildBattleGroupLog': () => receive(packageWire.parseGuildBattleGroupLogList, [{ idGuild1: 7 }]),
  };
  receive(wire.parseMyGuildInfo, { idGuild: 7 });
  link.taken();
  for (const _opening of [1, 2]) {
    // The second tap comes while the first request is still unanswered, and the second opening
    // comes after the answers. Neither may double a line.
    for (const _tap of [1, 2]) {
      help.QueryLogMsg();
      battle.SendLogMsg();
      battle.QueryGroupLog();
    }
    for (const [name] of link.taken()) answers[name]();
    const logs = [help.GetAllMyGHLog(), help.GetAllGHLog(), battle.GetLogs(false), battle.GroupLogList];
    expect(logs.map(({ length }) => length)).toEqual([1, 1, 1, 1]);
  }
});

it('finds the boxes of fallen bosses on the guild map, until a relogin', () => {
  const map = ZXGuildMapMgr.Ins;
  fillTable(s_guild_map.Ins, [{ sk_id: 1, sk_map_id: 100_028 }], 'sk_id');
  receive(wire.SetMapInfo, { curChapter: 1, bosses: [{ hp: 0 }, { hp: 5 }, { hp: 5 }, { hp: 0 }] });
  // `2 ** 31 + 1` sets the lowest and the highest bit of a 32-bit word. The highest matters
  // because JavaScript's bit operators yield a negative number for it.
  receive(wire.parseMapInfo, { boxFlag: [2 ** 31 + 1, 1] });
  expect([100_030, 100_031, 100_032, 100_448].map((id) => map.CheckMapBoxGiftHasGet(id))).toEqual([false, true, true, true]);
  // The first boss has fallen and its box is still there. The second is alive. The fourth has
  // fallen too, but its box is already marked as taken.
  expect([100_028, 100_029, 100_031].map((id) => map.HasMapBoxGiftGetByMapid(id))).toEqual([true, false, false]);
  expect(map.HasAnyMapBoxGiftGet()).toBe(true);
  Observer.dispatchEvent(Evt.relogin);
  expect([map.HasAnyMapBoxGiftGet(), map.CheckMapBoxGiftHasGet(100_031)]).toEqual([false, false]);
});

it('places the help boxes at a third of the bar and at its end', () => {
  // 5 reaches the first box at 33, and 10 the second at 100. 7 lies two fifths of the way between
  // them and gives 59, and 12 stays at the end of the bar.
  expect([0, 5, 7, 10, 12].map((done) => boxPercent(done, 5, 10))).toEqual([0, 33, 59, 100, 100]);
});

it('hands out jobs by merit, to the earlier member among equals, and leaves the rest out', () => {
  const member = (idMember: number, battlePower: number, joinTimeStamp: number) =>
    ({ idMember, battlePower, joinTimeStamp }) as GuildMemberInfo;
  const level = { sk_leader2_max_member: 1, sk_official_max_member: 0, sk_elite_max_member: 2 } as s_guild_up_item;
  // Member 4 has the most power and gets the single leading place. Members 3 and 1 tie at 5, so 3,
  // who joined earlier, comes first. Two elite places take both, and member 2 is left without a
  // job.
  const batch = appointments([member(1, 5, 2), member(2, 1, 0), member(3, 5, 1), member(4, 9, 3)], level, Merit.power);
  expect(batch.map(({ idMember, job }) => `${idMember}: ${job}`)).toEqual(['4: 100', '3: 98', '1: 98']);
});
