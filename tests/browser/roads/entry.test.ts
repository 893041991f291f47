import type { WebSocketRoute } from 'playwright-core';
import { expect, test } from 'vitest';
import { WND } from '#game/ui/windows';
import { expectError } from '../pages';
import { openGame, startWorld } from './openWorld';

startWorld();

test('a new player gets a role, finds it again, and wins his first battle', async () => {
  const player = await openGame();
  await player.enter('ada');
  const name = await player.reads(WND.WndBattleInfo, 'Name');
  await player.page.reload();
  await player.enter('ada');
  expect(await player.reads(WND.WndBattleInfo, 'Name')).toBe(name);
  await player.tap(WND.WndBarrageTalkBattle, 'btnTask');
  await player.sees(WND.WndBattleRes);
});

test('a player who loses his link is asked, and goes on', async () => {
  expectError(/not recved/);
  const player = await openGame();
  let line: WebSocketRoute | undefined;
  await player.page.routeWebSocket(/\/game\//, (opened) => {
    opened.connectToServer();
    line = opened;
  });
  await player.enter('bob');
  await player.sees(WND.WndBattleInfo);
  await line?.close();
  const goesOn = player.hears('reconnect succ');
  await player.tap(WND.WndReconnectConfirm, 'Btn_Yes2');
  await goesOn;
  await player.tap(WND.WndBarrageTalkBattle, 'btnTask');
  await player.sees(WND.WndBattleLineUp);
});
