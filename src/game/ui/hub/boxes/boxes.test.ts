/*
 * Checks the three box windows and the rules of the random light against a simulated player, link
 * and clock. Each test starts from freshly filled item and gift tables, puts a stack into the bag,
 * opens a window with the hub skins and taps its controls. The results are read from the tips, the
 * questions asked, the requests taken from the link and whether the window still has a skin.
 * Requests sent while a window opens are discarded first, so that the expectations see just those
 * caused by the taps.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { enterWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_team } from '#game/data/tables/s_team';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ItemAttr, ZXItemInfo } from '#game/model/ZXItemInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { S_SHOP_ITEM } from '#game/ui/shop/goods/S_SHOP_ITEM';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import { readSkins } from '#world/content/skins/skins';
import * as helpers from '../../common/helpers';
import { WND } from '../../windows';
import { WndFlyGetItem2 } from '../gains/WndFlyGetItem2';
import { ornamentScale } from '../gains/WndPreViewItem';
import { drawn, placeOf, wayOfLight } from './roll';
import { WndOpenBox } from './WndOpenBox';
import { WndOpenBox4in1 } from './WndOpenBox4in1';
import { WndRandomGift } from './WndRandomGift';

const [HERO_BOX, GEAR_BOX, OFFLINE_BOX, INFORMATION, CHOICE, GIFT] = [50001, 51001, 540, 56000, 57001, 90001];

let player: TestPlayer;
let link: TestLink;

beforeEach(() => {
  player = new TestPlayer();
  link = TestLink.open();
  startScene();
  useTestSkins(readSkins('hub'));
  // Makes the three windows known under their ids, since the tests open them without a start of
  // the whole game.
  for (const name of ['WndOpenBox', 'WndOpenBox4in1', 'WndRandomGift'] as const) enterWindow(WND[name], name);
  fillTable(s_item_type.Ins, [
    ...[HERO_BOX, GEAR_BOX, OFFLINE_BOX].map((sk_id) => ({ sk_id })),
    { sk_id: INFORMATION, sk_package_id: 3 },
    { sk_id: CHOICE, sk_multi_choice_package_id: 1 },
    { sk_id: GIFT, sk_package_id: 2 },
  ]);
  // Package 1 has two entries to choose from, package 2 has gold in amounts 1 to 6, and package 3
  // has 30 of item 24. The expected numbers below depend on these rows.
  const gifts: readonly [id: number, type: number, amount: number, group: number][] = [
    [1, Item.gold, 5, 1],
    [1, 104, 1, 2],
    ...[1, 2, 3, 4, 5, 6].map((amount, i): [number, number, number, number] => [2, Item.gold, amount, i + 1]),
    [3, 24, 30, 1],
  ];
  // Several rows share one package id, so this column is named as the key.
  fillTable(
    s_gift.Ins,
    gifts.map(([sk_package_id, sk_itemtype, sk_item_data, sk_item_group]) => ({ sk_package_id, sk_itemtype, sk_item_data, sk_item_group })),
    'sk_package_id',
  );
});

/**
 * Returns the stack, so that a test can change its amount later, as the server would.
 */
const hold = (type: number, amount: number) => {
  const box = new ZXItemInfo(type, type).SetAttr(ItemAttr.amount, amount);
  ZXComAttrMgr.Ins.Bag.Put(box);
  return box;
};

