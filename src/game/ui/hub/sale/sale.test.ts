/*
 * Plays through the four sale windows as a player would, with taps on the real skins. The test
 * player records tips and questions, the test link records requests and delivers answers, and an
 * undefined curSkin means that a window is closed. The tables are filled anew before each test,
 * and the expected sums follow from them.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { openTestWindow, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { enterWindow } from '#core/window/WND_INFO';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_equip } from '#game/data/tables/s_equip';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ItemAttr, ZXItemInfo } from '#game/model/ZXItemInfo';
import { hearing } from '#game/msg/testing/hearing';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { NetMgr } from '#game/net/NetMgr';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { LockGroup, OnSacrificeRet } from '#wire/MsgCard2';
import { parseTalentSel } from '#wire/Msgh5new';
import * as MsgKVRE from '#wire/MsgKVRE';
import { OnItemSellRet } from '#wire/MsgT7VQ2';
import { readSkins } from '#world/content/skins/skins';
import { WndBagNew } from '../../bag/WndBagNew';
import { tmpItemParam } from '../../common/ItemParam';
import { WND } from '../../windows';
import { WndChoiceQualitySell } from './WndChoiceQualitySell';
import { WndKnapsack } from './WndKnapsack';
import { WndSell } from './WndSell';
import { WndSellTempItems } from './WndSellTempItems';

/**
 * The thing of lowest quality has the highest number of the three, so a list sorted by number
 * alone would fail the test of the order.
 */
const PLAIN = 2100300;
const GOOD = 2100110;
const BETTER = 2100200;
const SWORD = 21001;
const TALENT = 40001;

let player: TestPlayer;
let link: TestLink;

beforeEach(() => {
  player = new TestPlayer();
  link = TestLink.open();
  startScene();
  useTestSkins(readSkins('hub'));
  for (const name of ['WndSell', 'WndSellTempItems', 'WndChoiceQualitySell', 'WndKnapsack'] as const) enterWindow(WND[name], name);
  fillTable(s_item_type.Ins, [
    { sk_id: GOOD, sk_quantity: 3, sk_package_type: 2 },
    { sk_id: BETTER, sk_quantity: 3, sk_package_type: 2 },
    { sk_id: PLAIN, sk_quantity: 2, sk_package_type: 2 },
    { sk_id: SWORD, sk_quantity: 2, sk_package_type: 3 },
    { sk_id: Item.gold, sk_name: 'Gold' },
    { sk_id: 3, sk_name: 'Experience' },
  ]);
  // Every type here brings 5 gold and 1 of item 3, so 12 pieces bring 60 gold and 12 experience.
  fillTable(
    s_item_sell.Ins,
    [GOOD, BETTER, PLAIN, SWORD, TALENT].map((sk_id) => ({
      sk_id,
      sk_item_type: Item.gold,
      sk_item_num: 5,
      sk_item_type2: 3,
      sk_item_num2: 1,
    })),
  );
  fillTable(s_equip.Ins, [{ sk_id: SWORD, sk_star: 2 }]);
});

/**
 * Puts a stack straight into the bag, without any message from the server.
 */
const hold = (id: number, type: number, amount = 1) => {
  const thing = new ZXItemInfo(id, type).SetAttr(ItemAttr.amount, amount);
  ZXComAttrMgr.Ins.Bag.Put(thing);
  return thing;
};

