import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import { openTestWindow, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { enterWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetCardTypeFirstTimeFlag } from '#game/flag/hero/GetCardTypeFirstTimeFlag';
import { hearing } from '#game/msg/testing/hearing';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { UISoundEftMgr } from '#game/sound/UISoundEftMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Group } from '#platform/ui/Group';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { readSkins } from '#world/content/skins/skins';
import { WND } from '../../windows';
import { WndBattle } from '../tabs/WndBattle';
import { WndTipCompose } from '../tips/WndTipCompose';
import { appearsAt, entrance, rowOffsets, weightOf } from './reveal';
import { UIFlyGetItemMgr } from './UIFlyGetItemMgr';
import type { WndFlyGetItem_Tbl } from './WndFlyGetItem_Tbl';
import { WndFlyGetItem2 } from './WndFlyGetItem2';

const { FLYGET2_ITEM_FIRST_ITEM_MOMENT: C, FLYGET2_ITEM_SHOW_SPACE: A, FLYGET2_LIST_TO_BOTTOM_DURATION: G } = ZX_GLOBAL;
const HERO = 100110;
const HEAD_ICON = 61001;

const rewards = (count: number) => Array.from({ length: count }, (_, i) => new ItemBase(Item.gold, i + 1));
const wait = (ms: number) => testHost.advance(ms);
const skins = { ...readSkins('hub'), ...readSkins('items') };

beforeEach(() => {
  new TestPlayer();
  startScene();
  useTestSkins(skins);
  fillTable(s_item_type.Ins, [{ sk_id: Item.gold, sk_name: 'Gold' }]);
});

it('things appear one after another, a row waits for the list to scroll', () => {
  expect([0, 3, 4, 8].map(appearsAt)).toEqual([C, C + 3 * A, C + 4 * A + G, C + 8 * A + 2 * G]);
  const size = { height: 150, gap: 10, letter: 20, line: 100 };
  const short = new Array(9).fill('Gold');
  expect([rowOffsets(short.slice(0, 4), size), rowOffsets(short, size)]).toEqual([[0], [0, 160, 320]]);
  // Eleven letters take three lines.
  expect(rowOffsets([...short.slice(0, 5), 'Recruitment'], size)).toEqual([0, 200]);
  expect([entrance(5), entrance(4), weightOf([new ItemBase(HERO, 3), new ItemBase(Item.gold, 99)])]).toEqual(['ani1', 'ani2', 4]);
});

describe('the popup', () => {
  const open = (items: ItemBase[]) => {
    enterWindow(WND.WndFlyGetItem2, 'WndFlyGetItem2');
    WndFlyGetItem2.Ins.AddItem(items);
    return openTestWindow(WndFlyGetItem2, skins);
  };

  it('shows up to three things side by side', () => {
    const { ui } = open([...rewards(3), new ItemBase(Item.gold, 0), new ItemBase(HEAD_ICON, 1)]);
    const seen = () => [...ui.rune].map(({ visible }) => visible);
    wait(C + A / 2);
    const before = seen();
    wait(A);
    const first = seen();
    wait(2 * A);
    expect([before, first, seen(), ui.itemArr.visible]).toEqual([[false, false, false], [true, false, false], [true, true, true], false]);
  });

  it('lists more of them, and scrolls along until the last two rows are seen', () => {
    const { ui } = open(rewards(9));
    expect([ui.itemArr.scrollPolicyV, ui.list.scrollV]).toEqual(['off', 0]);
    wait(C + 4 * A + G + 40);
    expect([ui.list.scrollV, ui.itemArr.scrollPolicyV]).toEqual([166, 'off']);
    wait(4 * A);
    expect([ui.list.scrollV, ui.itemArr.scrollPolicyV]).toEqual([166, 'on']);
  });

  it('hurries when the list is touched', () => {
    const { ui } = open(rewards(9));
    const last = () => (ui.list.getVirtualElementAt(7) as WndFlyGetItem_Tbl).parts.all as UIComponent;
    expect(last().alpha).toBe(0);
    ui.itemArr.emit(TouchEvents.BEGIN);
    wait(40);
    expect([last().alpha, ui.itemArr.scrollPolicyV]).toEqual([1, 'on']);
    wait(3000);
    expect(ui.list.scrollV).toBe(0);
  });

  it('collects what belongs together, and forgets it when it closes', () => {
    const wnd = WndFlyGetItem2.Ins;
    wnd.AddItem(rewards(1), [], false, false);
    enterWindow(WND.WndFlyGetItem2, 'WndFlyGetItem2');
    wnd.AddItem(rewards(3), [], false);
    openTestWindow(WndFlyGetItem2, skins);
    expect(wnd.ui.list.numElements).toBe(4);
    const released = hearing(Evt.heldAchievementTips, Observer);
    wnd.SimpleClose();
    expect(released).toEqual([[110204, 110212, 120005, 110057]]);
    wnd.AddItem(rewards(4), [Item.gold], false);
    testHost.frame();
    expect(wnd.curSkin).toBeUndefined();
  });

  it('waits until a new hero was shown', () => {
    const isNew = vi.spyOn(GetCardTypeFirstTimeFlag.Ins, 'IsNewCard').mockReturnValue(true);
    const { curSkin } = open([new ItemBase(HERO, 1), ...rewards(1)]);
    expect([curSkin, WndTipCompose.Ins.GetArrDelayFlyWindow().length]).toEqual([expect.anything(), 2]);
    isNew.mockReturnValue(false);
    Observer.dispatchEvent(Evt.relogin);
    expect(WndTipCompose.Ins.GetArrDelayFlyWindow()).toEqual([]);
  });

  it('shows each reward once, though several new heroes arrive one after another', () => {
    const isNew = vi.spyOn(GetCardTypeFirstTimeFlag.Ins, 'IsNewCard').mockReturnValue(true);
    const wnd = open(rewards(1));
    for (const hero of [HERO, HERO + 1]) wnd.AddItem([new ItemBase(hero, 1)], [], false);
    expect(wnd.curSkin).toBeUndefined();
    isNew.mockReturnValue(false);
    wnd.AddItem(rewards(1), [], false);
    WndTipCompose.Ins.ShowArrDelay();
    testHost.frame();
    wait(C + 4 * A);
    expect([...wnd.ui.rune].map(({ visible }) => visible)).toEqual([true, true, true]);
  });

  it('forgets at a relogin what was never shown', () => {
    WndFlyGetItem2.Ins.AddItem(rewards(3), [], false, false);
    Observer.dispatchEvent(Evt.relogin);
    const { ui } = open([]);
    WndFlyGetItem2.Ins.AddItem(rewards(1), [], false);
    testHost.frame();
    wait(C + 4 * A);
    expect([...ui.rune].map(({ visible }) => visible)).toEqual([true, false, false]);
  });
});

it('what was won flies into the bag, group by group', async () => {
  useTestSkins(skins);
  const bag = Object.assign(new Group(), { x: 600, y: 1200, width: 80, height: 80 });
  vi.spyOn(WndBattle.Ins, 'GetTouchCtrl').mockImplementation((name) => (name === 'btnBagNew' ? bag : undefined));
  const sound = vi.spyOn(UISoundEftMgr.Ins, 'PlayEft').mockReturnValue();
  const layer = UIFlyGetItemMgr.Ins;
  layer.Load(SceneMgr.Ins.GetLayer(SceneLayerName.Top1));
  await layer.AddItemArr([new ItemBase(Item.gold, 1), new ItemBase(HEAD_ICON, 1), new ItemBase(Item.gold, 2)]);
  const [first, second] = layer.children;
  expect([layer.GetGroupNum(1), second.x - first.x, first.y]).toEqual([2, 110, 640]);
  wait(600);
  await layer.AddItemArr(rewards(1));
  expect([first.y, layer.children[2].y]).toEqual([530, 640]);
  // The first one has been there long enough, and flies.
  wait(800);
  expect([layer.GetGroupNum(1), sound.mock.calls]).toEqual([2, []]);
  expect(first.y).toBeGreaterThan(530);
  wait(1500);
  expect([layer.numChildren, layer.GetGroupNum(1), sound.mock.calls]).toEqual([0, 0, [['gold_mp3']]]);
});
