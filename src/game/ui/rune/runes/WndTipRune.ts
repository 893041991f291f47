/*
 * On load this registers the controller that lookAtRune in runeViews.ts gets through
 * getWnd('WndTipRune'), and its Open has UIMgr open the WND entry of that name.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import type { RuneInfo } from './RuneInfo';

/** The tip of a rune. */
export class WndTipRune {
  static get Ins(): WndTipRune {
    return singleton(this);
  }

  Open(_rune: RuneInfo, _idCard = 0, _slot = 0, _showButtons = true): void {
    later('WndTipRune.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipRune);
  }
}

registerController('WndTipRune', WndTipRune);
