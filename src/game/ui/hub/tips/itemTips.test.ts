import { beforeEach, describe, expect, it, vi } from 'vitest';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { openTestWindow, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { enterWindow } from '#core/window/WND_INFO';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_act_getway_detail } from '#game/data/tables/s_act_getway_detail';
import { s_eudemon_egg } from '#game/data/tables/s_eudemon_egg';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { s_item_getway } from '#game/data/tables/s_item_getway';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ItemAttr, ZXItemInfo } from '#game/model/ZXItemInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { WndTipCompRune } from '#game/ui/rune/runeTips/WndTipCompRune';
import { Events } from '#platform/events/GameEvent';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Item } from '#wire/Item';
import { parseItemAdd } from '#wire/MsgRoleAttr';
import { readSkins } from '#world/content/skins/skins';
import { WND } from '../../windows';
import { WndSellTempItems } from '../sale/WndSellTempItems';
import { endOfItem } from './itemFacts';
import { isPackage, waysTo } from './itemWays';
import { buttonLeft, buttonRight, TipAction } from './tipButtons';
import { WndTipCompose } from './WndTipCompose';
import { WndTipItemGetway } from './WndTipItemGetway';
import { WndTipItemInfo } from './WndTipItemInfo';

const PIECE = 2100110;
const TALENT_PIECE = 440001;
const EGG = 80001;
const TALENT = 40001;
const TICKET = 240;
const DECORATION = 60001;
const RUNE = 30001;
const [SHOP, MINE] = [30019, 30010];

let player: TestPlayer;
let link: TestLink;

beforeEach(() => {
  player = new TestPlayer();
  link = TestLink.open();
  const kinds: readonly [type: number, page: number][] = [
    [Item.breakthroughStone, 1],
    [PIECE, 2],
    [TALENT_PIECE, 2],
    [EGG, 7],
    [TALENT, 6],
    [TICKET, 1],
    [DECORATION, 1],
    [RUNE, 5],
  ];
  fillTable(
    s_item_type.Ins,
    kinds.map(([sk_id, sk_package_type]) => ({ sk_id, sk_name: `thing ${sk_id}`, sk_desc: '', sk_package_type })),
  );
  const none = { sk_actgetway: [], sk_go_getway: 0, sk_notip: 0 };
  fillTable(
    s_item_getway.Ins,
    [
      { ...none, sk_itemtype: Item.breakthroughStone, sk_getway: [SHOP, MINE] },
      { ...none, sk_itemtype: PIECE, sk_getway: [SHOP] },
      { ...none, sk_itemtype: TALENT, sk_getway: [SHOP] },
      { ...none, sk_itemtype: TICKET, sk_getway: [], sk_notip: 1 },
    ],
    'sk_itemtype',
  );
  fillTable(s_item_sell.Ins, [{ sk_id: TICKET, sk_item_type: 101, sk_item_num: 5 }]);
  fillTable(s_eudemon_egg.Ins, [{ sk_id: EGG, sk_fast_hatch_item: 230 }]);
  fillTable(s_item_compose.Ins, [
    { sk_id: 100110, sk_item_type: PIECE, sk_item_num: 3 },
    { sk_id: TALENT, sk_item_type: TALENT_PIECE, sk_item_num: 3 },
  ]);
});

const hold = (type: number, amount: number) => ZXComAttrMgr.Ins.Bag.Put(new ZXItemInfo(type, type).SetAttr(ItemAttr.amount, amount));
const rowOf = (type: number) => s_item_type.Ins.Query(type) ?? expect.fail();

