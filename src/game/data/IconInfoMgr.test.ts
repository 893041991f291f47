/*
 * Checks both the picture name that an id gets and the number of warnings logged on the way,
 * because a fallback such as 'item_0_png' does not by itself show that a picture is missing.
 */
import { expect, test, vi } from 'vitest';
import { log } from '#core/host/log';
import { resources } from '#platform/resource/ResourceManager';
import { IconInfoMgr } from './IconInfoMgr';

test.each([
  ['listed', (m: IconInfoMgr) => m.QueryItem(5), 'sword_png', 0],
  ['not listed, but there', (m: IconInfoMgr) => m.QueryItem(6), 'item_6_png', 0],
  ['nowhere', (m: IconInfoMgr) => m.QueryItem(7), 'item_0_png', 1],
  ['no head', (m: IconInfoMgr) => m.QueryCard(100001), undefined, 1],
  ['a figure, unseen', (m: IconInfoMgr) => m.QueryCardModelPic(100001), 'cardimg_100001_png', 0],
  ['a skin', (m: IconInfoMgr) => m.QueryAny(18005), 'skin_png', 0],
  ['a piece of a hero', (m: IconInfoMgr) => m.QueryAny(2100010), 'hero_png', 0],
  ['an item', (m: IconInfoMgr) => m.QueryAny(5), 'sword_png', 0],
])('picture of something that is %s', (_what, query, picture, warnings) => {
  const warn = vi.spyOn(log, 'warn').mockImplementation(() => {});
  for (const name of ['item_5_png', 'item_6_png']) resources.addItem({ name, url: name, root: '', type: 'image' });
  // `item_6` is listed with an empty name, which counts as not listed, so its picture comes from
  // the resource added above. `item_5` has both, and the list wins.
  IconInfoMgr.Ins.Init('icon_json', { item_5: 'sword_png', item_6: '', cardpic_18005: 'skin_png', card_100010: 'hero_png' });
  expect(query(IconInfoMgr.Ins)).toBe(picture);
  expect(warn).toHaveBeenCalledTimes(warnings);
  warn.mockRestore();
});
