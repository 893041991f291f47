import { expect, test } from 'vitest';
import { WND } from '#game/ui/windows';
import { openGame, startWorld } from './openWorld';
import type { Player } from './Player';

const { WndBagNew, WndBarrageTalkBattle, WndBattle, WndBattleInfo, WndBattleLineUp, WndBattleRes } = WND;

const command = startWorld();

const fight = (player: Player) => player.tap(WndBarrageTalkBattle, 'btnTask');
const mapOf = (player: Player) => player.reads(WndBattleLineUp, 'map_name');

test('a newcomer gets to the third map by himself, looks around on the way, and loses against somebody stronger', async () => {
  const player = await openGame();
  await player.enter('gm');
  const name = await player.reads(WndBattleInfo, 'Name');

  await fight(player);
  expect(await mapOf(player)).toContain('1-1');
  const speed = await player.reads(WndBattleLineUp, 'btnSpd');
  await player.tap(WndBattleLineUp, 'btnSpd');
  expect(await player.reads(WndBattleLineUp, 'btnSpd')).not.toBe(speed);
  await player.waitsFor(player.sees(WndBattleRes, 'g_Suc'));

  await player.waitsFor(player.sees(WndBattleLineUp));
  expect(await mapOf(player)).toContain('1-2');
  await player.tap(WndBattle, 'btnBagNew');
  await player.sees(WndBagNew, 'g_none');
  await player.tap(WndBattle, 'btnFight');
  await player.sees(WndBattleLineUp);
  await player.waitsFor(player.sees(WndBattleRes, 'g_Suc'));

  await player.waitsFor(player.sees(WndBattleLineUp));
  expect(await mapOf(player)).toContain('1-3');
  await player.page.reload();
  await player.enter('gm');
  expect(await player.reads(WndBattleInfo, 'Name')).toBe(name);
  await fight(player);
  expect(await mapOf(player)).toContain('1-3');
  await player.page.evaluate('zx.game.WndBattleLineUp.Ins.ShowBattleSkip(true)');
  await player.tap(WndBattleLineUp, 'btnSkip');
  await player.sees(WndBattleRes, 'g_Suc');
  await player.tap(WndBattleRes, 'btnConfirm');

  await player.tap(WndBattle, 'btnBagNew');
  await player.tap(WndBagNew, 'btnTab', 1);
  await player.sees(WndBagNew, 'list', 0, 'item1');
  await player.tap(WndBattle, 'btnFight');

  command('lev 30');
  command('map 100025');
  await fight(player);
  expect(await mapOf(player)).toContain('3-6');
  await player.tap(WndBattleLineUp, 'btnSkip');
  await player.sees(WndBattleRes, 'g_Failed');
  await player.tap(WndBattleRes, 'btnFailConfirm');
  await fight(player);
  expect(await mapOf(player)).toContain('3-6');
});