describe('the item tip', () => {
  const { use, compose, details, hatch, sell, getWay } = TipAction;

  it.each([
    ['pieces of a hero', PIECE, details, compose],
    ['an egg', EGG, hatch, use],
    ['a ticket that somebody buys', TICKET, sell, use],
    ['a talent that nobody buys', TALENT, getWay, use],
    ['a stone', Item.breakthroughStone, getWay, use],
    ['a decoration without a way', DECORATION, undefined, use],
  ])('offers for %s what can be done', (_what, type, left, right) => {
    expect([buttonLeft(rowOf(type))?.action, buttonRight(rowOf(type)).action]).toEqual([left, right]);
    vi.spyOn(gGameAdp.GetData(), 'IsIOSShopClose').mockReturnValue(true);
    expect([buttonLeft(rowOf(type)), buttonRight(rowOf(type)).action]).toEqual([undefined, right]);
  });

  const open = (type: number, ...others: [boolean?, undefined?, (() => void)?]) => {
    startScene();
    useTestSkins(readSkins('hub'));
    enterWindow(WND.WndTipItemInfo, 'WndTipItemInfo');
    enterWindow(WND.WndTipCompose, 'WndTipCompose');
    WndTipItemInfo.Ins.OpenFor(type, ...others);
    return openTestWindow(WndTipItemInfo, readSkins('hub'));
  };

  it('shows buttons only to who asks for them, and tells once that it has closed', () => {
    const closed = vi.fn();
    const tip = open(Item.breakthroughStone, true, undefined, closed);
    expect([tip.ui.g_btn.visible, tip.ui.btnL.label, tip.ui.Name.text]).toEqual([true, '#22000353', 'thing 104']);
    tip.SimpleClose();
    testHost.advance(40);
    expect([closed.mock.calls.length, tip.IsOpen]).toEqual([1, true]);
    testHost.advance(10);
    expect(tip.IsOpen).toBe(false);
    tip.OpenFor(Item.breakthroughStone);
    testHost.frame();
    expect(tip.ui.g_btn.visible).toBe(false);
  });

  it('leaves runes to a tip of their own, and says nothing of what no table knows', () => {
    const rune = vi.spyOn(WndTipCompRune.Ins, 'Open').mockReturnValue();
    const opened = vi.spyOn(UIMgr.Ins, 'OpenWindow');
    WndTipItemInfo.Ins.OpenFor(RUNE, true);
    WndTipItemInfo.Ins.OpenFor(7);
    expect([rune.mock.calls, opened.mock.calls]).toEqual([[[RUNE]], []]);
  });

  it.each([
    ['too few pieces', PIECE, 2, [], ['#10100100'], true],
    ['pieces for one', PIECE, 5, [100110, 1], [], false],
    ['pieces for two', PIECE, 6, 2, [], false],
    ['more than the server makes at once', PIECE, 300, 20, [], false],
    ['pieces of a talent, whose number is always asked for', TALENT_PIECE, 3, 1, [], false],
  ])('composes %s', (_what, type, amount, made, tips, stays) => {
    hold(type, amount);
    const tip = open(type, true);
    link.taken();
    tapObject(tip.ui.btnR);
    testHost.frame();
    const requests = link.taken().flatMap(([, record]) => Object.values(record as object));
    const asked = WndTipCompose.Ins.curSkin ? Number(WndTipCompose.Ins.ui.lbl_num.text) : requests;
    expect([asked, player.tips, !!tip.curSkin]).toEqual([made, tips, stays]);
  });

  it('sells what can be sold', () => {
    hold(TICKET, 7);
    const sale = vi.spyOn(WndSellTempItems.Ins, 'Open').mockReturnValue();
    const tip = open(TICKET, true);
    tapObject(tip.ui.btnL);
    expect([sale.mock.lastCall?.[0]?.itemNum, tip.curSkin]).toEqual([7, undefined]);
  });
});

