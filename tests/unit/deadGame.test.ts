import { expect, test, vi } from 'vitest';
import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { MsgTimeSyn } from '#game/msg/MsgTimeSyn';
import { ReconnetMgr } from '#game/net/ReconnetMgr';
import { WND } from '#game/ui/windows';
import { tellPlayer } from '#loader/login/tellPlayer';
import { frameOf } from '#wire/frame';
import { OnSvrClose } from '#wire/Msgh5new';
import { TestWorld } from '#world/game/testing/TestWorld';

async function enter(): Promise<TestWorld> {
  const world = await TestWorld.start();
  await world.enter('ada');
  return world;
}

function loseLink(world: TestWorld): void {
  world.line.cut();
  MsgTimeSyn.CreateGetTime().send();
}

test.each([
  ['the link is lost', loseLink, 'reconnect', 'game'],
  ['the server closes the session', (world: TestWorld) => world.line.inject(frameOf(OnSvrClose).buffer), 'reconnect', 'login'],
  ['the account logs in elsewhere', () => ReconnetMgr.Ins.ShowLoginAgain(), 'question', 'login'],
])('when %s, the dialog outlasts the closing of all windows and leads on', async (_what, happen, dialog, end) => {
  const world = await enter();
  happen(world);
  await world.pass(9000);
  UIMgr.Ins.CloseAllWindow();
  await world.pass(1000);
  expect(world.shows).toBe(dialog);
  await world.pressYes();
  await world.pass(2000);
  expect(world.shows).toBe(end);
});

test('no other question takes the place of "logged in elsewhere"', async () => {
  const world = await enter();
  ReconnetMgr.Ins.ShowLoginAgain();
  tellPlayer('Your bag is full');
  await world.pass(1000);
  await world.pressYes();
  expect(world.shows).toBe('login');
});

test('the tab bar comes when its skin is back in reach, and the player is told meanwhile', async () => {
  const world = await TestWorld.start();
  const tip = vi.spyOn(UIFlyWndMgr.Ins, 'openErrorTipWindow');
  useTestSkins({ BattleSkin: '' });
  await world.enter('ada');
  await world.pass(18_000);
  expect(tip).toHaveBeenCalledWith(expect.stringContaining('42'));
  expect(UIMgr.Ins.IsWndVisible(WND.WndBattle)).toBe(false);
  useTestSkins();
  await world.pass(4000);
  expect(UIMgr.Ins.IsWndVisible(WND.WndBattle)).toBe(true);
});
