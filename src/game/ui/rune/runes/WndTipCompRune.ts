/*
 * On load this registers a controller under the name 'WndTipCompRune', and its Open asks UIMgr to
 * open the window that WND lists under that name.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** What a type of rune can be. */
export class WndTipCompRune {
  static get Ins(): WndTipCompRune {
    return singleton(this);
  }

  Open(_itemType: number): void {
    later('WndTipCompRune.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipCompRune);
  }
}

registerController('WndTipCompRune', WndTipCompRune);
