/*
 * Gives the behaviour and parts of ClearanceWindow a second window id, with its own registration.
 * The skin is named explicitly there, and everything else, from listing to claiming, is inherited.
 */
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { ClearanceWindow, clearanceParts } from './ClearanceWindow';

/** The clearance rewards of the void tower. */
export class WndClearanceRewardVoid extends ClearanceWindow {
  static get Ins(): WndClearanceRewardVoid {
    return singleton(this);
  }

  protected readonly id = WND.WndClearanceRewardVoid;
}

registerWindow('WndClearanceRewardVoid', WndClearanceRewardVoid, clearanceParts, {
  skin: 'ClearanceRewardSkin',
  need_black: true,
  ani: true,
});
