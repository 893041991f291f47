import { beforeEach, describe, expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_equip } from '#game/data/tables/s_equip';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BagFlag } from '#game/flag/hub/BagFlag';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ItemAttr, ZXItemInfo, ZXTalentItemInfo } from '#game/model/ZXItemInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { testHost } from '#platform/host/testing/TestHost';
import { TouchEvents } from '#platform/input/TouchEvent';
import { tapObject } from '#platform/input/TouchInput';
import { Attr } from '#wire/Attr';
import { OnItemComposeRet } from '#wire/Msgh5new';
import { readSkins } from '#world/content/skins/skins';
import { WndKnapsack } from '../hub/sale/WndKnapsack';
import { WndTipItemInfo } from '../hub/tips/WndTipItemInfo';
import { type Heap, pickSale, planComposes, planUses, type Room, type Thing } from './bagRules';
import { WndBagNew } from './WndBagNew';
import { WndBagNewCompose } from './WndBagNewCompose';
import type { WndBagNewTbl } from './WndBagNewTbl';

describe('using everything', () => {
  const [HERO_BOX, GEAR_BOX, OFFLINE_BOX, HOURS, TICKET] = [50001, 51001, 540, 500, 301];
  const box = (type: number, amount: number): Thing => ({ type, amount, isBox: true });
  const thing = (type: number, amount: number): Thing => ({ type, amount, isBox: false });

  it.each<[string, Thing[], Partial<Room>, string[], number[]]>([
    [
      'opens boxes as far as their content fits',
      [box(HERO_BOX, 5), box(HERO_BOX + 1, 2)],
      { heroes: 3 },
      ['50001 x3'],
      [10100106, 10100106],
    ],
    [
      'counts each kind of room for itself',
      [box(HERO_BOX, 1), box(GEAR_BOX, 4)],
      { heroes: 9, equipment: 2 },
      ['50001 x1', '51001 x2'],
      [10100107],
    ],
    ['opens nothing into a bag that is too full', [box(GEAR_BOX, 1)], { equipment: -4 }, [], [10100107]],
    ['leaves the player his offline boxes and tickets', [box(OFFLINE_BOX, 1), thing(TICKET, 9), thing(HOURS, 2)], {}, ['500 x2'], []],
  ])('%s', (_what, things, room, opened, tips) => {
    const plan = planUses(things, { heroes: 0, equipment: 0, wickedEquip: 0, ...room });
    expect([plan.uses.map(({ type, count }) => `${type} x${count}`), plan.tips]).toEqual([opened, tips]);
  });
});

it.each<[heaps: [amount: number, needed: number][], places: number, counts: number[], isFull: boolean]>([
  [[[45, 1]], 100, [20, 20, 5], false],
  [[[40, 1]], 100, [20, 20], false],
  [
    [
      [65, 30],
      [29, 30],
    ],
    100,
    [2],
    false,
  ],
  [
    [
      [90, 30],
      [60, 30],
    ],
    4,
    [3, 1],
    true,
  ],
  [[[90, 30]], 0, [], true],
])('puts pieces together: %j with %i places', (heaps, places, counts, isFull) => {
  const plan = planComposes(
    heaps.map(([amount, needed], product): Heap => ({ product, amount, needed })),
    places,
  );
  expect([plan.composes.map(({ count }) => count), plan.isFull]).toEqual([counts, isFull]);
});

it('sells at most a hundred pieces, from the end of the list, and only what was chosen', () => {
  const wares = Array.from({ length: 130 }, (_, id) => ({ id, quality: 2 + (id % 2), starLevel: 2, price: id === 129 ? undefined : 5 }));
  const none = { qualities: [], stars: [], all: false };
  const all = pickSale(wares, { ...none, all: true });
  expect([all.length, all[0].id, all[99].id]).toEqual([100, 128, 29]);
  const second = pickSale(wares, { qualities: [false, true], stars: [true], all: false });
  expect([second.length, second.every(({ quality }) => quality === 3)]).toEqual([64, true]);
  expect(pickSale(wares, none)).toEqual([]);
});

