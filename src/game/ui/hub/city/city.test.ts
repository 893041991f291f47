/*
 * Drives the city window as a player would: taps its buttons, jumps to functions, moves the clock,
 * then reads what the window shows. The setup opens the window for a player at team level 5
 * against a small table of opening levels, so functions on both sides of that level exist.
 * Outcomes are read from `player.tips`, from `missing`, from messages on `link`, or from the
 * visibility of groups.
 */
import '#game/ui/allWindows';
import { beforeEach, expect, it, vi } from 'vitest';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { openTestWindow } from '#core/window/testing/testWindows';
import { UIBase } from '#core/window/UIBase';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { enterWindow, WND_INFO } from '#core/window/WND_INFO';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_hero_npc_gift } from '#game/data/tables/s_hero_npc_gift';
import { FriendFlag } from '#game/flag/social/FriendFlag';
import { ZXFlagMgr } from '#game/flag/ZXFlagMgr';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { ZxActNpcGiftMgr } from '#game/ui/activity/npcGifts/ZxActNpcGiftMgr';
import { WndCompMain } from '#game/ui/forge/compound/WndCompMain';
import { Events } from '#platform/events/GameEvent';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { readControlSkins, readSkins } from '#world/content/skins/skins';
import { UIEffect } from '../../common/UIEffect';
import { WND } from '../../windows';
import { hubRoutes } from '../hubRoutes';
import { WndBattle } from '../tabs/WndBattle';
import { allCityButtons } from './cityButtons';
import { familyTime } from './cityClocks';
import { WndMapEntrance } from './WndMapEntrance';

let player: TestPlayer;
let link: TestLink;
let wnd: WndMapEntrance;
/**
 * Receives the id of a window that was asked for but has no entry, which lets a test see where a
 * tap leads without building that window.
 */
let missing: ReturnType<typeof vi.fn<(window: unknown) => void>>;

/**
 * Makes a table row for a function that opens at `level` and is shown from `shownFrom`. With the
 * default 0 a closed function is still shown; rankings pass 9 for both, so they stay hidden until
 * they open.
 */
const atLevel = (sk_id: number, level: number, shownFrom = 0) => ({
  sk_id,
  sk_open_type1: 1,
  sk_open_param1: level,
  sk_preview_type1: 1,
  sk_preview_param1: shownFrom,
});

beforeEach(() => {
  player = new TestPlayer();
  ZXGoFuncMgr.Ins.SetRoutes(hubRoutes);
  link = TestLink.open();
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.teamLevel, 5);
  fillTable(s_getway_detail.Ins, [
    atLevel(Func.equipCompound, 6),
    atLevel(Func.leagueAuction, 9),
    atLevel(Func.worldAuction, 5),
    atLevel(Func.rankings, 9, 9),
    atLevel(Func.friends, 1),
    atLevel(Func.heroSouls, 45),
  ]);
  // Level and table are filled in before this, so the window opens with them. The listener below
  // is added afterwards and records just the windows that the tests ask for.
  wnd = openTestWindow(WndMapEntrance, { ...readControlSkins(), ...readSkins('hub') });
  missing = vi.fn<(window: unknown) => void>();
  UIMgr.Ins.AddListener(UIEvent.ON_MISSING_WINDOW, ({ data }) => missing(data));
  link.taken();
});

it('opens a house with its function, and tells why another is closed', () => {
  tapObject(wnd.ui.btnEquipCompound);
  // `splice(0)` returns the tips and empties the list in one step, so the next expectation sees
  // only what the second tap adds. Level 5 is below the 6 that the forge needs, hence the 6 in the
  // tip.
  expect([player.tips.splice(0), missing.mock.calls]).toEqual([['#10300041 6'], []]);
  tapObject(wnd.ui.btnShop2);
  expect([player.tips, missing.mock.calls]).toEqual([[], [[WND.WndShop]]]);
});

