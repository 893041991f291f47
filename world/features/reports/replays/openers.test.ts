import { UIMgr } from '#core/window/UIMgr';
import { WND } from '#game/ui/windows';
import type { Gamer } from '#world/game/testing/Gamer';
import { opener } from '#world/game/testing/road';

/** Taps a button of a fight that somebody has shared. */
async function tapShared(player: Gamer, button: string): Promise<void> {
  UIMgr.Ins.OpenWindow(WND.WndVideoList);
  await player.tap('WndVideoList', 'DataList', 0, button);
}

opener('WndVideoList');
opener('WndWarReportInfo', (player) => tapShared(player, 'btnReport'));
opener('WndVideoRes', async (player) => {
  await tapShared(player, 'btnReplay');
  await player.skipBattle();
});
