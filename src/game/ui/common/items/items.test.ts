/*
 * Checks, through `item`, what a slot shows, which tip a tap on it opens, and how labels colour
 * names and costs. Each test starts with a new stage, player and slot and with small tables, so an
 * expected picture can be traced to a row: Gold has `sk_quantity` 3, hence `ywtybg017_3_png`. The
 * display tests call a setter and read the slot back with `seen()`. The tap tests put recorders in
 * place of the windows' opening methods, arm the slot with `SetParam`, tap it and compare what
 * `opened` holds.
 */
import { Item } from '#wire/Item';
import '#core/controls/elements';
import '#game/map/link';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card } from '#game/data/tables/s_card';
import { s_equip } from '#game/data/tables/s_equip';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { WndTipEquip } from '#game/ui/forge/equipment/WndTipEquip';
import { WndTipBox } from '#game/ui/hub/tips/WndTipBox';
import { WndTipItemGetway } from '#game/ui/hub/tips/WndTipItemGetway';
import { WndTipItemInfo } from '#game/ui/hub/tips/WndTipItemInfo';
import { WndTips_HeroInfo } from '#game/ui/hub/tips/WndTips_HeroInfo';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { WndTipRune } from '#game/ui/rune/runeTips/WndTipRune';
import type { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { readSkins } from '#world/content/skins/skins';
import { tmpItemParam } from '../ItemParam';
import { ItemTip } from '../ItemTip';
import { item } from '../item';

const SWORD = 21001;
const HERO = 100110;
const CHIP = 2100110;
const TICKET = 500;
const BOX = 700;
const CHEST = 701;
const RUNE = 31001;

let stage: Stage;
let slot: Component;

beforeEach(() => {
  stage = startScene();
  useTestSkins(readSkins('items'));
  new TestPlayer();
  fillTable(s_item_type.Ins, [
    { sk_id: Item.gold, sk_name: 'Gold', sk_quantity: 3, sk_package_type: 1 },
    { sk_id: SWORD, sk_name: 'Sword', sk_quantity: 4, sk_package_type: 3 },
    { sk_id: CHIP, sk_name: 'Piece of Ada', sk_quantity: 5, sk_package_type: 2 },
    { sk_id: TICKET, sk_name: 'Ticket', sk_quantity: 6, sk_package_type: 1, sk_valid_time: 60 },
    { sk_id: BOX, sk_name: 'Box', sk_quantity: 2, sk_package_type: 4, sk_multi_choice_package_id: 9 },
    { sk_id: CHEST, sk_name: 'Chest', sk_quantity: 2, sk_package_type: 4 },
    { sk_id: RUNE, sk_name: 'Rune', sk_quantity: 5, sk_package_type: 8 },
    { sk_id: HERO, sk_name: 'Ada', sk_package_type: 2 },
  ]);
  // HERO has a row in both tables, and it is the one in `s_card` that makes `lookFor` pick the
  // head skin. The camp 3 comes back as `ywbg091_3_png`.
  fillTable(s_card.Ins, [{ sk_id: HERO, sk_name: 'Ada', sk_star: 5, sk_camp: 3 }]);
  fillTable(s_equip.Ins, [{ sk_id: SWORD, sk_star: 3, sk_profession: 2 }]);
  slot = stage.addChild(new Component());
});

/** What is to be seen in the slot: pictures and texts by part. */
function seen(): Record<string, string> {
  // A part counts only if its parents are visible as well, up to the first that is no
  // `UIComponent`. Hiding a group leaves its children's own `visible` as it was, so the part alone
  // would not tell.
  const visible = (part: UIComponent): boolean => part.visible && (!(part.parent instanceof UIComponent) || visible(part.parent));
  const shown = Object.entries(slot.parts).flatMap(([name, part]) => {
    if (!(part instanceof UIComponent) || !visible(part)) return [];
    // Parts that are neither picture nor label give an empty text and drop out, as does a label
    // without text. So an amount that isn't written can be tested as a missing `num`.
    const what = part instanceof Image ? part.source : part instanceof Label ? part.text : '';
    return typeof what === 'string' && what ? [[name, what]] : [];
  });
  return Object.fromEntries(shown);
}

describe('a slot', () => {
  it('shows an item with its quality and its amount', () => {
    item.SetBase(slot, new ItemBase(Item.gold, 12_500));
    expect(seen()).toEqual({ quality: 'ywtybg017_3_png', quaFrame: 'ywtybg018_3_png', ImgItem: 'item_0_png', num: '12.5#35000000002' });
    item.SetBase(slot, new ItemBase(TICKET, 1));
    expect(seen()).toMatchObject({ quality: 'ywtybg017_6_png', time_limit: 'time_limit_png' });
    expect(seen()).not.toHaveProperty('num');
  });

  it('shows equipment with its profession and its stars', () => {
    item.SetType(slot, SWORD, 1);
    const stars = Object.keys(seen()).filter((part) => part.startsWith('eqpstar'));
    expect([seen().profession, stars.length > 0]).toEqual(['ywtybg016_2_png', true]);
    // The marks of the equipment are gone when the slot shows something else.
    item.SetType(slot, Item.gold);
    expect(Object.keys(seen())).toEqual(['quality', 'ImgItem', 'quaFrame']);
  });

  it('has another skin for heroes and their pieces', () => {
    item.SetCard(slot, HERO);
    expect(seen()).toMatchObject({ quality: expect.stringMatching(/^ywtybg013_/), head_class: 'ywbg091_3_png' });
    item.SetBase(slot, new ItemBase(CHIP, 30));
    expect(seen()).toMatchObject({ num: '30', chipFlag: 'chip_flag_png', quality: 'ywtybg013_5_png' });
  });

  it('shows what no table knows as a question mark, and rows of slots only as far as there is something in them', () => {
    // 99 is in neither table, so `SetParam` returns before it puts a skin on. This slot is new and
    // has no parts yet, which leaves `showUnknown` nothing to fill.
    item.SetType(slot, 99, 4);
    expect(seen()).toEqual({});
    useTestSkins({ row: '' });
    const row = new Component();
    // `SetArrItemBase` finds its slots by name in `parts`, so entries put in by hand are enough.
    // With two items and a count of 3, index 2 has no entry and `gift2` is hidden.
    Object.assign(row.parts, { gift0: slot, gift1: new Component(), gift2: new Component() });
    item.SetArrItemBase([new ItemBase(Item.gold, 1), new ItemBase(SWORD, 1)], 'gift', 3, row);
    expect(Object.values(row.parts as Record<string, UIComponent>).map(({ visible }) => visible)).toEqual([true, true, false]);
  });
});

describe('a tap', () => {
  const opened: string[] = [];
  beforeEach(() => {
    // Emptied in place, because the recorders and the tests share this one array.
    opened.length = 0;
    const listen = (name: string, wnd: object, operation: string) =>
      vi.spyOn(wnd as Record<string, () => void>, operation).mockImplementation((...args: unknown[]) => {
        // Only numbers are kept, so other arguments of a window don't matter: the hero's tip gives
        // `hero 100110 7 6`, and a call without numbers gives the bare name.
        opened.push([name, ...args.filter((arg) => typeof arg === 'number')].join(' '));
      });
    listen('equipment', WndTipEquip.Ins, 'Open');
    listen('box', WndTipBox.Ins, 'Open');
    listen('way', WndTipItemGetway.Ins, 'Open');
    listen('item', WndTipItemInfo.Ins, 'OpenFor');
    listen('hero', WndTips_HeroInfo.Ins, 'OpenCardType');
    listen('rune', WndTipRune.Ins, 'Open');
  });

  // Each record is built by a function, when its test runs. Built in the table itself, the records
  // would be made while the tests are collected, before `beforeEach` fills the tables, and on one
  // shared record that later rows overwrite.
  it.each<[string, () => typeof tmpItemParam, string[]]>([
    ['equipment', () => tmpItemParam.get().SetItemType(SWORD), ['equipment']],
    ['a hero', () => tmpItemParam.get().SetItemType(HERO).SetLev(7).SetStarLev(6), [`hero ${HERO} 7 6`]],
    ['a piece of one', () => tmpItemParam.get().SetItemType(CHIP), [`item ${CHIP}`]],
    ['a box to choose from', () => tmpItemParam.get().SetItemType(BOX), ['box 9']],
    ['any other box', () => tmpItemParam.get().SetItemType(CHEST), [`item ${CHEST}`]],
    ['what is lacking', () => tmpItemParam.get().SetItemType(Item.gold).SetAttr(10005, 10), [`way ${Item.gold}`]],
    ['what is there', () => tmpItemParam.get().SetItemType(Item.gold).SetAttr(10005, 4), [`item ${Item.gold}`]],
    ['a thing whose source is asked for', () => tmpItemParam.get().SetItemType(SWORD).SetTip(ItemTip.getWay), [`way ${SWORD}`]],
    ['a rune that is gone', () => tmpItemParam.get().SetItemType(RUNE).SetHeartId(5).SetTip(ItemTip.rune), []],
    ['a thing without a tip', () => tmpItemParam.get().SetItemType(Item.gold).SetTipNone(), []],
  ])('on %s opens its tip', (_what, param, expected) => {
    // The two gold rows turn on this 4: where 10 are asked for, the `way` tip opens, and where 4
    // are asked for, the plain one does.
    vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(4);
    vi.spyOn(ZXRuneMgr.Ins, 'GetRuneInfo').mockReturnValue(undefined);
    item.SetParam(slot, param());
    // The record serves the next slot at once.
    tmpItemParam.get().SetItemType(BOX);
    // `armTap` has cloned the record into the slot's `item_param`. Had it kept the shared one, the
    // tap would now find BOX.
    tapObject(slot);
    testHost.frame();
    expect(opened).toEqual(expected);
  });
});

it('names are coloured by quality, and costs by what the player has', () => {
  const label = new Label();
  item.SetTypeName(label, Item.gold);
  const plain = label.textColor;
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(3);
  const costs = [5, 3].map((needed) => {
    item.SetCost(label, Item.gold, needed);
    return [label.text, label.textColor];
  });
  expect([costs[0][0], costs[1][0]]).toEqual(['3/5', '3/3']);
  // Three different colours are expected: the name's, that of 3 held of 5, and that of 3 held of
  // 3. Their actual values are left open.
  expect(new Set([plain, costs[0][1], costs[1][1]]).size).toBe(3);
});