describe('the bag', () => {
  const [THING, PIECE, SWORD, TALENT] = [104, 2100110, 21001, 40001];
  let player: TestPlayer;
  let link: TestLink;
  const rows = () => {
    const { list } = WndBagNew.Ins.ui;
    return Array.from({ length: list.numElements }, (_, i) => (list.getVirtualElementAt(i) as WndBagNewTbl).data as ZXItemInfo);
  };
  const choose = (tab: number) => {
    WndBagNew.Ins.ui.btnTab[tab].emit(TouchEvents.BEGIN);
    testHost.frame();
  };
  const put = (item: ZXItemInfo, amount = 1) => {
    ZXComAttrMgr.Ins.Bag.Put(item.SetAttr(ItemAttr.amount, amount));
    return item;
  };

  beforeEach(() => {
    player = new TestPlayer();
    link = TestLink.open();
    fillTable(s_item_type.Ins, [
      { sk_id: THING, sk_package_type: 1 },
      { sk_id: PIECE, sk_package_type: 2, sk_desc: 'Of a hero' },
      { sk_id: SWORD, sk_package_type: 3, sk_quantity: 2 },
      { sk_id: TALENT, sk_package_type: 6 },
    ]);
    fillTable(s_item_compose.Ins, [{ sk_id: 100110, sk_item_type: PIECE, sk_item_num: 30 }]);
    fillTable(s_item_sell.Ins, [{ sk_id: SWORD, sk_item_type: 101, sk_item_num: 50 }]);
    fillTable(s_equip.Ins, [{ sk_id: SWORD, sk_star: 2 }]);
    fillTable(s_card_talent.Ins, [{ sk_id: TALENT }]);
    fillTable(s_sacrifice_price.Ins, [{ sk_type: 35, sk_count: 1, sk_emoney_price: 80 }], 'sk_type', 'sk_count');
  });

  const show = () => {
    openTestWindow(WndBagNew, readSkins('hub', 'bag'));
    link.taken();
  };

  it('shows what nobody wears, page by page, and opens where something waits', () => {
    put(new ZXItemInfo(1, THING));
    put(new ZXItemInfo(2, SWORD));
    put(new ZXItemInfo(3, SWORD)).SetAttr(ItemAttr.owner, 7);
    for (const id of [4, 5]) put(new ZXTalentItemInfo(id, TALENT));
    vi.spyOn(BagFlag.Ins, 'GetFlag').mockImplementation((kind) => kind === 3);
    WndBagNew.Ins.Open(99);
    show();
    expect(rows().map(({ ID }) => ID)).toEqual([2]);
    expect(WndBagNew.Ins.ui.bagNum.text).toBe('1/200');
    choose(0);
    expect(rows().map(({ ID }) => ID)).toEqual([1]);
    // Equal talents share one row, which counts them.
    choose(4);
    expect(rows().map(({ Amount }) => Amount)).toEqual([2]);
    choose(3);
    expect([rows(), WndBagNew.Ins.ui.g_none.visible]).toEqual([[], true]);
  });

  it('opens with the things of its page, also after it was closed on the wicked equipment', () => {
    put(new ZXItemInfo(1, THING));
    show();
    choose(1);
    tapObject(WndBagNew.Ins.ui.btnWickedEquipBag);
    WndBagNew.Ins.Open(1);
    WndBagNew.Ins.OnUpdateUI();
    testHost.frame();
    expect(rows().map(({ ID }) => ID)).toEqual([1]);
  });

  it('puts pieces together as long as there are places for heroes', () => {
    put(new ZXItemInfo(1, PIECE), 65);
    show();
    choose(2);
    // The places are counted anew only when the server has answered.
    for (let tap = 0; tap < 2; tap++) tapObject(WndBagNew.Ins.ui.btnAuto);
    expect(link.taken()).toEqual([['Msgh5new.CreateItemComposeReq', { idCompose: 100110, count: 2 }]]);
    vi.spyOn(ZxCardMgr.Ins, 'AllCardNum', 'get').mockReturnValue(100);
    tapObject(WndBagNew.Ins.ui.btnAuto);
    expect([link.taken(), player.tips]).toEqual([[], ['#10100106']]);
  });

  it('sells after one question, or two when something good is among it', () => {
    for (const id of [1, 2]) put(new ZXItemInfo(id, SWORD));
    show();
    choose(1);
    const everything = [[], [], true] as const;
    WndBagNew.Ins.DoSellAll(...everything, 2);
    expect(player.asked).toBe('#420000150');
    player.pressYes();
    expect(player.asked).toBe('#22000235 2 100');
    player.pressYes();
    expect(link.taken()).toEqual([['Msgh5new.CreateSellEquipReq', { IDs: [2, 1] }]]);
    WndBagNew.Ins.DoSellAll([], []);
    expect(player.tips).toEqual(['#22000332']);
  });

  it('grows until it is as large as it can be', () => {
    const bought = vi.spyOn(WndKnapsack.Ins, 'Open');
    show();
    choose(1);
    tapObject(WndBagNew.Ins.ui.btnAdd);
    expect(bought.mock.lastCall?.[0]).toMatchObject({ content: '#10200050 80 10', costNum: 80, sacType: 35 });
    ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.equipBagExpansions, ZX_GLOBAL.BAG_EQUIP_MAX_NUM);
    tapObject(WndBagNew.Ins.ui.btnAdd);
    expect([bought.mock.calls.length, player.tips]).toEqual([1, ['#10100013']]);
  });

  it('opens the tip of what is touched', () => {
    put(new ZXItemInfo(1, THING));
    const tip = vi.spyOn(WndTipItemInfo.Ins, 'OpenFor');
    show();
    WndBagNew.Ins.TouchCtrl('list', 0, 'item1');
    expect(tip).toHaveBeenCalledWith(THING, true);
  });

  it('refuses to make something of too few pieces', () => {
    const pieces = put(new ZXItemInfo(1, PIECE), 29);
    WndBagNewCompose.Ins.Open(pieces);
    const { ui } = openTestWindow(WndBagNewCompose, readSkins('hub', 'bag'));
    expect([ui.compose_num.text, ui.btnCompose.enabled]).toEqual(['29/30', false]);
    pieces.SetAttr(ItemAttr.amount, 30);
    WndBagNewCompose.Ins.OnUpdateUI();
    link.taken();
    tapObject(ui.btnCompose);
    pieces.SetAttr(ItemAttr.amount, 1);
    tapObject(ui.btnCompose);
    expect([link.taken(), player.tips]).toEqual([[['Msgh5new.CreateItemComposeReq', { idCompose: 100110, count: 1 }]], ['#10100061']]);
  });

  it('closes when the pieces that it shows were put together, and not for the answer about others', () => {
    const [pieces, others] = [1, 2].map((id) => put(new ZXItemInfo(id, PIECE), 30));
    const show = (shown: ZXItemInfo) => {
      WndBagNewCompose.Ins.Open(shown);
      return openTestWindow(WndBagNewCompose, readSkins('hub', 'bag')).ui;
    };
    const isOpenAfterAnswer = () => {
      link.send(OnItemComposeRet, { ok: 1 });
      return !!WndBagNewCompose.Ins.curSkin;
    };
    tapObject(show(pieces).btnCompose);
    const ui = show(others);
    expect(isOpenAfterAnswer()).toBe(true);
    tapObject(ui.btnCompose);
    expect(isOpenAfterAnswer()).toBe(false);
  });
});