it('has no button that stays silent', () => {
  // These three change what the city itself shows, so a tap gives neither a tip nor a window. The
  // order must follow `allCityButtons`, because `filter` keeps it.
  const showSomething = ['btnAuction', 'btnBottom', 'btnRightStretch'];
  const silent = allCityButtons.filter((name) => {
    missing.mockClear();
    tapObject(wnd.ui[name]);
    return !player.tips.splice(0).length && !missing.mock.calls.length;
  });
  expect(silent).toEqual(showSomething);
});

it('keeps the auctions shut until one of them is open', () => {
  // One level below the world auction's 5, so both auctions are closed. The tip then names 9, the
  // level of the league auction.
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.teamLevel, 4);
  tapObject(wnd.ui.btnAuction);
  expect([wnd.ui.g_auctionTips.visible, player.tips]).toEqual([false, ['#10300041 9']]);
});

it('shows what has opened, and what marks it', () => {
  WND_INFO[WND.WndCompMain] = { cls: UIBase, skin: '' };
  ZXFlagMgr.Ins.Init();
  const { ui } = wnd;
  // A closed house is greyed by a colour matrix, not hidden. At level 5 the forge (6), the league
  // auction (9) and the souls (45) are grey; at level 9 only the souls remain so.
  const isGrey = (group: typeof ui.g_shop) => group.colorMatrix !== undefined;
  const houses = () => [ui.g_equipCompound, ui.g_auction, ui.g_league_auction, ui.g_shop, ui.g_soul].map(isGrey);
  expect([houses(), ui.newEquipCompound.visible, ui.Toptenz.visible]).toEqual([[true, false, true, false, true], false, false]);
  ZXComAttrMgr.Ins.Update(Attr.teamLevel, 9, 1);
  // The second look comes after 1.1 seconds of test time, since the level change is expected to
  // show without a direct call to redraw.
  testHost.advance(1100);
  expect([houses(), ui.newEquipCompound.visible, ui.Toptenz.visible]).toEqual([[false, false, false, false, true], true, true]);
});

it('loads an animation when its place comes into view', () => {
  const { ani, scr } = wnd.ui;
  const dragon = ani[4];
  if (dragon) dragon.x = 889;
  // Removes any effect that opening the window may have loaded, so that the count starts from 0.
  UIEffect.DelSeqAni(dragon);
  const effectsInViewOf = (width: number) => {
    vi.spyOn(scr, 'width', 'get').mockReturnValue(width);
    scr.emit(Events.CHANGE);
    return dragon?.numChildren;
  };
  // The place at x 889 is out of view at width 640 and in view at 800. The repeated 800 proves
  // that another change event does not add a second effect.
  expect([640, 800, 800].map(effectsInViewOf)).toEqual([0, 1, 1]);
});

it('sells nothing where nothing may be sold', () => {
  vi.spyOn(gGameAdp.GetData(), 'IsIOSShopClose').mockReturnValue(true);
  // The window opened before the shop was reported closed, so it has to be redrawn. `g_shop` stays
  // visible while the other four groups go.
  wnd.OnUpdateUI();
  const { ui } = wnd;
  expect([ui.g_auction, ui.g_guild_auction, ui.g_EudArena, ui.g_btnShop, ui.g_shop].map(({ visible }) => visible)).toEqual([
    false,
    false,
    false,
    false,
    true,
  ]);
});

it('shows the dot of the folded buttons only while they are folded', () => {
  vi.spyOn(FriendFlag.Ins, 'AllFlag', 'get').mockReturnValue(true);
  wnd.OnFlag();
  const { ui } = wnd;
  expect([ui.friendFlag.visible, ui.flag_bottom.visible]).toEqual([true, false]);
  tapObject(ui.btnBottom);
  // The tap alone must move the dot: `OnFlag` is not called again after folding.
  expect([ui.g_bottomButton.visible, ui.flag_bottom.visible]).toEqual([false, true]);
});

