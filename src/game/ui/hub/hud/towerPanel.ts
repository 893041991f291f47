/** The ranking of the destiny tower, as the HUD shows it. */

import { visible } from '#core/ui/visible';
import { s_achieve } from '#game/data/tables/s_achieve';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { Step } from '#game/ui/pve/destiny/schedule';
import { countdownOf, hasStanding, showSignUp, showStanding } from '#game/ui/pve/destiny/standing';
import { ZXTowerRankMgr } from '#game/ui/pve/destiny/ZXTowerRankMgr';
import { Func } from '#wire/Func';
import type { TowerUi } from './hudParts';

export function showTower(ui: TowerUi): void {
  const schedule = ZXTowerRankMgr.Ins.GetData();
  const { step } = schedule;
  const isShown = FuncOpen(Func.destinyTower) && s_achieve.Ins.AchieveTypeIsDone(ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND) && schedule.show;
  const isRanked = isShown && hasStanding(schedule);
  visible(ui.g_tower, isShown && step !== Step.none);
  visible(ui.g_tower_item, isRanked);
  visible(ui.btnTowerSignIn, isShown && !isRanked && step !== Step.awarded);
  if (!isShown) return;
  visible(ui.tower_ready_img, !isRanked && step !== Step.signUp);
  if (isRanked) showStanding(schedule, ui.tower_top_val, ui.tower_item, ui.tower_no_item);
  showTowerTime(ui);
}

/**
 * Counts down to the end of the current step, within which the sign-up may end. The texts are only changed while they are visible, because
 * drawing a new one costs time.
 */
export function showTowerTime(ui: TowerUi): void {
  const schedule = ZXTowerRankMgr.Ins.GetData();
  if (schedule.step === Step.none) visible(ui.g_tower, false);
  if (!ui.g_tower.visible) return;
  ui.tower_time.text = countdownOf(schedule);
  showSignUp(ui.btnTowerSignIn, schedule);
}