describe('selling pieces', () => {
  const open = () => {
    WndSell.Ins.Open();
    return openTestWindow(WndSell, readSkins('hub'));
  };
  // Reads only the visible groups, because a hidden one keeps the text of an earlier choice.
  const gains = () => {
    const { ui } = WndSell.Ins;
    return ui.g.entries().flatMap(([n, group]) => (group.visible ? [ui.getItemNum[n].text] : []));
  };

  it('begins with what is worth least, and adds up what the chosen things bring', () => {
    for (const [id, type, amount] of [
      [1, BETTER, 4],
      [2, GOOD, 12],
      [3, PLAIN, 1],
    ])
      hold(id, type, amount);
    const wnd = open();
    const types = wnd.ui.list.dataProvider as unknown as { source: { thing: ZXItemInfo }[] };
    // PLAIN has quality 2 and comes first. The other two share quality 3, so the lower number
    // decides.
    expect(types.source.map(({ thing }) => thing.TypeID)).toEqual([PLAIN, GOOD, BETTER]);

    // Row 1 is the stack of 12. Its gains are listed by item type, which puts experience, type 3,
    // before gold.
    wnd.TouchCtrl('list', 1, 'selFlag');
    expect([wnd.ui.sellNum.text, gains()]).toEqual(['12', ['12', '60']]);
    // A second tap on the same row takes the thing out of the choice again.
    wnd.TouchCtrl('list', 1, 'selFlag');
    expect([wnd.ui.sellNum.text, gains()]).toEqual(['0', []]);
    tapObject(wnd.ui.btnSell);
    expect(player.tips).toEqual(['#21001533']);

    // Chooses 4 of BETTER and then 1 of PLAIN, against the order of the list. That makes 5 pieces
    // and 25 gold.
    wnd.TouchCtrl('list', 2, 'selFlag');
    wnd.TouchCtrl('list', 0, 'selFlag');
    // The redraw makes new entries for the rows, but the choice has to survive it, as both stacks
    // are still in the bag.
    wnd.OnUpdateUI(); // As at midnight.
    tapObject(wnd.ui.btnSell);
    expect(player.asked).toBe('#21001531 5 #21001537 5 Experience,#21001537 25 Gold');
    // Clears the record of earlier requests, so that the next look shows only what the yes has
    // sent.
    link.taken();
    player.pressYes();
    // The types stand in the order of choosing, not in the order of the list.
    expect(link.taken()).toEqual([['MsgKVRE.CreateSellItemReq', { itemTypes: [BETTER, PLAIN] }]]);
    // One sold stack leaves the bag before the answer comes. The other stays, so a total of 0
    // shows that the answer itself clears the choice.
    ZXComAttrMgr.Ins.Bag.Remove(1, BETTER);
    receive(MsgKVRE.OnSellItemRet, { ok: 1 });
    testHost.frame();
    expect([types.source.length, wnd.ui.sellNum.text]).toEqual([2, '0']);
  });

  it('says that there is nothing to sell', () => {
    expect(open().ui.ErrorTip.text).toBe('#21001500');
  });
});

/**
 * Sends the group of sold equipment and then group 0 with nothing in between, which has to be told
 * to the player as a refusal.
 */
const emptyGroup = () => [GainGroup.soldEquipment, 0].map((group) => link.send(LockGroup, { group }));

// The three texts in each case are the count at the start, after a step of 10 and after a step of
// -10. The last entry delivers the server's answer.
it.each([
  [
    'a stack',
    GOOD,
    3,
    ['1', '3', '1'],
    [['MsgT7VQ2.ItemSellReq', { items: [{ itemType: GOOD, itemNum: 1 }] }]],
    () => link.send(OnItemSellRet, { ok: 0 }),
  ],
  ['a piece of equipment', SWORD, 1, ['1', '1', '1'], [['Msgh5new.CreateSellEquipReq', { IDs: [8] }]], emptyGroup],
  [
    'talents',
    TALENT,
    2,
    ['1', '2', '1'],
    [['Msgh5new.CreateTalentSell', { idTalents: [77] }]],
    () => link.send(parseTalentSel, { result: 1 }),
  ],
])('sells %s, one sale at a time, and tells of a refusal', (_what, type, amount, counts, sent, answer) => {
  // Fixes the free talents, so that the request must name 77 whatever the manager holds.
  const free = vi.spyOn(ZxTalentMgr.Ins, 'GetFreeTalentID').mockReturnValue([77]);
  // The 8 comes back as the ID in the request for equipment; the other two requests do not carry
  // it.
  const open = () => WndSellTempItems.Ins.Open(tmpItemParam.get().SetItemType(type).SetItemNum(amount).SetHeartId(8));
  open();
  const wnd = openTestWindow(WndSellTempItems, readSkins('hub'));
  const { ui } = wnd;
  // The undefined entry reads the count before any button is tapped.
  const counted = [undefined, ui.btnAdd10, ui.btnDec10].map((button) => {
    if (button) tapObject(button);
    return ui.count.text;
  });
  link.taken();
  tapObject(ui.btnSell);
  expect([counted, ui.g_btnCount.visible, link.taken(), wnd.curSkin]).toEqual([counts, type !== SWORD, sent, undefined]);
  // Opens the window again while the first sale has no answer: the tap sends nothing, gives no tip
  // and leaves the window open.
  open();
  tapObject(ui.btnSell);
  expect([link.taken(), !!wnd.curSkin, player.tips]).toEqual([[], true, []]);
  answer();
  // The answer for talents reports success, so only the other two cases give a tip.
  expect(player.tips).toEqual(type === TALENT ? [] : ['#20010429']);
  // Raises the count first where the amount allows it, so that the 1 below shows that Open starts
  // over.
  tapObject(ui.btnAdd10);
  open();
  expect(ui.count.text).toBe('1');
  // Without free talents there is nothing to sell: the window closes and sends nothing. The other
  // kinds do not ask for talents and send their second sale, now that the first is answered.
  free.mockReturnValue([]);
  tapObject(ui.btnSell);
  expect([link.taken().length, wnd.curSkin]).toEqual([type === TALENT ? 0 : 1, undefined]);
});

