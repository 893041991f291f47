import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { E_CAMPTEMPLE_TAB } from './E_CAMPTEMPLE_TAB';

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

registerController('WndCampTemple', WndCampTemple);
