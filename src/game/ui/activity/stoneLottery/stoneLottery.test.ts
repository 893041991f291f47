import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_gift } from '#game/data/tables/s_gift';
import { s_kata_card } from '#game/data/tables/s_kata_card';
import { s_lottery_stone_gift } from '#game/data/tables/s_lottery_stone_gift';
import { TestLink } from '#game/msg/testing/TestLink';
import { ZXKataMgr } from '#game/ui/kata/cards/ZXKataMgr';
import { tapObject } from '#platform/input/TouchInput';
import { WndStoneLotteryGiftEx } from './WndStoneLotteryGiftEx';

const KATA_CARD = 9001;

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
  vi.spyOn(s_gift.Ins, 'Query').mockReturnValue([new ItemBase(KATA_CARD, 2), new ItemBase(101, 500)]);
  vi.spyOn(ZXKataMgr.Ins, 'GetFreePos').mockReturnValue(freePlaces);
  const link = TestLink.open();
  const choice = openTestWindow(WndStoneLotteryGiftEx);
  choice.Open(1, 5);
  tapObject(choice.ui.btnCheck[box]);
  tapObject(choice.ui.btn_get);
  expect(link.taken().map(([, request]) => request)).toEqual(sent);
});
