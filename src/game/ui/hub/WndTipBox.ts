/*
 * Opens the window `WND.WndTipBox` through `UIMgr`. Callers who leave out the second argument ask
 * for the description too; neither argument reaches `UIMgr`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** What can be chosen from a package. */
export class WndTipBox {
  static get Ins(): WndTipBox {
    return singleton(this);
  }

  Open(_package: number, _showDescription = true): void {
    later('WndTipBox.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipBox);
  }
}
