import { beforeEach, expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { idleMap } from '#game/map/run/testing/idleMap';
import { readSkins } from '#world/content/skins/skins';
import { WndWorldMap } from './WndWorldMap';

let wnd: WndWorldMap;
beforeEach(async () => {
  await idleMap(2);
  wnd = openTestWindow(WndWorldMap, readSkins('main'));
});

it('x', () => {
  const { m, head, arrow } = wnd.ui.List.ui;
  expect([m[1]?.width, m[1]?.x, head.x, head.y, arrow.x]).toEqual([]);
});