describe('opening boxes', () => {
  const open = (type: number, amount: number) => {
    WndOpenBox.Ins.OpenWnd(hold(type, amount));
    const wnd = openTestWindow(WndOpenBox, readSkins('hub'));
    // Throws away what was sent during opening.
    link.taken();
    return wnd;
  };
  // Assumes a limit of 100 heroes: 5 free places are simulated by 95 heroes.
  const places = (free: number) => vi.spyOn(ZxCardMgr.Ins, 'AllCardNum', 'get').mockReturnValue(100 - free);

  it('goes as far as there are boxes, and as their content fits', () => {
    places(5);
    const { ui } = open(HERO_BOX, 7);
    // A step of 10 from 1 would exceed the 5 free places. It is refused as a whole with a tip, and
    // the count stays at 1.
    tapObject(ui.btnAdd10);
    const refused = ui.OpenNum.text;
    // Four taps raise the count from 1 to 5; the fifth is refused and gives the second tip.
    for (let i = 0; i < 5; i++) tapObject(ui.btnAdd1);
    expect([refused, ui.OpenNum.text, player.tips]).toEqual(['1', '5', ['#10100114', '#10100114']]);
    tapObject(ui.OpenOkBt);
    expect(link.taken()).toMatchObject([['MsgCard2.CreateUSEITEM_REQ', { itemType: HERO_BOX, count: 5 }]]);
  });

  it('opens nothing into a full list of heroes', () => {
    places(0);
    tapObject(open(HERO_BOX, 2).ui.OpenOkBt);
    expect([link.taken(), player.tips]).toEqual([[], ['#10100114']]);
  });

  it('stops at what the player has', () => {
    const { ui } = open(GEAR_BOX, 3);
    // Here the step is cut to the 3 boxes held instead of being refused.
    tapObject(ui.btnAdd100);
    expect([ui.OpenNum.text, ui.btnAdd1.enabled, ui.btnAdd100.enabled, ui.btnDec1.enabled]).toEqual(['3', false, false, true]);
  });

  it('asks for room before equipment of a journey would be lost', () => {
    // A negative number of free places stands for a bag that is already overfull.
    vi.spyOn(helpers, 'GetEquipBagFreeNum').mockReturnValue(-1);
    const gone = vi.spyOn(ZXGoFuncMgr.Ins, 'OnGoFunc').mockReturnValue();
    const wnd = open(OFFLINE_BOX, 2);
    tapObject(wnd.ui.OpenOkBt);
    expect([player.asked, link.taken()]).toEqual(['#10100085', []]);
    player.pressYes();
    // Agreeing leads to another function and closes the window, and the box stays unopened.
    expect([gone.mock.calls, wnd.curSkin]).toEqual([[[10082]], undefined]);
  });

  it('asks before information would be lost, and closes when the server has opened the box', () => {
    fillTable(s_team.Ins, [{ sk_lev: 0, sk_info_val_max: 50 }]);
    const wnd = open(INFORMATION, 2);
    tapObject(wnd.ui.btnAdd1);
    tapObject(wnd.ui.OpenOkBt);
    // Two boxes bring 2 × 30 = 60 against a limit of 50, so the question names a loss of 10.
    expect([player.asked, link.taken()]).toEqual(['#320000018 0 50 10', []]);
    player.pressYes();
    // A second tap before the answer does not open more boxes.
    tapObject(wnd.ui.OpenOkBt);
    player.pressYes();
    // Just one request went out although the player agreed twice. The window still remembers the
    // item and count while it waits.
    expect([link.taken().length, wnd.GetUseItem(), wnd.GetUseNum()]).toEqual([1, INFORMATION, 2]);
    // Gains are only shown when no other use is awaited.
    expect(AMDynInfoMgr.Ins.UsesPending).toBe(1);
    // Plays the part of the server's answer, which ends the use and closes the window.
    Observer.dispatchEvent(Evt.itemUsed, INFORMATION);
    expect([wnd.curSkin, wnd.GetUseItem()]).toEqual([undefined, 0]);
  });
});

