/*
 * Makes ClearanceWindow available as a dialog and ties it to an entrance, which opens it with the
 * chapter rewards. Other callers can pass any achievement type to the inherited Open.
 */
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { ClearanceWindow, clearanceParts } from './ClearanceWindow';

export class WndClearanceReward extends ClearanceWindow {
  static get Ins(): WndClearanceReward {
    return singleton(this);
  }

  /**
   * Must match the window registered below, since the inherited Open passes it to UIMgr.
   */
  protected readonly id = WND.WndClearanceReward;
}

registerWindow('WndClearanceReward', WndClearanceReward, clearanceParts, DIALOG);
registerEntrance(Func.chapterRewards, { open: () => WndClearanceReward.Ins.Open(AchieveType.chapterRewards) });
