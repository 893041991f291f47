/*
 * Tests the expedition from server record to request: the state of the team, the automatic choice,
 * the highlight's path and the buying of boxes. Server messages are fed in through receive, and
 * TestLink collects what the client sends. The setup before each test replaces tables and gifts
 * with small fixed values, so the expected numbers depend on these alone.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_gift } from '#game/data/tables/s_gift';
import { s_ms_expedition } from '#game/data/tables/s_ms_expedition';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { CardInfo } from '#game/model/CardInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { tapObject } from '#platform/input/TouchInput';
import { OnSacrificeRet } from '#wire/MsgCard2';
import * as wire from '#wire/MsgCommon';
import { movesTo } from './boxes';
import { EASY, LAST_BOX } from './difficulties';
import { sketchHero } from './MSLoanCardInfo';
import { automaticChoice } from './party/partyRules';
import { WndMSExpeditionBox } from './WndMSExpeditionBox';
import { ZXMSExpeditionMgr } from './ZXMSExpeditionMgr';

const GIFT = 50;
const expeditionMgr = () => ZXMSExpeditionMgr.Ins;
let link: TestLink;

beforeEach(() => {
  link = TestLink.open();
  // Five boxes lie on maps 3 to 15, so index 0 is map 3 and LAST_BOX, index 4, is map 15.
  const boxes = [3, 6, 9, 12, 15].map((map) => ({ sk_id: map, sk_rank: EASY, sk_map_id: map, sk_special_package: GIFT }));
  fillTable(s_ms_expedition.Ins, boxes, 'sk_id');
  vi.spyOn(s_gift.Ins, 'Query').mockReturnValue([new ItemBase(101, 5), new ItemBase(101, 9)]);
  // Each of the first four boxes can be bought twice, which leaves room for a repeated purchase;
  // the last box keeps its own limit of 1.
  vi.spyOn(s_vip2.Ins, 'QueryVipNum').mockReturnValue(2);
  expeditionMgr().SetRankType(EASY);
});

// The two booleans are the expected IsOneDead and IsAllDead. The hired hero's health comes from
// nHireCardHp: in the third case he counts as fallen although nCardHp lists 5 for him. Health that
// is left out counts as 0.
it.each([
  ['nobody has set out', { bLockCard: 0, idCard: [1], nCardHp: [0] }, false, false],
  ['no slot is filled', { bLockCard: 1, idHireCard: 9 }, false, false],
  ['only the hired hero has fallen', { bLockCard: 1, idCard: [1, 9], nCardHp: [5, 5], idHireCard: 9 }, true, false],
  ['only the hired hero stands', { bLockCard: 1, idCard: [1, 9], idHireCard: 9, nHireCardHp: 3 }, true, false],
  ['all have fallen', { bLockCard: 1, idCard: [1, 2] }, true, true],
])('%s', (_, team, one, all) => {
  receive(wire.parseUserMsExpeditionInfo, { rank: EASY, ...team });
  const party = expeditionMgr().GetUserInfo();
  expect([party?.IsOneDead(), party?.IsAllDead()]).toEqual([one, all]);
});

it('chooses the hired hero and the nine strongest', () => {
  // Hero ids run from 1 to 13 with strength n from 0 to 12. Hero 1 is the weakest, yet comes first
  // because he is lent; ids 13 down to 5 fill the other nine places.
  const offers = Array.from({ length: 13 }, (_, n) => ({ card: sketchHero(new CardInfo(n + 1), 0, 1, 1, n), isLent: n === 0 }));
  expect(automaticChoice(offers)).toEqual([1, 13, 12, 11, 10, 9, 8, 7, 6, 5]);
});

it('runs the highlight in whole rounds of at least 17 moves', () => {
  // With 10 slots, 17 moves round up to 2 rounds: 20 + 3 = 23. With 4 slots it takes 5 rounds: 20
  // + 1 = 21. A single slot needs 17 rounds.
  expect([movesTo(3, 10), movesTo(1, 4), movesTo(0, 1)]).toEqual([23, 21, 17]);
});

function openBox(index: number) {
  // A box opens only when curMap is greater than its map, so 16 unlocks even the one on map 15.
  receive(wire.parseUserMsExpeditionInfo, { rank: EASY, curMap: 16 });
  Object.assign(WndMSExpeditionBox.Ins, { mIdx: index });
  return openTestWindow(WndMSExpeditionBox);
}

it('buys the last box, which has a price, only at a tap', () => {
  vi.spyOn(s_sacrifice_price.Ins, 'QueryPrice').mockReturnValue(30);
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(99);
  const { ui } = openBox(LAST_BOX);
  // A record that arrives while the window is open must not trigger a purchase by itself, hence
  // the empty list before the tap.
  receive(wire.parseUserMsExpeditionInfo, { rank: EASY, curMap: 16 });
  expect(link.taken()).toEqual([]);
  tapObject(ui.btnGet);
  expect(link.taken()).toEqual([['MsgCommon.CreateMSExpeditionBox', { rank: EASY, mapId: 15 }]]);
});

it('buys again after a refusal, and after a prize that it does not show', () => {
  const popup = vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockImplementation(() => {});
  const window = openBox(0);
  // The second tap comes before any answer and must not send another request. Reading the link
  // also empties it, so each call counts its own taps only.
  const requestsOfTwoTaps = () => {
    tapObject(window.ui.btnGet);
    tapObject(window.ui.btnGet);
    return link.taken().length;
  };
  expect(requestsOfTwoTaps()).toBe(1);
  receive(OnSacrificeRet, { eType: 64, suc: 0 });
  expect(requestsOfTwoTaps()).toBe(1);
  // Item 777 is not in the mocked gift, which holds only item 101, so the window cannot show it as
  // a prize and must pass it to the popup, then accept taps again.
  const stranger = [new ItemBase(777, 1)];
  window.PlayAni(stranger);
  receive(OnSacrificeRet, { eType: 64, suc: 1 });
  expect([popup.mock.calls, requestsOfTwoTaps()]).toEqual([[[stranger]], 1]);
});