describe('a box of which one thing can be chosen', () => {
  const show = () => openTestWindow(WndOpenBox4in1, readSkins('hub'));

  it('is opened when something was chosen', () => {
    hold(CHOICE, 3);
    WndOpenBox4in1.Ins.OpenFor(CHOICE);
    const wnd = show();
    link.taken();
    // Nothing is chosen yet, so this tap gives a tip and sends nothing.
    tapObject(wnd.ui.btn_yes);
    wnd.TouchCtrl('list', 0, 'cbSel');
    wnd.TouchCtrl('list', 1, 'cbSel');
    // The ticks are read after a frame, when the rows have been redrawn. The second choice must
    // have cleared the first.
    testHost.frame();
    const ticked = [0, 1].map((i) => (wnd.GetTouchCtrl('list', i, 'cbSel') as { selected?: boolean } | undefined)?.selected);
    // The step of 10 is cut to the 3 boxes held.
    tapObject(wnd.ui.btnMax);
    expect([player.tips, ticked, wnd.ui.UseNum.text]).toEqual([['#30000054'], [false, true], '3']);
    tapObject(wnd.ui.btn_yes);
    // The choice sent is the groupIndex of the second row, 2, and not its position in the list, 1.
    expect([link.taken(), wnd.curSkin]).toMatchObject([
      [['MsgCard2.CreateUSEITEM_REQ', { itemType: CHOICE, count: 3, choice: 2 }]],
      undefined,
    ]);
  });

  const offer = {
    goodsID: 7,
    title: 'Offer',
    ArrItem: [new ItemBase(Item.gold, 1, 1)],
    PriceType1: 104,
    PriceNum1: 10,
    SN: 9,
    maxBuyNum: 5,
    hasBuyNum: 1,
  };
  // Built on a real S_SHOP_ITEM, because buy also reads Price, which the plain fields don't
  // contain.
  const goods = Object.assign(new S_SHOP_ITEM(), offer);

  it.each([
    ['that cost nothing, as many as are left', { PriceNum1: 0 }, ['4', '0']],
    ['without a limit, as many as can be paid', { maxBuyNum: 0 }, ['7', '70']],
  ])('can be goods %s', (_, differs, shown) => {
    // With 79 held and a price of 10, 7 can be paid for 70. When the price is 0 the limit of 5
    // less 1 already bought leaves 4.
    hold(104, 79);
    WndOpenBox4in1.Ins.OpenForShop(3, Object.assign(new S_SHOP_ITEM(), offer, differs));
    const { ui } = show();
    tapObject(ui.btnMax);
    expect([ui.UseNum.text, ui.CostNum.text]).toEqual(shown);
  });

  it('can be goods of a shop, if they can be paid', () => {
    const held = hold(104, 25);
    WndOpenBox4in1.Ins.OpenForShop(3, goods);
    const wnd = show();
    tapObject(wnd.ui.btnMax);
    wnd.SetSel(1);
    link.taken();
    // Of the 4 that are left, 25 held pay for 2.
    expect([wnd.ui.UseNum.text, wnd.ui.CostNum.text]).toEqual(['2', '20']);
    // One short of the 20 needed: the limit was worked out with 25, so the check at the purchase
    // has to catch this.
    held.SetAttr(ItemAttr.amount, 19);
    tapObject(wnd.ui.btn_yes);
    expect([link.taken(), !!wnd.curSkin]).toEqual([[], true]);
    held.SetAttr(ItemAttr.amount, 20);
    tapObject(wnd.ui.btn_yes);
    expect(link.taken()).toMatchObject([['MsgShop2.CreateBuyItemReq', { shopType: 3, goodsId: 7, count: 2, sn: 9, choice: 1 }]]);
    // The next purchase waits for the answer to this one.
    WndOpenBox4in1.Ins.OpenForShop(3, goods);
    wnd.SetSel(1);
    tapObject(wnd.ui.btn_yes);
    // No second request goes out, and the window stays open because buy returned false.
    expect([link.taken(), !!wnd.curSkin]).toEqual([[], true]);
  });
});

it('the light goes once around and on to what was drawn', () => {
  // Six places and target 2 make 6 + 2 = 8 moves. The starting place 0 is not part of the list.
  expect(wayOfLight(6, 2)).toEqual([1, 2, 3, 4, 5, 0, 1, 2]);
  // Gold is the lowest type here, and its two amounts add up to 5. The entry with -1 is something
  // spent and is left out.
  const received = [new ItemBase(104, 9), new ItemBase(Item.gold, 2), new ItemBase(Item.gold, 3), new ItemBase(90001, -1)];
  expect(drawn(received)).toEqual({ itemType: Item.gold, itemNum: 5 });
  // The sum of 5 matches the second entry, while the single amount of 2 must not match the first.
  // Nothing received gives -1.
  expect([placeOf(received, [new ItemBase(Item.gold, 2), new ItemBase(Item.gold, 5)]), placeOf([], [])]).toEqual([1, -1]);
});

