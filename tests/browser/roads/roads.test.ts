import type { WebSocketRoute } from 'playwright-core';
import { expect, onTestFinished, test } from 'vitest';
import { baseWindows } from '#core/window/WND_BASEID';
import { WND } from '#game/ui/windows';
import { resVer } from '#tools/build/localSite';
import { expectError } from '../pages';
import { openGame, startWorld, world } from './openWorld';
import type { Player } from './Player';

const { WndBagNew, WndBarrageTalkBattle, WndBattle, WndBattleInfo, WndBattleLineUp, WndBattleRes } = WND;
const { WndBattleProfitUp, WndPlayerInfo, WndReconnectConfirm, WndSetting, WndTeamLevUp } = WND;
const QUESTION = baseWindows.WND_CONFIRM.gameId;

const command = startWorld();

const fight = (player: Player) => player.tap(WndBarrageTalkBattle, 'btnTask');
const isOnMap = (player: Player, map: string) => player.reads(WndBattleLineUp, 'map_name', map);

test('a newcomer gets from map to map by himself, looks around on the way, and comes back to where he was', async () => {
  const player = await openGame();
  await player.enter('gm');
  const name = await player.reads(WndBattleInfo, 'Name');
  await fight(player);
  await isOnMap(player, '1-1');
  const speed = await player.reads(WndBattleLineUp, 'btnSpd');
  await player.tap(WndBattleLineUp, 'btnSpd');
  expect(await player.reads(WndBattleLineUp, 'btnSpd')).not.toBe(speed);
  await player.waitsFor(player.sees(WndBattleRes, 'g_Suc'));

  await player.waitsFor(isOnMap(player, '1-2'));
  await player.tap(WndBattle, 'btnBagNew');
  await player.sees(WndBagNew, 'list', 0, 'item1');
  await player.tap(WndBattle, 'btnFight');
  await player.sees(WndBattleLineUp);

  await player.waitsFor(isOnMap(player, '1-3'));
  await player.page.reload();
  await player.enter('gm');
  await player.reads(WndBattleInfo, 'Name', name);
  // The battle that the reload has cut short was won.
  await player.reads(WndBattleInfo, 'nickName', '4');
  await fight(player);
  await isOnMap(player, '1-4');
  await player.tap(WndTeamLevUp, 'btnClose');

  await player.waitsFor(isOnMap(player, '1-5'));
  await player.tap(WndBattle, 'btnBagNew');
  await player.tap(WndBagNew, 'btnTab1');
  await player.sees(WndBagNew, 'list', 0, 'item1');
});

test('a newcomer who does nothing more than begin wins ten maps in a row', async () => {
  const player = await openGame();
  await player.enter('ada');
  await fight(player);
  await player.tap(WndBattleLineUp, 'btnSpd');
  for (let map = 2; map <= 10; map++) await player.waitsFor(isOnMap(player, `1-${map}`));
  await player.waitsFor(player.reads(WndBattleInfo, 'nickName', '11'));
});

test('who loses a battle stays where he is, and who logs in as somebody else finds nothing of him', async () => {
  const phone = await openGame();
  await phone.enter('tester');
  const name = await phone.reads(WndBattleInfo, 'Name');
  // From level 5 on, a page with news may open in his way.
  command(name, 'lev 4');
  command(name, 'map 100019');
  await phone.reads(WndBattleInfo, 'nickName', '20');
  await fight(phone);
  await phone.waitsFor(phone.sees(WndBattleRes, 'g_Failed'));
  await phone.waitsFor(phone.reads(WndBattleInfo, 'nickName', '20'));

  const another = await openGame();
  await another.enter('tester');
  await another.reads(WndBattleInfo, 'Name', name);
  // Two pages that draw would slow each other down.
  await another.page.close();
  await phone.tap(QUESTION, 'Btn_Yes2');
  await phone.enter('eve');
  expect(await phone.reads(WndBattleInfo, 'Name')).not.toBe(name);
  expect(await phone.reads(WndBattleInfo, 'Player_Level')).toBe('1');
  await fight(phone);
  await isOnMap(phone, '1-1');
});

test('who logs out after a battle leaves nothing to the next player', async () => {
  const player = await openGame();
  await player.enter('veteran');
  const name = await player.reads(WndBattleInfo, 'Name');
  await fight(player);
  await player.waitsFor(player.sees(WndBattleRes, 'g_Suc'));
  await player.waitsFor(player.sees(WndBattleProfitUp));
  await player.waitsFor(player.seesNo(WndBattleProfitUp));
  await player.tap(WndBattleInfo, 'player_head');
  await player.tap(WndPlayerInfo, 'btnSetting');
  await player.tap(WndSetting, 'btnLogout');
  await player.enter('fay');
  expect(await player.reads(WndBattleInfo, 'Name')).not.toBe(name);
  await fight(player);
  await isOnMap(player, '1-1');
});

test('who loses his link in the middle of a battle is asked, and goes on', async () => {
  expectError(/not recved/);
  const player = await openGame();
  let line: WebSocketRoute | undefined;
  await player.page.routeWebSocket(/\/game\//, (opened) => {
    opened.connectToServer();
    line = opened;
  });
  await player.enter('bob');
  await fight(player);
  await player.sees(WndBattleLineUp);
  await line?.close();
  const goesOn = player.hears('reconnect succ');
  await player.waitsFor(player.sees(WndReconnectConfirm));
  await player.tap(WndReconnectConfirm, 'Btn_Yes2');
  await goesOn;
  // The battle that was cut short was won.
  await player.reads(WndBattleInfo, 'nickName', '2');
  await fight(player);
  await isOnMap(player, '1-2');
  await player.waitsFor(player.sees(WndBattleRes, 'g_Suc'));
});

test('a channel logs its players in, and newcomers begin at once', async () => {
  const player = await openGame('channel.html');
  await player.page.fill('dialog input', 'cloe');
  await player.page.click('dialog button');
  await fight(player);
  await isOnMap(player, '1-1');
});

test('a page from before an update is not let in, and asks to be loaded again', async () => {
  const ask = (version: number) => {
    for (const { settings } of world.games) Object.assign(settings, { resVer: version });
  };
  ask(resVer + 1);
  onTestFinished(() => ask(resVer));
  const player = await openGame('channel.html');
  await player.page.fill('dialog input', 'dora');
  await player.page.click('dialog button');
  await player.reads(QUESTION, 'Content0', 'updated');
});
