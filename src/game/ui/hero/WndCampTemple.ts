/*
 * Opens the camp temple through the window manager from one shared instance. `Open` passes its
 * name to `later` before it requests the window, and the leave check returns true without running
 * either callback.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

export enum E_CAMPTEMPLE_TAB {
  Lottery = 0,
  Swap = 1,
}

export class WndCampTemple {
  static get Ins(): WndCampTemple {
    return singleton(this);
  }

  Open(_tab: E_CAMPTEMPLE_TAB = E_CAMPTEMPLE_TAB.Lottery): void {
    later('WndCampTemple.Open');
    UIMgr.Ins.OpenWindow(WND.WndCampTemple);
  }

  /** Whether the player is free to go; else he is asked first. */
  OnCheckSwapEnd(_leave: () => void, _then?: () => void): boolean {
    later('WndCampTemple.OnCheckSwapEnd');
    return true;
  }
}
