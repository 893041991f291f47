/*
 * Checks that the draw window copes with an answer that comes after it has closed or that belongs
 * to another draw. Answers arrive through `receive`, and a stub in place of AddItem collects the
 * item types that would be shown. Each test compares these with the number of requests sent.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import type { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_lottery } from '#game/data/tables/s_lottery';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { MsgLottery } from '#game/msg/MsgLottery';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { tapObject } from '#platform/input/TouchInput';
import { parsePickCard } from '#wire/MsgLottery';
import { ZXKataMgr } from '../cards/ZXKataMgr';
import { KATA_DRAW } from './boxPoints';
import { WndKataLottery } from './WndKataLottery';

const HERO_DRAW = 1;

let link: TestLink;
let shown: number[];

beforeEach(() => {
  link = TestLink.open();
  new TestPlayer();
  shown = [];
  fillTable(s_lottery.Ins, [{ sk_id: KATA_DRAW }], 'sk_id');
  // No bag is filled here, so the real check would find no free position and stop every draw.
  vi.spyOn(ZXKataMgr.Ins, 'hasRoomFor').mockReturnValue(true);
  vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockImplementation((items: readonly ItemBase[]) => {
    shown.push(...items.map(({ itemType }) => itemType));
  });
});

const drawn = (kind: number, itemType: number) => receive(parsePickCard, { kind, show: 1, items: [{ itemType, itemNum: 1 }] });

it('shows what was drawn when the window has been closed before the answer', () => {
  const wnd = openTestWindow(WndKataLottery);
  tapObject(wnd.ui.btnLottery1);
  wnd.SimpleClose();
  drawn(KATA_DRAW, 7);
  // One request went out, and its reward was shown although there was no open window left to play
  // the effect.
  expect([link.taken().length, shown]).toEqual([1, [7]]);
});

it('waits for the draw of another window, and does not take its result for its own', () => {
  const wnd = openTestWindow(WndKataLottery);
  // Sent straight through the shared `drawing`, as another window would do. While it awaits its
  // answer, the tap below must not send a second request.
  ZXLotteryMgr.Ins.drawing.send(MsgLottery.CreatePickCard(HERO_DRAW, false, false, false));
  tapObject(wnd.ui.btnLottery1);
  drawn(HERO_DRAW, 5);
  // Closing shows whatever the window still holds, so an empty `shown` afterwards proves that it
  // never took item 5.
  wnd.SimpleClose();
  expect([link.taken().length, shown]).toEqual([1, []]);
});
