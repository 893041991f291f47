/*
 * Checks the stone lottery through its windows and its star reader. Tables and amounts are filled
 * or mocked first, then a window is opened and its controls are tapped, and the test looks at what
 * was sent, asked or drawn. Server answers come in through `receive` with the real parsers, so the
 * order of tap, answer and reopening is part of what is tested.
 */
import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_gift } from '#game/data/tables/s_gift';
import { s_kata_card } from '#game/data/tables/s_kata_card';
import { s_lottery_stone_gift } from '#game/data/tables/s_lottery_stone_gift';
import { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { UIEffect } from '#game/ui/common/UIEffect';
import { ZXKataMgr } from '#game/ui/kata/cards/ZXKataMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { parseStoneLotteryInfo } from '#wire/MsgCommon';
import { parseUserDataInfo } from '#wire/Msgh5new';
import { UserRecord } from '#wire/UserRecord';
import { Lottery_STONE_STATES } from './NewLotteryMgr';
import { WndStoneLotteryBuy } from './WndStoneLotteryBuy';
import { WndStoneLotteryGiftEx } from './WndStoneLotteryGiftEx';
import { WndStoneLotteryWheel } from './WndStoneLotteryWheel';
import { ZxLotteryStoneMgr } from './ZxLotteryStoneMgr';

const KATA_CARD = 9001;

// Box 1 is the gift and box 2 the replacement. The gift holds two kata cards, so one free place
// sends nothing and two places send the request with choice 0. The replacement skips the check for
// room, so it goes out with choice 1 even at 0 places.
it.each([
  ['the gift without room for its kata cards', 1, 1, []],
  ['the gift with room', 1, 2, [{ star: 5, choice: 0 }]],
  ['the replacement without room', 2, 0, [{ star: 5, choice: 1 }]],
])('the choice window and %s', (_, box, freePlaces, sent) => {
  fillTable(
    s_lottery_stone_gift.Ins,
    [{ sk_type: 1, sk_star: 5, sk_gift: 7, sk_replace_item: 101, sk_replace_num: 1 }],
    'sk_type',
    'sk_star',
  );
  fillTable(s_kata_card.Ins, [{ sk_id: KATA_CARD }]);
  // Only item types with a row in `s_kata_card` need a place. The 500 pieces of item 101 have
  // none, so the sum that is compared with the free places is 2, not 502.
  vi.spyOn(s_gift.Ins, 'Query').mockReturnValue([new ItemBase(KATA_CARD, 2), new ItemBase(101, 500)]);
  vi.spyOn(ZXKataMgr.Ins, 'GetFreePos').mockReturnValue(freePlaces);
  const link = TestLink.open();
  const choice = openTestWindow(WndStoneLotteryGiftEx);
  choice.Open(1, 5);
  tapObject(choice.ui.btnCheck[box]);
  tapObject(choice.ui.btn_get);
  expect(link.taken().map(([, request]) => request)).toEqual(sent);
});

it('shows which stars a spin has cost, though its answer finds the page opened again', () => {
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(1000);
  const effects = vi.spyOn(UIEffect, 'AddEffectFront').mockReturnValue(undefined);
  TestLink.open();
  const { ui } = openTestWindow(WndStoneLotteryWheel);
  // Before the spin the player has a stone of kind 1 with three stars, in slots 1 and 2 of the
  // record.
  receive(parseUserDataInfo, { nType: UserRecord.stoneLottery, arrData: [0, 1, 3] });
  tapObject(ui.btnLottery_pay);
  WndStoneLotteryWheel.Ins.SimpleClose();
  openTestWindow(WndStoneLotteryWheel);
  // The answer comes only after the page was closed and opened again, so the stars lost must be
  // found without anything the first opening had drawn.
  receive(parseStoneLotteryInfo, { u8StoneType: 2, u8Star: 2, u8LotteryStates: Lottery_STONE_STATES.eLSSS_DOWN, u8ChangeStar: 2 });
  // Eighty steps of 50 ms make 4 s, which lets the timed effects play out.
  for (let i = 0; i < 80; i++) testHost.advance(50);
  // Turns the controls on which an effect was started back into their places in the row.
  expect([...ui.ani_lev.entries()].filter(([, star]) => effects.mock.calls.some(([place]) => place === star)).map(([n]) => n)).toEqual([
    2, 3,
  ]);
});

it('asks about no further bundle while one is on its way, because the next may hold less', () => {
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(1000);
  vi.spyOn(ActInfoMgr.Ins, 'QueryActInfo').mockReturnValue(Object.assign(new ActInfo(0), { endTime: 9912312359 }));
  const player = new TestPlayer();
  TestLink.open();
  const { btnbuy } = openTestWindow(WndStoneLotteryBuy).ui;
  tapObject(btnbuy);
  expect(player.asked).toMatch(/^#440000549/);
  player.pressYes();
  // No answer to the first purchase has been received at this point, so this second tap must not
  // bring up a question.
  tapObject(btnbuy);
  expect(player.asked).toBeUndefined();
});

it('reads the stars of the stones from the digits of one number', () => {
  receive(parseUserDataInfo, { nType: UserRecord.stoneLottery, arrData: [0, 0, 0, 0, 0, 352141] });
  const stones = ZxLotteryStoneMgr.Ins;
  // Stones 0 and 7 lie outside the range and give 0. Stones 1 and 3 both have one star, and the
  // first of them is the one that `GetMinStart` names.
  expect([0, 1, 2, 6, 7].map((stone) => stones.GetStarLev(stone))).toEqual([0, 1, 4, 3, 0]);
  expect([stones.GetMinStartNum(), stones.GetMinStart(), stones.GetMaxStartNum()]).toEqual([1, 1, 5]);
});