describe('the choice of equipment', () => {
  const open = () => {
    WndChoiceQualitySell.Ins.Open();
    return openTestWindow(WndChoiceQualitySell, readSkins('hub'));
  };
  // Counts the star boxes on show, which equals the highest number of stars on offer.
  const stars = () => [...WndChoiceQualitySell.Ins.ui.cb_star].filter(({ visible }) => visible).length;

  it('offers the stars that the best chosen quality has', () => {
    const { ui } = open();
    const plain = stars();
    tapObject(ui.cb_qua[5]);
    const better = stars();
    tapObject(ui.cb_all);
    // Takes one star out of the full choice. The box for all loses its tick, but the 7 stars stay
    // on show, because the limit depends on the qualities.
    tapObject(ui.cb_star[1]);
    expect([plain, better, stars(), ui.cb_all.selected]).toEqual([2, 5, 7, false]);
  });

  it('wants a quality and a star', () => {
    const { ui } = open();
    // Replaces the sale in the bag, so that the test sees the arguments and nothing is sold.
    const sold = vi.spyOn(WndBagNew.Ins, 'DoSellAll').mockReturnValue();
    // The window starts with quality 2 and one star. This tap removes the star, so selling asks
    // for a star. Then the quality goes too, and both the tap on a star and the next try to sell
    // ask for a quality.
    tapObject(ui.cb_star[1]);
    tapObject(ui.btnSellAll);
    tapObject(ui.cb_qua[2]);
    tapObject(ui.cb_star[1]);
    tapObject(ui.btnSellAll);
    expect([player.tips, ui.cb_star[1].selected, sold.mock.calls]).toEqual([['#22000237', '#22000236', '#22000236'], false, []]);
    tapObject(ui.cb_all);
    tapObject(ui.btnSellAll);
    // Leaves out the two arrays and compares the flag for all and the number of stars from which
    // to warn.
    expect(sold.mock.lastCall?.slice(2)).toEqual([true, 0]);
  });

  it('says when it is enough for one sale', () => {
    // Exactly 100 pieces without an owner already reach the limit; one fewer would give no tip.
    for (let id = 1; id <= 100; id++) hold(id, SWORD);
    const { ui } = open();
    tapObject(ui.cb_all);
    expect(player.tips).toEqual(['#440000010']);
  });
});

// Kind 35 is one of the bag places and is sent without a choice of payment. Kind 40 sends 0 when
// paid with diamonds and 1 with anything else. Without a kind nothing is sent and the callback has
// to buy.
it.each([
  [35, Item.diamonds, { buyType: 35, count: 1, param: 0 }],
  [40, Item.diamonds, { buyType: 40, count: 1, param: 0 }],
  [40, 26, { buyType: 40, count: 1, param: 1 }],
  [undefined, Item.diamonds, undefined],
])('a purchase of kind %s paid with %i', (sacType, costItem, sent) => {
  const callback = vi.fn(() => true);
  const released = hearing(Evt.heldAchievementTips);
  WndKnapsack.Ins.Open({ content: 'More?', costItem, costNum: 10, sacType, cbFunc: callback });
  const wnd = openTestWindow(WndKnapsack, readSkins('hub'));
  link.taken();
  // Gives the player exactly the price, which is enough to pass the check.
  ZXComAttrMgr.Ins.QueryDataSet(1).set(costItem, 10);
  tapObject(wnd.ui.Btn_Yes1);
  expect(link.taken()).toEqual(sent ? [['MsgCard2.CreateSacrifice', sent]] : []);
  expect([callback.mock.calls.length, wnd.curSkin, released]).toEqual([sent ? 0 : 1, undefined, [[110060, 120003]]]);
});

it('the question about more places stays if nothing could be sent', () => {
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.diamonds, 100);
  WndKnapsack.Ins.Open({ content: 'More?', costItem: Item.diamonds, costNum: 10, sacType: 35 });
  const wnd = openTestWindow(WndKnapsack, readSkins('hub'));
  // Without a connection the request cannot go out, so the window must not close as if the
  // purchase were made.
  NetMgr.Disconnect(true);
  tapObject(wnd.ui.Btn_Yes1);
  expect(wnd.curSkin).toBeDefined();
});

it('more places are not offered at the old price while the last purchase has no answer', () => {
  // Returns whether the window is on show after an attempt to open it. While a purchase is
  // unanswered, Open returns early and the window stays closed.
  const offer = () => {
    WndKnapsack.Ins.Open({ content: 'More?', costItem: Item.diamonds, costNum: 10, sacType: 35 });
    testHost.frame();
    return !!WndKnapsack.Ins.curSkin;
  };
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.diamonds, 100);
  const offered = [offer()];
  tapObject(WndKnapsack.Ins.ui.Btn_Yes1);
  offered.push(offer());
  // The answer ends the wait, so the third offer opens the window again.
  link.send(OnSacrificeRet, { eType: 35, suc: 1 });
  expect([...offered, offer()]).toEqual([true, false, true]);
});
