import '#game/ui/formation/bonds/WndFormGay';
import { beforeEach, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BattleFunc } from '#game/battle/role/BattleFunc';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { readAllSkins } from '#world/content/skins/skins';
import { RegAllWnd } from '../../RegAllWnd';
import { ended, fillModeTables, mapOf, pretend } from '../result/testing/madeUpResults';
import { WndBattleLineUp } from './WndBattleLineUp';

const skins = readAllSkins();
let player: TestPlayer;

beforeEach(() => {
  RegAllWnd();
  player = new TestPlayer();
  TestLink.open();
  fillModeTables();
  fillTable(s_getway_detail.Ins, [{ sk_id: Func.battleSpeed }]);
});

function watch(mapType: number) {
  const [battle] = ended({ mapType });
  pretend(BattleMgr.Ins, { GetBtlType: () => battle, GetBtlMap: () => s_sgmap.Ins.Query(mapOf(mapType)) });
  WndBattleLineUp.Ins.SimpleClose();
  return openTestWindow(WndBattleLineUp, skins).ui;
}

it('puts the skip button in the place of the exit for who may skip, and back for who may not', () => {
  pretend(ZXComAttrMgr.Ins, { QueryAmount: () => 1 });
  const { btnSkip, btnExit } = watch(MapType.trialTower);
  expect([btnSkip.visible, btnSkip.y, btnExit.parent]).toEqual([true, btnExit.y, undefined]);
  fillTable(s_config.Ins, [{ sk_id: 'PRIVILEGE_VIP_PVE_SKIP_COMBAT', sk_val: 3 }]);
  watch(MapType.trialTower);
  expect([btnSkip.visible, btnExit.visible, btnExit.parent]).toEqual([true, true, btnSkip.parent]);
  expect(btnSkip.y + btnSkip.height).toBeLessThan(btnExit.y);
  tapObject(btnSkip);
  expect(player.tips).toEqual(['#30000280 3']);
});

it('leaves only the battle that the player was asked about', () => {
  const skipped = vi.fn();
  pretend(BtlTypeMgr.Ins, { SkipBtl: skipped });
  tapObject(watch(MapType.mainLine).btnExit);
  const { btnExit } = watch(MapType.mainLine);
  player.pressYes();
  expect(skipped).not.toHaveBeenCalled();
  tapObject(btnExit);
  player.pressYes();
  expect(skipped).toHaveBeenCalledOnce();
});

it('takes its question back when the battle ends', () => {
  tapObject(watch(MapType.mainLine).btnExit);
  expect(player.asked).toBe('#320000341');
  Observer.dispatchEvent(Evt.battleShowCleanedUp, WndBattleLineUp.Ins.battle);
  expect(player.asked).toBeUndefined();
});

it('shows a speed that the player has no right to with a lock, and keeps the battle at his own', () => {
  const ui = watch(MapType.mainLine);
  tapObject(ui.btnSpd);
  expect([ui.btnSpd.label, ui.spdLock.visible, BattleFunc.getBtlFR_STD_Index()]).toEqual([ZX_GLOBAL.GetSwtSpdInfoByIndex(3)?.[1], true, 2]);
});

it('adds up what one cast does, damage and healing each for a while of its own', () => {
  const { bitmapLabel, g_total } = watch(MapType.mainLine);
  const wnd = WndBattleLineUp.Ins;
  wnd.UpdateDmgNum(0, 1, 70);
  wnd.UpdateDmgNum(0, 2, 10);
  wnd.UpdateDmgNum(0, 2, 5);
  testHost.advance(ZX_GLOBAL.DAMAGE_TOTAL_TIME * 0.6);
  wnd.UpdateDmgNum(1, 2, 8);
  expect([...bitmapLabel].map(({ text }) => text)).toEqual(['15', '8']);
  testHost.advance(ZX_GLOBAL.DAMAGE_TOTAL_TIME * 0.6);
  expect([...g_total].map(({ visible }) => visible)).toEqual([false, true]);
});
