/*
 * Drives the achievements window through a test link: the tests send progress as the server would,
 * tap the window's controls, and compare the rows, tips and requests that follow. A fresh player,
 * link and window are set up before each test, with four types of goals that all bring the same
 * package. The cases cover the order of the rows, claiming one or all, a lost link, and the
 * question about guild honour.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { InitNet } from '#game/msg/InitNet';
import { TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { NetMgr } from '#game/net/NetMgr';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgAchieve2';
import { readSkins } from '#world/content/skins/skins';
import { ACHIEVEMENTS } from './entries';
import { WndAchieve } from './WndAchieve';
import type { WndAchieve_tbl2 } from './WndAchieve_tbl';

const BOX = 120047;
const WINS = 120207;
const DRAWS = 120059;
const GIFTS = 120100;
const PACKAGE = 7;
let player: TestPlayer;
let link: TestLink;
let wnd: WndAchieve;

/** The server reports the player's progress with a type, and what he has claimed. */
const progress = (achieveType: number, curVal: number, getVal = 0) => {
  // The message is followed by a frame, so the expectations after it see what the window drew. A
  // getVal of 10 means that the goal at 10 was already claimed.
  link.send(wire.parseAcieveUserVal, { achieveType, getVal, curVal });
  testHost.frame();
};
const listed = () => {
  const { DataList0: list } = wnd.ui;
  return Array.from({ length: list.numElements }, (_, i) => (list.getVirtualElementAt(i) as WndAchieve_tbl2).data.info.sk_achieveType);
};

const rewardsHold = (sk_itemtype: number) =>
  fillTable(s_gift.Ins, [{ sk_package_id: PACKAGE, sk_itemtype, sk_item_data: 5 }], 'sk_package_id', 'sk_itemtype');

beforeEach(() => {
  player = new TestPlayer();
  InitNet();
  link = TestLink.open();
  // Each type gets a goal at 10 and one at 20. The ids follow from the index of the type: BOX has
  // 1 and 2, WINS 11 and 12, DRAWS 21 and 22, GIFTS 31 and 32.
  const goals = [BOX, WINS, DRAWS, GIFTS].flatMap((type, i) => [10, 20].map((goal, n) => ({ type, goal, id: 10 * i + n + 1 })));
  fillTable(
    s_achieve.Ins,
    goals.map(({ type, goal, id }) => ({ sk_id: id, sk_achieveType: type, sk_typeID: 2, sk_goalVal: goal, sk_achieveItem: PACKAGE })),
  );
  rewardsHold(Item.gold);
  // Only DRAWS counts as a type that begins again, which puts it before WINS and GIFTS while all
  // three are running.
  vi.spyOn(ZX_GLOBAL, 'TOTAL_DAILY_ACHIEVE_TYPE', 'get').mockReturnValue([DRAWS]);
  WndAchieve.Ins.Open(ACHIEVEMENTS);
  wnd = openTestWindow(WndAchieve, readSkins('hub'));
  // Drops what was sent while the window opened, so that each test sees only its own requests.
  link.taken();
});

it('lists what can be claimed first, and keeps goals that begin again', () => {
  expect(listed()).toEqual([DRAWS, WINS, GIFTS]);
  // 12 of 10 makes the first goal claimable, but the row keeps its place. Only the OnUpdateUI
  // below sorts the list anew and brings GIFTS to the top.
  progress(GIFTS, 12);
  wnd.OnUpdateUI();
  testHost.frame();
  expect(listed()).toEqual([GIFTS, DRAWS, WINS]);
  // An entry stays in its place while there is something to do with it.
  progress(WINS, 12);
  expect(listed()).toEqual([GIFTS, DRAWS, WINS]);
  // Both types are now claimed up to their last goal. GIFTS leaves the list, while DRAWS begins
  // again and therefore moves to the end.
  progress(GIFTS, 20, 20);
  progress(DRAWS, 20, 20);
  expect(listed()).toEqual([WINS, DRAWS]);
});

it('claims one, or all and then waits for all the answers', () => {
  const claimed = () => link.taken().map(([, record]) => record);
  tapObject(wnd.ui.btnGetAll);
  expect([claimed(), player.tips.splice(0)]).toEqual([[], ['#320000421']]);
  for (const type of [BOX, WINS]) progress(type, 12);
  wnd.TouchCtrl('DataList0', listed().indexOf(WINS), 'btn_do');
  expect(claimed()).toEqual([expect.objectContaining({ achieveId: 11 })]);
  // The first tap sends one request for each of the two types. The second finds answers missing
  // and brings only the tip.
  tapObject(wnd.ui.btnGetAll);
  tapObject(wnd.ui.btnGetAll);
  expect(claimed()).toEqual([BOX, WINS].map((achieveType) => expect.objectContaining({ achieveType })));
  expect(player.tips).toEqual(['#320000420']);
  for (const type of [BOX, WINS]) progress(type, 12, 10);
  // The new claimed value is already known, but the text still shows the old goal, because the
  // window does not listen to progress until both answers are in.
  expect(wnd.ui.CurPrg1.text).toBe('12/10');
  for (const _ of [BOX, WINS]) link.send(wire.OnGetAllRet);
  testHost.frame();
  // After the claim at 10 the next goal is 20, so the bar shows 100 * (12 - 10) / (20 - 10) = 20.
  expect([wnd.ui.CurPrg1.text, wnd.ui.ProBar0.value]).toEqual(['12/20', 20]);
  progress(BOX, 20, 20);
  expect(wnd.ui.ProBar0.value).toBe(100);
});

it('can claim all again after the link was lost before the answers, or was down', () => {
  progress(WINS, 12);
  tapObject(wnd.ui.btnGetAll);
  Observer.dispatchEvent(Evt.linkLost);
  link.taken();
  // The first tap after the loss fails to send and must not count as waiting. The second then
  // sends its single request without a tip.
  vi.spyOn(NetMgr, 'SendMsgToServer').mockReturnValueOnce(false);
  tapObject(wnd.ui.btnGetAll);
  tapObject(wnd.ui.btnGetAll);
  expect([link.taken().length, player.tips]).toEqual([1, []]);
});

it.each([
  ['all rewards', BOX, () => tapObject(wnd.ui.btnGetAll), ['MsgAchieve2.CreateGetAll', expect.objectContaining({ achieveType: BOX })]],
  ['a box', BOX, () => tapObject(wnd.ui.btnAchiBox), ['MsgAchieve2.CreateGet', expect.objectContaining({ achieveId: 1 })]],
  [
    'one reward',
    WINS,
    () => wnd.TouchCtrl('DataList0', 0, 'btn_do'),
    ['MsgAchieve2.CreateGet', expect.objectContaining({ achieveId: 11 })],
  ],
])('warns who would lose guild honour by claiming %s', (_, type, claim, request) => {
  vi.spyOn(ZXGuildMgr.Ins, 'GetMyGuildInfo').mockReturnValue(undefined);
  rewardsHold(Item.guildHonour);
  progress(type, 12);
  wnd.OnUpdateUI();
  testHost.frame();
  claim();
  // Before the player agrees, the question is open and no request has left.
  expect([player.asked, link.taken()]).toEqual(['#320000482', []]);
  player.pressYes();
  expect(link.taken()).toEqual([request]);
});
