import { test } from 'vitest';
import { WND } from '#game/ui/windows';
import { openGame, startWorld } from './openWorld';

const { WndBarrageTalkBattle, WndBattle, WndBattleLineUp, WndBattleRes, WndForm, WndGuide2 } = WND;
const { WndHeroList, WndHeroMain, WndLotteryGet, WndLotteryPreview2, WndMapEntrance, WndTeamLevUp } = WND;

startWorld({ guided: true });

test('a newcomer follows the guides to his first boss, and from map to map to his first draw, his line-up and a hero with a higher level', async () => {
  const player = await openGame();
  const follow = async (words: string, window: number, ...control: (string | number)[]) => {
    await player.reads(WndGuide2, 'intro', words);
    await player.sees(WndGuide2, 'intro');
    await player.tap(window, ...control);
  };
  await player.enter('ada');
  await follow('Welcome', WndBattle, 'btnFight');
  await follow('A boss', WndBarrageTalkBattle, 'btnTask');
  await player.reads(WndBattleLineUp, 'map_name', '1-1');
  await player.seesNo(WndGuide2);

  await player.waitsFor(player.sees(WndBattleRes, 'g_Suc'));
  await player.tap(WndBattleRes, 'btnNext');
  await player.reads(WndBattleLineUp, 'map_name', '1-2');
  await player.waitsFor(player.sees(WndTeamLevUp));
  await player.tap(WndTeamLevUp, 'btnClose');
  await follow('in the city', WndBattle, 'btnMap');
  await follow('this tent', WndMapEntrance, 'btnLottery');
  await follow('is free', WndLotteryPreview2, 'btnItem1');
  await player.waitsFor(player.sees(WndLotteryGet));

  await player.tap(WndBattle, 'btnFight');
  await player.tap(WndBarrageTalkBattle, 'btnTask');
  await player.waitsFor(player.sees(WndBattleRes, 'g_Suc'));
  await player.tap(WndBattleRes, 'btnConfirm');
  await player.waitsFor(player.sees(WndTeamLevUp));
  await player.tap(WndTeamLevUp, 'btnClose');
  await follow('in the line-up', WndBarrageTalkBattle, 'btnForm');
  await follow('your strongest', WndForm, 'btnAutoSet');
  await follow('into battle', WndForm, 'btnSave');
  await player.reads(WndBattleLineUp, 'map_name', '1-4');
  await player.waitsFor(player.sees(WndBattleRes, 'g_Suc'));
  await player.tap(WndBattleRes, 'btnConfirm');
  await follow('grow stronger', WndBattle, 'btnCard');
  await follow('best one', WndHeroList, 'list', 0, 'g0');
  await follow('new levels', WndHeroMain, 'levelPanel', 'btnUp');
  await player.seesNo(WndGuide2);
  await player.reads(WndHeroMain, ['levelPanel', 'card_lev'], '7');
});