it('shows the auction tips that a jump asks for while its skin is on the way, and not at the next visit', () => {
  wnd.SimpleClose();
  testHost.advance(31_000);
  // Makes sure the skin is gone after 31 seconds closed; otherwise the next `Open` would not test
  // the wait for it.
  expect(wnd.curSkin).toBeFalsy();
  enterWindow(WND.WndMapEntrance, 'WndMapEntrance');
  wnd.Open(Func.cityAuctionTips);
  testHost.frame();
  expect(wnd.ui.g_auctionTips.visible).toBe(true);
  wnd.SimpleClose();
  // Opening without a function must not repeat the earlier request, so the tips are hidden again.
  wnd.Open();
  testHost.frame();
  expect(wnd.ui.g_auctionTips.visible).toBe(false);
});

it('leads to functions whose home it is', () => {
  const forge = vi.spyOn(WndCompMain.Ins, 'Open').mockReturnValue(undefined);
  for (const func of [10162, 10122, 10144, 10145, 0, 12345]) wnd.Open(func);
  // Six functions give four calls, in the order they were passed; the others must leave the forge
  // alone.
  expect(forge.mock.calls).toEqual([[1], [1], [2], [2]]);
  wnd.Open(Func.cityAuctionTips);
  expect(wnd.ui.g_auctionTips.visible).toBe(true);

  const tab = vi.spyOn(WndBattle.Ins, 'OnBtnTab').mockReturnValue(undefined);
  const then = () => {};
  ZXGoFuncMgr.Ins.OnGoFunc(Func.mine, [], 0, then);
  ZXGoFuncMgr.Ins.OnGoFunc(Func.bag, [], 3);
  ZXGoFuncMgr.Ins.OnGoFunc(Func.equipCompound);
  ZXGoFuncMgr.Ins.OnGoFunc(12345);
  // The last value is the third argument of `OnGoFunc`, or the function itself when that is 0:
  // mine passes 0 and yields `Func.mine`, bag passes 3 and yields 3. The other two jumps reach no
  // tab and leave a tip each.
  expect(tab.mock.calls).toEqual([
    [3, then, Func.mine],
    [5, undefined, 3],
  ]);
  expect(player.tips).toEqual(['#10300041 6', '#510000386']);
});

it('has a visitor with gifts, for those who did not have theirs', () => {
  fillTable(s_hero_npc_gift.Ins, [{ sk_id: 2, sk_npc: 'npc' }]);
  fillTable(s_config.Ins, [
    { sk_key: 'NPC_PERSON_DAY_NUM', sk_val: 2 },
    { sk_key: 'NPC_ONE_GIFT_NUM', sk_val: 5 },
  ]);
  // 4 gifts taken is below the limit of 5 from `NPC_ONE_GIFT_NUM`, so the visitor appears at the
  // place with index 2, its own id.
  const npc = vi.spyOn(ZxActNpcGiftMgr.Ins, 'GetNpcInfo').mockReturnValue({ u32NpcId: 2, u32RecvNum: 4 });
  wnd.OnUpdateUI();
  const place = wnd.ui.npc[2];
  expect(place?.visible).toBe(true);
  if (place) tapObject(place);
  expect(link.taken().map(([name]) => name)).toContain('Msgh5new.ActNpcClickReq');
  npc.mockReturnValue({ u32NpcId: 2, u32RecvNum: 5 });
  // Now both counts stand at their limits, 5 of 5 for the visitor and 2 of 2 for the player. The
  // visitor disappears, and a tap that still reaches the place gives a tip.
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.npcGiftsTaken, 2);
  wnd.OnUpdateUI();
  if (place) tapObject(place);
  expect([place?.visible, player.tips]).toEqual([false, ['#440000652']]);
});

// Exactly one day is still written as hours; a single millisecond more switches to days, rounded
// up to 2. No time left gives an empty text.
it.each([
  [86_400_000, '24:00:00'],
  [86_400_001, '#410000258 2'],
  [0, ''],
])('a family that rises in %i ms reads "%s"', (left, text) => expect(familyTime(left)).toBe(text));
