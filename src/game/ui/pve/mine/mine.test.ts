import { beforeEach, expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlMineReqParam } from '#game/battle/flow/params';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_ore_vein, s_ore_vein_item } from '#game/data/tables/s_ore_vein';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import type { MyGuildInfo } from '#game/ui/guild/home/guildRecords';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { EventInfo } from '#game/ui/pvp/arena/EventInfo';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { tapObject } from '#platform/input/TouchInput';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgT7VQ2';
import { KuangBattleMgr } from './KuangBattleMgr';
import { hpPercentOf } from './mineRecords';
import { pointRateText } from './rates';
import { chainBonusOf, isBacked, isHeldWhole, MineFight, POSITIONS } from './veins';
import { WndMineMain } from './WndMineMain';
import { WndMineRecord } from './WndMineRecord';

const ME = 1_000_001;
const mines = () => KuangBattleMgr.Ins;
const file = (sk_id: number, idUser: number, guildName = '') => receive(wire.OreVeinBattleInfo, [{ sk_id, idUser, guildName }]);

let player: TestPlayer;

beforeEach(() => {
  player = new TestPlayer();
  const veins = [1, ...POSITIONS.map((pos) => 30 + pos)].map((sk_id) => ({
    sk_id,
    sk_group: Math.floor(sk_id / 10),
    sk_index: sk_id % 10,
  }));
  fillTable(s_ore_vein.Ins, veins, 'sk_id');
  vi.spyOn(ZXComAttrMgr.Ins, 'Query').mockImplementation((key) => (key === Attr.roleId ? ME : 0) as never);
});

it.each([
  ['alone', [1], 0, false],
  ['two that are linked', [1, 2], 1000, false],
  ['two that are not', [1, 9], 0, false],
  ['a chain to the middle, and one apart', [1, 2, 5, 9], 1500, true],
  ['a middle that is not linked', [1, 3, 5], 1000, false],
  ['the whole area', POSITIONS, 5000, true],
])('position 1, %s', (_, held, bonus, backed) => {
  const guildAt = (pos: number) => (held.includes(pos) ? 'Ours' : 'Theirs');
  expect([chainBonusOf(1, guildAt), isBacked(1, guildAt), isBacked(5, guildAt), isHeldWhole(guildAt)]).toEqual([
    bonus,
    backed,
    false,
    held.length === 9,
  ]);
  for (const pos of POSITIONS) file(30 + pos, pos, guildAt(pos));
  expect([mines().GetAddition(3, 1), mines().GetIsHaveHelper(3, 1), mines().GetIsHaveHelper(3, 5)]).toEqual([bonus, backed, false]);
});

it('cuts HP to two decimals, keeps a beaten line-up above 0, and takes no total for full', () => {
  expect([hpPercentOf(2, 3), hpPercentOf(0, 500), hpPercentOf(7, 7), hpPercentOf(0, 0)]).toEqual([66.66, 0.01, 100, 100]);
});

it('follows the player from his private mine into a chain, and out of it again', () => {
  receive(wire.PersonalOreVeinInfo, { idOreVein: 1, nEndTime: 99 });
  expect(mines().GetMyKuangInfo()).toMatchObject({ group: 0, pos: 1, idUser: ME });
  file(31, ME, 'Ours');
  file(32, 2, 'Ours');
  receive(wire.UserOreVeinInfo, { u8ViePos: 31 });
  expect([mines().getHasPrivatePos(), mines().Addition, mines().mConnectPeopleNum]).toEqual([false, 1000, 2]);
  file(31, 0);
  receive(wire.UserOreVeinInfo, { u8ViePos: 0 });
  expect([mines().GetMyKuangInfo(), mines().getBattleInfo(3, 1), mines().Addition, mines().mConnectPeopleNum]).toEqual([
    undefined,
    undefined,
    0,
    0,
  ]);
});

it('shows the points won in a fight, without those from digging and those that every fight gives', () => {
  fillTable(s_ore_vein.Ins, [{ sk_id: 35, sk_group: 3, sk_index: 5, sk_award_point: 20 }], 'sk_id');
  fillTable(s_config.Ins, [{ sk_id: 'AWARD_OREVEIN_FIGHT_POINT_MINUTE', sk_val: 2 }], 'sk_id');
  const scoreAfter = (u8ViePos: number, u32TodayPoint: number) => {
    receive(wire.UserOreVeinInfo, { u8ViePos, u32TodayPoint });
    return mines().Score;
  };
  scoreAfter(31, 100);
  mines().SetLastTarget(35);
  expect([scoreAfter(31, 115), scoreAfter(35, 115 + 40 + 7), scoreAfter(35, 500)]).toEqual([0, 7, 7]);
});

it.each([
  ['the holder of the middle, who fights for him', 5, 40],
  ['the neighbour himself, if the player holds the middle', ME, 70],
])('remembers the HP of whom the player attacks: %s', (_, idMiddle, percent) => {
  TestLink.open();
  receive(wire.OreVeinBattleInfo, [
    { sk_id: 32, idUser: 2, guildName: 'Ours', curHp: 70, totalHp: 100 },
    { sk_id: 35, idUser: idMiddle, guildName: 'Ours', curHp: 40, totalHp: 100 },
  ]);
  BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlMineReqParam(), { sk_id: 32, opType: MineFight.holder }));
  expect(mines().GetLastHpPercent()).toBe(percent);
});

it('lets the multiplier of an area end', () => {
  const now = TimeSeviceGet.Ins.NowSec;
  receive(wire.OreVeinRandAddInfo, [
    { group: 1, nExtAdd: 2, nEndTime: now + 10 },
    { group: 2, nExtAdd: 2, nEndTime: now },
  ]);
  const vein = Object.assign(new s_ore_vein_item(), { sk_award_point: 100 });
  const [running, over] = [1, 2].map((area) => pointRateText(vein, mines().GetOreVeinRandAddInfo(area), 1500));
  expect([running, over]).toEqual(['#20010412 230 100 2 1.15', '#20010404 115 100 1.15 1.15']);
});

it('gives a fight the avatar at its own place in the list of opponents', () => {
  const fights = [{ atker: ME }, { defender: ME }].map((sides) => Object.assign(new EventInfo(), sides));
  vi.spyOn(ZXPVPMgr.Ins, 'GetEventList').mockReturnValue(fights);
  vi.spyOn(ZXPVPMgr.Ins, 'GetTargetInfo').mockImplementation((_, index) => ({ avatarUrl: `face${index}` }) as ToptenzUserInfo);
  const { ui } = openTestWindow(WndMineRecord);
  tapObject(ui.btnTab[0]);
  expect([ui.list.dataProvider?.length, ui.list.dataProvider?.getItemAt(0)]).toMatchObject([1, { avatarUrl: 'face1' }]);
});

it('reports a share, and starts its minute, only when it has gone out', () => {
  vi.spyOn(ZXGuildMgr.Ins, 'GetMyGuildInfo').mockReturnValue({ idGuild: 7, lev: 1, guildName: 'Ours' } as MyGuildInfo);
  const { ui } = openTestWindow(WndMineMain);
  const share = () => {
    tapObject(ui.btnShare);
    player.pressYes();
  };
  share();
  expect(player.tips).toEqual([]);
  TestLink.open();
  share();
  tapObject(ui.btnShare);
  expect(player.tips).toEqual(['#20010383', '#20010391']);
});
