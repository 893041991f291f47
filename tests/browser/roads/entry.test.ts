import type { WebSocketRoute } from 'playwright-core';
import { expect, test } from 'vitest';
import { WND } from '#game/ui/windows';
import { openGame, startWorld } from './openWorld';

startWorld();

test('a new player gets a role, finds it again, goes on after a lost link, and wins his first battle', async () => {
  const player = await openGame();
  const { page } = player;
  const lines: WebSocketRoute[] = [];
  await page.routeWebSocket(/\/game\//, (line) => {
    line.connectToServer();
    lines.push(line);
  });

  await player.enter('ada');
  const name = await player.reads(WND.WndBattleInfo, 'Name');
  await page.reload();
  await player.enter('ada');
  expect(await player.reads(WND.WndBattleInfo, 'Name')).toBe(name);

  await lines[1].close();
  await player.tap(WND.WndBarrageTalkBattle, 'btnTask');
  await player.tap(WND.WndReconnectConfirm, 'Btn_Yes2');
  await player.tap(WND.WndBarrageTalkBattle, 'btnTask');
  await player.sees(WND.WndBattleRes);
  await page.screenshot({ path: '/tmp/entry/won.png' });
});
