/*
 * Tests the voyage windows and `ZxVoyageMgr` by feeding in server messages and looking at the
 * windows, the requests and the getters that result. The cases cover answers that arrive late, a
 * mission that ends during a question, and the conditions for buying a refresh privilege.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { s_void_explore } from '#game/data/tables/s_void_explore';
import { s_voyage_need } from '#game/data/tables/s_voyage_need';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';
import { parseVoyageDispatch, parseVoyageEventList, parseVoyageList, SetAttrPlain } from '#wire/Msgh5new';
import { parseVoidDispatch } from '#wire/MsgT7VQ2';
import { WndVoidVoyageDetail } from '../voidVoyage/WndVoidVoyageDetail';
import { WndVoyageDetail } from './WndVoyageDetail';
import { WndVoyageList } from './WndVoyageList';
import { ZxVoyageMgr } from './ZxVoyageMgr';

/**
 * The index of an event here is also the slot in which it is opened.
 */
const EVENTS = [7, 8];
let link: TestLink;

beforeEach(() => {
  link = TestLink.open();
  fillTable(
    s_void_explore.Ins,
    EVENTS.map((sk_id) => ({ sk_id })),
    'sk_id',
  );
  // The run time of 600 seconds is what the test of the ended mission lets pass.
  fillTable(
    s_voyage_need.Ins,
    EVENTS.map((sk_voyage_eventid) => ({ sk_voyage_eventid, sk_quality: 1, sk_run_time: 600 })),
    'sk_voyage_eventid',
  );
});

it.each([
  ['voyage', WndVoyageDetail, () => receive(parseVoyageDispatch, { result: 1 })],
  ['void voyage', WndVoidVoyageDetail, () => receive(parseVoidDispatch, { result: 1 })],
])('the heroes of a %s can be chosen while the last ones are being sent', (_, window, answer) => {
  const show = (pos: number) => {
    window.Ins.Open(pos, EVENTS[pos]);
    const wnd = openTestWindow<WndVoyageDetail | WndVoidVoyageDetail>(window);
    if (wnd instanceof WndVoidVoyageDetail) wnd.OnSetCard(5);
    return wnd;
  };
  const wnd = show(0);
  wnd.TouchCtrl('btnDispatch');
  // The window closes before the answer arrives and opens again for the second event. The first
  // answer must not close it then; only the answer to the second dispatch may.
  wnd.SimpleClose();
  show(1);
  answer();
  expect(!!wnd.curSkin).toBe(true);
  wnd.TouchCtrl('btnDispatch');
  answer();
  expect(!!wnd.curSkin).toBe(false);
});

it('does not pay for a mission that has ended while the player was asked', () => {
  const player = new TestPlayer();
  const now = TimeSeviceGet.Ins.NowSec;
  // With one of this item, the tap on the speed button asks about the item and not about diamonds.
  receive(SetAttrPlain, { attributeId: Item.bottledWind, value: 1 });
  receive(parseVoyageList, [{ id: 3, eventID: 7, arrCard: [0, 0, 0], time: now }]);
  const wnd = openTestWindow(WndVoyageList);
  wnd.TouchCtrl('btnTab1');
  // Discards the requests made so far, so that only the completion is compared below.
  link.taken();
  const speedWhen = (passed: number) => {
    wnd.TouchCtrl('list', 0, 'btnSpeed');
    // The clock moves only after the tap: the question appears while the mission runs, and yes is
    // pressed once the time has passed.
    const clock = vi.spyOn(TimeSeviceGet.Ins, 'NowSec', 'get').mockReturnValue(now + passed);
    player.pressYes();
    clock.mockRestore();
    return link.taken().map(([, request]) => request);
  };
  // At exactly 600 seconds the end is no longer later than now, so `speed` must be 0.
  expect(speedWhen(600)).toEqual([{ id: 3, speed: 0, all: 0 }]);
});

// Every case changes one value of a player who can just afford the epic privilege. In the last
// case he owns it, and his 2480 diamonds fall short of the 2980 for the next one.
it.each([
  ['the player can buy it', {}, true],
  ['he lacks the card before it', { mSuperEndTime: 0 }, false],
  ['his VIP level is too low', { vip: 4 }, false],
  ['he has too few diamonds', { diamonds: 2479 }, false],
  ['he has it, and not the diamonds for the next one', { mEpicRefreshPrivilege: 1 }, false],
])('reminds of a refresh privilege: %s', (_, change, isReminded) => {
  fillTable(s_config.Ins, [
    { sk_key: 'BUY_EPIC_PRIVILEGE_VIP_LEV', sk_val: 5 },
    { sk_key: 'BUY_LEGEND_PRIVILEGE_VIP_LEV', sk_val: 5 },
  ]);
  fillTable(
    s_sacrifice_price.Ins,
    [
      { sk_type: BuyType.voyageEpicCard, sk_count: 1, sk_emoney_price: 2480 },
      { sk_type: BuyType.voyageLegendCard, sk_count: 1, sk_emoney_price: 2980 },
    ],
    'sk_type',
    'sk_count',
  );
  // `change` is spread last so that it overrides the defaults. What remains after `vip` and
  // `diamonds` goes into the event list.
  const { vip, diamonds, ...cards } = { vip: 5, diamonds: 2480, mSuperEndTime: 1, ...change };
  receive(SetAttrPlain, { attributeId: Attr.vipLevel, value: vip });
  receive(SetAttrPlain, { attributeId: Item.diamonds, value: diamonds });
  receive(parseVoyageEventList, { eventID: [0, 0, 0, 0, 0, 0], ...cards });
  expect(ZxVoyageMgr.Ins.isLastThreeCanBuy).toBe(isReminded);
});
