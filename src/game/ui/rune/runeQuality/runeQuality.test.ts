/*
 * Raises rune 1 through the real button and then sends the server's answer, once with the same
 * rune in the window and once with rune 2. The amount of items, the effects and the reward window
 * are replaced, so that only the window's own order of steps is tested.
 */
import { expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_rune } from '#game/data/tables/s_rune';
import { s_rune_quality_cost } from '#game/data/tables/s_rune_quality_cost';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { UIEffect } from '#game/ui/common/UIEffect';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { tapObject } from '#platform/input/TouchInput';
import { Evt } from '#wire/Evt';
import { parseUserRuneList } from '#wire/MsgVD';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';
import { WndRuneUpQuality } from './WndRuneUpQuality';

const GOLDEN = 30007;

it.each([
  ['closes the window', 1, false],
  ['leaves a window open that shows another one by now', 2, true],
])('an answer shows the rune that was raised, and %s', (_, shownAtLast, staysOpen) => {
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(1000);
  // Ends each effect at once, so the request goes out within the tap and no animation has to be
  // waited for.
  vi.spyOn(UIEffect, 'AddEffectFront').mockImplementation((_holder, { CBFunc }) => void CBFunc?.());
  const rewardWindow = vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockImplementation(() => {});
  fillTable(s_rune.Ins, [{ sk_id: GOLDEN, sk_quality: 7 }], 'sk_id');
  // The cost row has id 8, one above the rune's quality of 7. Without a cost, the tap would return
  // before any request.
  fillTable(s_rune_quality_cost.Ins, [{ sk_id: 8, sk_item_type: 5, sk_item_num: 1 }], 'sk_id');
  TestLink.open();
  receive(
    parseUserRuneList,
    [1, 2].map((idRune) => ({ idRune, itemType: GOLDEN })),
  );
  const open = (idRune: number) => {
    const rune = ZXRuneMgr.Ins.GetRuneInfo(idRune);
    if (rune) WndRuneUpQuality.Ins.Open(rune);
    return openTestWindow(WndRuneUpQuality);
  };
  const wnd = open(1);
  tapObject(wnd.ui.btnUpQua);
  // Closing and opening again between request and answer changes the target to rune 2, while the
  // base class still remembers rune 1 as the raised one.
  if (shownAtLast !== 1) wnd.SimpleClose();
  open(shownAtLast);
  Observer.dispatchEvent(Evt.runeQualityUpAnswered, true);
  // The reward is rune 1 in both cases; only the closing depends on what is shown.
  expect([rewardWindow.mock.calls.map(([[reward]]) => reward.ID), !!wnd.curSkin]).toEqual([[1], staysOpen]);
});