it('an item ends on a date, so many days after the server was opened, or some time after it was gained', () => {
  const row = { ...rowOf(Item.breakthroughStone), sk_expired_time: 0, sk_expired_type: 0, sk_valid_time: 0 } as ReturnType<typeof rowOf>;
  const end = (values: object, owned?: ZXItemInfo) => endOfItem(Object.assign(row, values), owned);
  expect(end({ sk_expired_time: 261205, sk_expired_type: 2 })).toBe('#30000178 26 12 05');
  vi.spyOn(TimeSeviceGet.Ins, 'NowSec', 'get').mockReturnValue(1_000_000);
  const gained = (at: number) => new ZXItemInfo(1, Item.breakthroughStone).SetAttr(ItemAttr.gainTime, at);
  const lasting = { sk_expired_time: 0, sk_valid_time: 3600 };
  expect([end(lasting), end(lasting, gained(0)), end(lasting, gained(999_000))]).toEqual([
    '',
    '#30000000202',
    expect.stringMatching(/^#30000000289 1970 1 1\d \d+$/),
  ]);
});

describe('the ways to an item', () => {
  const [CLOSED, DONE, FIRST, SECOND] = [1, 2, 3, 4];

  beforeEach(() => {
    fillTable(
      s_act_getway_detail.Ins,
      [CLOSED, DONE, FIRST, SECOND].map((sk_id) => ({ sk_id, sk_act_name: '', sk_goway: 0, sk_act_rmb_lev: 9 })),
    );
    vi.spyOn(ActInfoMgr.Ins, 'IsOpen').mockImplementation((activity) => activity !== CLOSED);
    vi.spyOn(ActInfoMgr.Ins, 'QueryIsDone').mockImplementation((activity) => activity === DONE);
    Object.assign(s_item_getway.Ins.Query(Item.breakthroughStone) ?? {}, { sk_actgetway: [CLOSED, DONE, FIRST, SECOND] });
  });

  it('begin with one package, the first that can be bought', () => {
    expect(waysTo(Item.breakthroughStone)).toEqual([{ actID: FIRST }, { getway: SHOP }, { getway: MINE }]);
    expect(waysTo(Item.breakthroughStone).filter(isPackage)).toHaveLength(1);
    expect(waysTo(DECORATION)).toEqual([]);
  });

  it('lead there, or say what is missing', () => {
    fillTable(s_getway_detail.Ins, [{ sk_id: SHOP, sk_name: 'Market' }, { sk_id: MINE }]);
    vi.spyOn(ZXGoFuncMgr.Ins, 'GetOpenInfo').mockImplementation((func) => ({ bOpen: func === SHOP, desc: func === SHOP ? '' : 'level 9' }));
    const gone = vi.spyOn(ZXGoFuncMgr.Ins, 'OnGoFunc').mockReturnValue();
    startScene();
    useTestSkins(readSkins('hub'));
    enterWindow(WND.WndTipItemGetway, 'WndTipItemGetway');
    WndTipItemGetway.Ins.Open(Item.breakthroughStone);
    const wnd = openTestWindow(WndTipItemGetway, readSkins('hub'));
    wnd.TouchCtrl('DataList', 1, 'btnGo');
    wnd.TouchCtrl('DataList', 2, 'btnGo');
    expect([gone.mock.calls, !!wnd.curSkin]).toEqual([[[SHOP]], true]);
    expect((wnd.GetTouchCtrl('DataList', 2, 'unlock') as { text?: string } | undefined)?.text).toBe('level 9');
    // The player buys the package in front of this window.
    receive(parseItemAdd, { ID: 1, TypeID: Item.breakthroughStone, amount: 7 });
    expect(wnd.ui.Num.text).toBe('7');
  });

  it('are missed with a tip, where the item does not forbid it', () => {
    for (const type of [DECORATION, TICKET]) WndTipItemGetway.Ins.Open(type);
    expect(player.tips).toEqual([`#600000164 thing ${DECORATION}`]);
  });
});

it('so many are composed as the player wants, and as there are pieces and places for', () => {
  hold(PIECE, 40);
  startScene();
  useTestSkins(readSkins('hub'));
  enterWindow(WND.WndTipCompose, 'WndTipCompose');
  WndTipCompose.Ins.Open(PIECE, 2);
  const wnd = openTestWindow(WndTipCompose, readSkins('hub'));
  const { ui } = wnd;
  const type = (text: string) => {
    ui.lbl_num.text = text;
    ui.lbl_num.emit(Events.CHANGE);
    return [ui.lbl_num.text, ui.btnAdd.enabled];
  };
  expect([type('007'), type('99'), type('1a'), type('')]).toEqual([
    ['7', true],
    ['13', false],
    ['1', true],
    ['', true],
  ]);
  tapObject(ui.btnAdd);
  tapObject(ui.btnDec);
  expect([ui.lbl_num.text, ui.btnDec.enabled]).toEqual(['1', false]);
  link.taken();
  const owned = vi.spyOn(ZxCardMgr.Ins, 'AllCardNum', 'get').mockReturnValue(ZX_GLOBAL.BAG_HERO_DEF_NUM);
  tapObject(ui.btnComp);
  expect([player.asked, link.taken()]).toEqual(['#10100101', []]);
  owned.mockReturnValue(0);
  tapObject(ui.btnComp);
  expect([link.taken(), wnd.curSkin]).toEqual([[['Msgh5new.CreateItemComposeReq', { idCompose: 100110, count: 1 }]], undefined]);
});