describe('a random gift', () => {
  const open = (amount: number) => {
    const gift = hold(GIFT, amount);
    WndRandomGift.Ins.Open(gift);
    const wnd = openTestWindow(WndRandomGift, readSkins('hub'));
    link.taken();
    tapObject(wnd.ui.btnGet);
    // The second tap comes before any answer, so the guard must hold it back; the next line
    // expects a single request.
    tapObject(wnd.ui.btnGet);
    expect(link.taken()).toHaveLength(1);
    // Lowers the amount as the server would, because the window looks at it to decide whether to
    // close after the reveal.
    gift.SetAttr(ItemAttr.amount, amount - 1);
    return wnd;
  };
  // The position of the first lit mark, or -1 if none is lit.
  const marked = () => [...WndRandomGift.Ins.ui.img_sel].findIndex(({ visible }) => visible);

  it('tells what was drawn when the light has come to rest, and closes with the last one', () => {
    const told = vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockReturnValue();
    const wnd = open(1);
    const gains = [new ItemBase(Item.gold, 3)];
    wnd.PlayAni(gains);
    // Gold 3 is at index 2, so the light needs 8 moves of 100 ms. It has arrived after 800 ms, and
    // the reveal starts at 900 ms.
    testHost.advance(850);
    expect([marked(), told.mock.calls]).toEqual([2, []]);
    // Passes the reveal's time limit of 3000 ms. With no gift left, the window closes by itself.
    testHost.advance(4000);
    expect([told.mock.calls.map(([items]) => items), wnd.curSkin]).toEqual([[gains], undefined]);
  });

  it('tells what was drawn when the player looks at another gift meanwhile', () => {
    const told = vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockReturnValue();
    const gains = [new ItemBase(Item.gold, 3)];
    open(2).PlayAni(gains);
    // Opening the window again must report the waiting reward at once. The later 5000 ms show that
    // it isn't reported a second time.
    openTestWindow(WndRandomGift, readSkins('hub'));
    testHost.advance(5000);
    expect(told.mock.calls.map(([items]) => items)).toEqual([gains]);
  });

  it('can be opened again when the server has refused it', () => {
    const wnd = open(2);
    // The answer carries suc 0, which must free the button just as a delivered reward does.
    link.send(OnUSEITEMRet, { itemType: GIFT, count: 1, suc: 0 });
    tapObject(wnd.ui.btnGet);
    expect(link.taken()).toHaveLength(1);
  });

  it('tells at once of what it does not show, and when the player does not want to wait', () => {
    const told = vi.spyOn(WndFlyGetItem2.Ins, 'AddItem').mockReturnValue();
    const wnd = open(3);
    // The gift shows gold up to 6, so 99 has no place for the light to stop at and the reward is
    // told without a run.
    wnd.PlayAni([new ItemBase(Item.gold, 99)]);
    expect(told).toHaveBeenCalledTimes(1);
    tapObject(wnd.ui.btnGet);
    expect(link.taken()).toHaveLength(1);
    wnd.PlayAni([new ItemBase(Item.gold, 1)]);
    // Closes the window in the middle of the run. The reward must be told then, and the remaining
    // steps must not tell it again.
    testHost.advance(200);
    wnd.SimpleClose();
    testHost.advance(5000);
    expect(told).toHaveBeenCalledTimes(2);
    // While its window is closed, a gift is one of several items used at once, and its reward is added to theirs.
    wnd.PlayAni([new ItemBase(Item.gold, 1)]);
    // The third argument is true while the window is open, even during its closing, and false once
    // it is gone.
    expect(told.mock.calls.map(([, , clear]) => clear)).toEqual([true, true, false]);
  });
});

// The scale falls from 1 to about 0.08 at 20 wide characters, and for 30 it ends at 0 instead of
// becoming negative.
it('ornaments make room for a long text', () => {
  expect([ornamentScale('Seventeen letters'), ornamentScale('宝'.repeat(20)), ornamentScale('宝'.repeat(30))]).toEqual([
    1,
    expect.closeTo(0.08),
    0,
  ]);
});
