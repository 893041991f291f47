import { UIMgr } from '#core/window/UIMgr';
import { ReportMgr } from '#game/battle/ReportMgr';
import { WndEudemonsBuff } from '#game/ui/hub/overlay/WndEudemonsBuff';
import { WndMinCombatPower } from '#game/ui/hub/overlay/WndMinCombatPower';
import { WND } from '#game/ui/windows';
import { opener } from '#world/game/testing/road';

const FIRST_MAP = 100001;

opener('WndBattleBegin');
opener('WndBattleRage');
opener('WndBattleLineUp', (player) => player.tap('WndBarrageTalkBattle', 'btnTask'));
opener('WndConfirm2', async (player) => {
  await player.tap('WndBarrageTalkBattle', 'btnTask');
  await player.tap('WndBattleLineUp', 'btnExit');
});
opener('WndEudemonsBuff', async (player) => {
  UIMgr.Ins.OpenWindow(WND.WndVideoList);
  await player.tap('WndVideoList', 'DataList', 0, 'btnReplay');
  await player.until(() => {
    WndEudemonsBuff.Ins.Open(1);
    return WndEudemonsBuff.Ins.GetInfo();
  });
});
opener('WndMinCombatPower', async (player) => {
  ReportMgr.Ins.QueryReportMap(FIRST_MAP);
  await player.until(() => ReportMgr.Ins.GetReportMapInfo(FIRST_MAP));
  WndMinCombatPower.Ins.Open(FIRST_MAP, 0);
});
