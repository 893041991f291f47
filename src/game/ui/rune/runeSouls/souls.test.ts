/*
 * Drives the soul window through its list button and answers its requests by hand. The first test
 * follows a move between two runes and the order of its two requests; the second changes the slot
 * while a request is still out.
 */
import { expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_soul } from '#game/data/tables/s_soul';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { testHost } from '#platform/host/testing/TestHost';
import { OnUserSetSoulRet, parseUserSoulInfoList } from '#wire/MsgCommon';
import { parseUserRuneList } from '#wire/MsgVD';
import { WndSoulSelect } from './WndSoulSelect';

it('reports a moved soul only when it is in its new slot', () => {
  const link = TestLink.open();
  fillTable(s_soul.Ins, [{ sk_id: 1, sk_type: 4, sk_star: 1 }], 'sk_id');
  // Soul 9 sits at index 1 of rune 1. No hero wears that rune, so the move starts without a
  // question.
  receive(parseUserRuneList, [{ idRune: 1, idSoul: [0, 9] }, { idRune: 2 }]);
  receive(parseUserSoulInfoList, [{ id: 9, idOwner: 1, Type: 4, star: 1 }]);
  const wnd = openTestWindow(WndSoulSelect);
  wnd.Open(2, 0, 1);
  testHost.frame();

  wnd.TouchCtrl('list', 0, 'btnLoad');
  receive(OnUserSetSoulRet, { ok: 1 });
  // The removal succeeds, which sends the second request; that one is refused, so the soul never
  // reached its new slot.
  receive(OnUserSetSoulRet, { ok: 0 });
  expect(link.taken().map(([, request]) => request)).toEqual([
    { load: 0, idSoul: 9, idRune: 1, slotIndex: 1 },
    { load: 1, idSoul: 9, idRune: 2, slotIndex: 0 },
  ]);
  // Gives a wrongly started closing time to finish, so that it would show up in the check below.
  testHost.advance(1000);
  expect(wnd.mIsShow).toBe(true);
});

it('stays open for another slot when the answer about the last one comes', () => {
  TestLink.open();
  fillTable(s_soul.Ins, [{ sk_id: 1, sk_type: 4, sk_star: 1 }], 'sk_id');
  receive(parseUserRuneList, [{ idRune: 2 }]);
  receive(parseUserSoulInfoList, [{ id: 9, Type: 4, star: 1 }]);
  const wnd = openTestWindow(WndSoulSelect);
  const isOpenAfterLoading = (meanwhile: number) => {
    wnd.Open(2, 0, 1);
    testHost.frame();
    wnd.TouchCtrl('list', 0, 'btnLoad');
    // With 2, the window has moved on to another slot and must stay open. With 1, it is the same
    // slot again and the answer closes it.
    wnd.Open(2, 0, meanwhile);
    receive(OnUserSetSoulRet, { ok: 1 });
    return !!wnd.curSkin;
  };
  expect([2, 1].map(isOpenAfterLoading)).toEqual([true, false]);
});
