import { UIMgr } from '#core/window/UIMgr';
import { WND_INFO } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { opener } from '#world/game/testing/road';

opener('WndSetting', async (player) => {
  await player.tap('WndBattleInfo', 'player_head');
  await player.tap('WndPlayerInfo', 'btnSetting');
});
opener('WndTop2', () => {
  // Opens a window as if its entry wanted the top bar.
  const usual = WND_INFO[WND.WndChoiceQualitySell];
  WND_INFO[WND.WndChoiceQualitySell] = usual && { ...usual, showTop: true };
  UIMgr.Ins.OpenWindow(WND.WndChoiceQualitySell);
});
