/*
 * These tests feed server messages to the help code through `receive` and check what the player
 * gets to see: refusal tips, the notice about a finished help, and lines in the guild chat. The
 * setup before each test gives a new player, a clock that stands at 10,000 seconds, a timeout of
 * 600 seconds, one help a day, and a tower reached up to `FLOOR`. `call` builds on that state, so
 * a test names only the fields in which its call differs.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { UIFlyWndMgr2 } from '#game/ui/common/notices/UIFlyWndMgr2';
import type { MyGuildInfo } from '#game/ui/guild/home/guildRecords';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { MapType } from '#wire/MapType';
import { DiyRet } from '#wire/Msgh5new';
import * as wire from '#wire/MsgVD';
import { UserData } from '#wire/UserData';
import { E_CHAT_TYPE } from '../chat/E_CHAT_TYPE';
import { ZXChatMgr } from '../chat/ZXChatMgr';
import { HELP_EVENT_STATUS, HELPS_A_DAY } from './HelpInfo';
import { ZXSeekHelpMgr } from './ZXSeekHelpMgr';

const { eHES_CREATE, eHES_OVER, eHES_BATTLE } = HELP_EVENT_STATUS;
const [ME, OTHER] = [0, 77];
const FLOOR = 2_700_005;
const TIME_OUT_S = 600;

let player: TestPlayer;

/**
 * The defaults describe an open call by another player, made at the present second on a floor the
 * player has reached. `fields` is spread last and so overrides them.
 */
const call = (fields: object) =>
  receive(wire.parseHelpInfo, {
    nEventId: 1,
    nUserId: OTHER,
    u32Status: eHES_CREATE,
    u32CreateTime: TimeSeviceGet.Ins.NowSec,
    u32MapType: MapType.trialTower,
    u32MapId: FLOOR,
    ...fields,
  });

beforeEach(() => {
  TestLink.open();
  player = new TestPlayer();
  vi.spyOn(TimeSeviceGet.Ins, 'NowSec', 'get').mockReturnValue(10_000);
  fillTable(s_config.Ins, [{ sk_id: 'HELP_ENENT_TIMEOUT', sk_val: TIME_OUT_S }], 'sk_id');
  fillTable(s_vip2.Ins, [{ sk_id: HELPS_A_DAY, sk_vip0: 1 }], 'sk_id');
  receive(wire.parseActivityMapInfo, [{ AType: MapType.trialTower, nCurMap: FLOOR }]);
});

// Each row spoils one condition and leaves the others valid. The second call dates from 10,000 -
// 600 - 1 = 9,399, so it is 601 seconds old, one more than the timeout. In the last row the one
// help of the day is used up.
it.each([
  ['on a map that the player has not passed', { u32MapId: FLOOR + 1 }, 0, '#310400003'],
  ['that has timed out', { u32CreateTime: 10_000 - TIME_OUT_S - 1 }, 0, '#310400017'],
  ['that somebody is fighting', { u32Status: eHES_BATTLE }, 0, '#310400032'],
  ['when no help is left', {}, 1, '#310400004'],
])('refuses to answer a call %s', (_, fields: { u32MapId?: number; u32Status?: number; u32CreateTime?: number }, u32HelpCount, tip) => {
  call(fields);
  receive(wire.parseUserHelpInfo, { u32HelpCount });
  ZXSeekHelpMgr.Ins.CheckHelpOtherReq(MapType.trialTower, fields.u32MapId ?? FLOOR, 1);
  expect(player.tips).toEqual([tip]);
});

it('tells of each help once, and of the next only when the server has stored the last', () => {
  vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(true);
  const notice = vi.spyOn(UIFlyWndMgr2.Ins, 'openHelpEnd').mockImplementation(() => undefined as never);
  const helped = (nEventId: number) => call({ nEventId, nUserId: ME, u32Status: eHES_OVER, u32MapId: FLOOR + nEventId });
  helped(1);
  helped(2);
  expect(notice).toHaveBeenCalledTimes(1);
  // Two confirmations arrive, one for each help. Both results are then sent again, and the final
  // list must still hold each floor only once.
  receive(DiyRet, { key: UserData.helpNoticeFirst });
  receive(DiyRet, { key: UserData.helpNoticeFirst });
  helped(1);
  helped(2);
  expect(notice.mock.calls.map(([help]) => help.u32MapId)).toEqual([FLOOR + 1, FLOOR + 2]);
});

it('adds a result to the guild chat once, though it comes with each list', () => {
  vi.spyOn(BattleMgr.Ins, 'IsEnteredGame').mockReturnValue(true);
  vi.spyOn(ZXGuildMgr.Ins, 'GetMyGuildInfo').mockReturnValue({ idGuild: 7 } as MyGuildInfo);
  const result = { nEventId: 1, nUserId: OTHER, u32Status: eHES_OVER, u32CreateTime: 9_000, u32CompleteTime: 9_100, u32MapId: FLOOR };
  const unread = [1, 2].map(() => {
    receive(wire.parseHelpList, [{ ...result, players: [{ szName: 'Bob' }, { szName: 'Ann' }] }]);
    return [ZXChatMgr.Ins.GetUnreadNum(E_CHAT_TYPE.eCT_GUILD), ZXChatMgr.Ins.GetMsgChat(E_CHAT_TYPE.eCT_GUILD).length];
  });
  // The two lines are the call itself and the one that names the helper. The second list replaces
  // them, so neither the unread number nor the length grows to 4.
  expect(unread).toEqual([
    [2, 2],
    [2, 2],
  ]);
});
