/*
 * Plays draws through the real window with server messages fed in by hand, and reads the prizes
 * from the last call to the mocked reward window. The cases cover a rune that arrives during a
 * draw and an answer that arrives after the window was closed and opened again.
 */
import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_turntable_cost } from '#game/data/tables/s_turntable_cost';
import { s_turntable_gift } from '#game/data/tables/s_turntable_gift';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ANSWER_LIMIT_MS } from '#game/msg/RequestGuard';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Item } from '#wire/Item';
import { parseTurntableRet, parseUserTurntableRecList } from '#wire/MsgVD';
import { WndLuckyRoulette } from './WndLuckyRoulette';

const [GEM, RUNE] = [102, 7001];

it('holds a rune back only for the draw under way, and shows it once', () => {
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(1000);
  const rewardWindow = vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockImplementation(() => {});
  fillTable(s_turntable_cost.Ins, [{ sk_type: 1, sk_num: 1, sk_cost_num: 1 }]);
  // One row is enough: slotsOfRing needs both a row and a record, so only place 0 becomes a slot,
  // and result 1 points to it.
  fillTable(s_turntable_gift.Ins, [{ sk_type: 1, sk_count: 0 }]);
  TestLink.open();
  const roulette = openTestWindow(WndLuckyRoulette);
  // Two records are sent because a list of one would only update a slot of a ring that does not
  // exist yet.
  receive(parseUserTurntableRecList, { type: 1, items: [1, 2].map((index) => ({ index, num: 0, ItemType: Item.gold, itemNum: 5 })) });
  // Turns the lights off, so the prizes are shown as soon as the answer is received.
  tapObject(roulette.ui.animFlag);
  const draw = (meanwhile = () => {}) => {
    tapObject(roulette.ui.btnOne);
    meanwhile();
    receive(parseTurntableRet, { indexes: [1] });
    return rewardWindow.mock.lastCall?.[0].map(({ itemType }) => itemType);
  };

  // No draw is waiting at first, so the rune is not taken over and the draw shows the gold of the
  // ring.
  expect([roulette.IsOneRune(RUNE, 1), draw()]).toEqual([false, [Item.gold]]);
  expect([draw(() => roulette.IsOneRune(RUNE, 1)), draw()]).toEqual([[RUNE], [Item.gold]]);

  // This draw gets a rune but no answer. Once the time limit has passed a new draw is possible,
  // and it must show gold, not the old rune.
  tapObject(roulette.ui.btnOne);
  roulette.IsOneRune(RUNE, 1);
  testHost.advance(ANSWER_LIMIT_MS + 100);
  expect(draw()).toEqual([Item.gold]);
});

it('shows what its turntable holds when the answer to a draw finds the window opened again, on the other one', () => {
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(1000);
  const rewardWindow = vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockImplementation(() => {});
  const [lucky, advanced] = [1, 2];
  // Only the second turntable has a cost row, so the draw can be paid for only after the tab was
  // changed.
  fillTable(s_turntable_cost.Ins, [{ sk_type: advanced, sk_num: 1, sk_cost_num: 1 }]);
  fillTable(
    s_turntable_gift.Ins,
    [lucky, advanced].map((sk_type) => ({ sk_type, sk_count: 0 })),
  );
  TestLink.open();
  const roulette = openTestWindow(WndLuckyRoulette);
  for (const [type, ItemType] of [
    [lucky, Item.gold],
    [advanced, GEM],
  ])
    receive(parseUserTurntableRecList, { type, items: [1, 2].map((index) => ({ index, num: 0, ItemType, itemNum: 5 })) });
  tapObject(roulette.ui.btnLuck[advanced]);
  tapObject(roulette.ui.btnOne);
  // Reopening puts the first turntable on the screen while the draw of the second is still
  // unanswered. The gem proves that the answer is matched with the ring it was drawn from.
  roulette.SimpleClose();
  openTestWindow(WndLuckyRoulette);
  receive(parseTurntableRet, { indexes: [1] });
  expect(rewardWindow.mock.lastCall?.[0].map(({ itemType }) => itemType)).toEqual([GEM]);
});
