import { beforeEach, expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { PlayerInfo } from '#game/model/PlayerInfo';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { tapObject } from '#platform/input/TouchInput';
import { Button } from '#platform/ui/controls/Button';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/Msgh5new';
import { Ranking } from '#wire/Ranking';
import { readSkins } from '#world/content/skins/skins';
import { ContestMgr } from './ContestMgr';
import { swapOfFive, swapOfThree } from './swapRules';
import { WndContest3v3Ready } from './WndContest3v3Ready';

let link: TestLink;
let player: TestPlayer;
beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
});

/** Each letter is a field: "o" is still open, "x" is won. */
const open = (fields: string) => [...fields].map((field) => field === 'o');

it.each([
  ['ooo', [1, 2, undefined]],
  ['oxo', [undefined, undefined, 2]],
  ['xoo', [undefined, 2, undefined]],
])('of the three fields %s, the buttons 0-1, 1-2 and 0-2 swap with %j', (fields, others) => {
  expect([swapOfThree(open(fields), 0, 1), swapOfThree(open(fields), 1, 2), swapOfThree(open(fields), 0, 2)]).toEqual(others);
});

it('of more fields, a swap reaches over those that are won, but not past the last', () => {
  expect([0, 1, 2, 3].map((a) => swapOfFive(open('oxo'), a, a + 1))).toEqual([2, undefined, undefined, undefined]);
});

it('sends one swap at a time, none of equal teams, and another after a refusal', () => {
  receive(wire.parseFormInfo, { eForm: FormType.contest1, style: 1, posObj: [0, 77] });
  const wnd = openTestWindow(WndContest3v3Ready, readSkins('controls', 'items', 'pvp/contest'));
  wnd.Open(1_000_002, FormType.contest1);
  const swap = (name: string) => {
    link.taken();
    tapObject(wnd.ctr(name, Button) ?? new Button());
    return link.taken().map(([, request]) => request);
  };
  expect(swap('btnSwitch12')).toEqual([]);
  const swapped = [
    {
      forms: [
        { eForm: FormType.contest1, style: 0 },
        { eForm: FormType.contest2, style: 1 },
      ],
    },
  ];
  expect(swap('btnSwitch01')).toMatchObject(swapped);
  expect([swap('btnSwitch01'), player.tips]).toEqual([[], ['#320000239']]);
  receive(wire.OnContest3v3FormSetRet, { ok: 0 });
  expect(swap('btnSwitch01')).toMatchObject(swapped);
});

it('shares a report once, to the world for want of a guild, and lets no name shift its fields', () => {
  vi.spyOn(player, 'strFormat').mockImplementation((_, ...values) => values.join());
  ContestMgr.Ins.SetTargetPInfo(new PlayerInfo({ name: 'Ada,1,1' }));
  ContestMgr.Ins.ReqShare(Ranking.contest3v3, E_CHAT_TYPE.eCT_GUILD);
  for (const _ of [1, 2]) receive(wire.parseContestShareRet, { suc: 1, share: 1, idReport: 55 });
  expect(link.taken()).toMatchObject([
    ['Msgh5new.CreateContestShareReportReq', { mapType: MapType.contest3v3, share: 1 }],
    ['MsgVD.CreateChatMsg', { channel: E_CHAT_TYPE.eCT_WORLD, text: ',Ada 1 1,55,11', flag: 1 }],
  ]);
});

it('starts one contest at a time, and keeps its opponent for the result', () => {
  for (const [i, type] of [Ranking.contest3v3, Ranking.contest3v3, Ranking.contest].entries())
    ContestMgr.Ins.CreateContestMsg(new PlayerInfo({ id: 7 + i }), type);
  expect(link.taken()).toMatchObject([['Msgh5new.CreatePKReq', { idTarget: 7 }]]);
  expect(ContestMgr.Ins.ContestTargetInfo?.id).toBe(7);
});

it('asks for one replay after a double tap', () => {
  for (const _ of [1, 2]) ContestMgr.Ins.ReqReplay(Ranking.contest, 0);
  expect(link.taken().map(([name]) => name)).toEqual(['Msgh5new.CreateContestShareReportReq']);
});

it('says when there is no report to share or to replay', () => {
  for (const share of [1, 0]) receive(wire.parseContestShareRet, { suc: 0, share });
  expect(player.tips).toEqual(['#310403007', '#310403008']);
});
