/*
 * Opens the line-up window through the window manager, after passing the method's name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** Lines the heroes up. */
export class WndForm {
  static get Ins(): WndForm {
    return singleton(this);
  }

  OpenForFight(_mapType = 0, _form = 0): void {
    later('WndForm.OpenForFight');
    UIMgr.Ins.OpenWindow(WND.WndForm);
  }
}
