import { test } from 'vitest';
import { WND } from '#game/ui/windows';
import { openGame, startWorld } from './openWorld';

const { WndBarrageTalkBattle, WndBattle, WndBattleLineUp, WndBattleRes, WndGuide2 } = WND;
const { WndLotteryPreview2, WndMapEntrance, WndTeamLevUp } = WND;

startWorld({ guided: true });

test('a newcomer follows the guides to his first boss and, two maps on, to his first draw', async () => {
  const player = await openGame();
  const follow = async (words: string, window: number, control: string) => {
    await player.reads(WndGuide2, 'intro', words);
    await player.sees(WndGuide2, 'intro');
    await player.tap(window, control);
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
  await player.seesNo(WndGuide2);
});
