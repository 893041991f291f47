/*
 * Opens the window `WND.WndTipSkin` through `UIMgr`. Its own `OpenWindow` takes a skin, whereas
 * the method of `UIMgr` takes a window.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** The tip of a hero skin. */
export class WndTipSkin {
  static get Ins(): WndTipSkin {
    return singleton(this);
  }

  OpenWindow(_skin: number): void {
    later('WndTipSkin.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndTipSkin);
  }
}
