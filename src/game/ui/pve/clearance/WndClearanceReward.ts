import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { ClearanceWindow, clearanceParts } from './ClearanceWindow';

export class WndClearanceReward extends ClearanceWindow {
  static get Ins(): WndClearanceReward {
    return singleton(this);
  }

  protected readonly id = WND.WndClearanceReward;
}

registerWindow('WndClearanceReward', WndClearanceReward, clearanceParts, DIALOG);
