import { readFileSync } from 'node:fs';
import { beforeEach, expect, it } from 'vitest';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { plain } from '#world/content/skins/plain';
import { readControlSkins } from '#world/content/skins/skins';
import { openTestWindow } from '../testing/testWindows';
import { WndConfirm } from '../WndConfirm';
import { Postbox } from './Postbox';
import { WndPostbox } from './WndPostbox';
import type { WndPostbox_Tbl } from './WndPostbox_Tbl';

/** The example does not belong to a feature, so its skins must be read here. */
const skin = (name: string) => [name, plain(name, readFileSync(`${import.meta.dirname}/${name}.xml`, 'utf8'))];
const skins = { ...readControlSkins(), ...Object.fromEntries(['PostboxSkin', 'postbox_tblSkin'].map(skin)) };

let wnd: WndPostbox;

beforeEach(() => {
  Postbox.Ins.letters = [
    { id: 1, title: 'Welcome', taken: true },
    { id: 2, title: 'A gift', taken: false },
    { id: 3, title: 'Another gift', taken: false },
  ];
  wnd = openTestWindow(WndPostbox, skins);
});

const titles = () => {
  const { list } = wnd.ui;
  return Array.from({ length: list.numElements }, (_, i) => (list.getVirtualElementAt(i) as WndPostbox_Tbl).ui.txt_title.text);
};

it('lists the letters, and those with something to take on a tab of their own', () => {
  expect(titles()).toEqual(['Welcome', 'A gift', 'Another gift']);
  tapObject(wnd.ui.tab[1]);
  testHost.frame();
  expect(titles()).toEqual(['A gift', 'Another gift']);
  wnd.TouchCtrl('list', 0, 'btnTake');
  testHost.frame();
  expect([titles(), wnd.ui.dot.visible]).toEqual([['Another gift'], true]);
});

it('takes everything once the player has agreed', () => {
  tapObject(wnd.ui.btnAll);
  testHost.frame();
  expect(Postbox.Ins.hasNew).toBe(true);
  tapObject(WndConfirm.Ins.ui.Btn_Yes);
  expect([Postbox.Ins.hasNew, wnd.ui.dot.visible, wnd.ui.btnAll.enabled]).toEqual([false, false, false]);
});
