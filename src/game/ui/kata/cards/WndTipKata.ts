/*
 * Opens the tip window through one shared controller, registered by name so that other code can
 * reach it without importing the class.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The tip of a kata card. */
export class WndTipKata {
  static get Ins(): WndTipKata {
    return singleton(this);
  }

  OpenPreview(_kata: number): void {
    later('WndTipKata.OpenPreview');
    UIMgr.Ins.OpenWindow(WND.WndTipKata);
  }
}

registerController('WndTipKata', WndTipKata);
