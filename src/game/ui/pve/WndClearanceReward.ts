/*
 * Opens the reward window through `UIMgr`. The achievement type is accepted but not passed on, so
 * the window opens alike for each type.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** What the goals of an achievement type bring. */
export class WndClearanceReward {
  static get Ins(): WndClearanceReward {
    return singleton(this);
  }

  Open(_achieveType: number): void {
    later('WndClearanceReward.Open');
    UIMgr.Ins.OpenWindow(WND.WndClearanceReward);
  }
}
