/*
 * Checks that window ids are unique, since the set drops duplicates and would be smaller, and that
 * `RegAllWnd` enters the confirm dialog and both special ids as expected.
 */
import { expect, it } from 'vitest';
import '#core/window/WndConfirm2';
import { WND_INFO } from '#core/window/WND_INFO';
import { RegAllWnd } from './RegAllWnd';
import { WND } from './windows';

it('gives each window an id of its own, and the confirm dialog the place of the launcher one', () => {
  expect(new Set(Object.values(WND)).size).toBe(Object.keys(WND).length);
  RegAllWnd();
  expect(WND_INFO[WND.WndConfirm2]).toMatchObject({ skin: 'InformationSkin', need_black: 11, need_black_not_close: true });
  expect([WND_INFO.TopID, WND_INFO.BlackID]).toEqual([852, 853]);
});
