/*
 * A shared instance that opens its window through UIMgr after passing a name to `later`; the star
 * and position are not used.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** Equipment that can be made. */
export class WndTipCompEquip {
  static get Ins(): WndTipCompEquip {
    return singleton(this);
  }

  Open(_star: number, _pos: number): void {
    later('WndTipCompEquip.Open');
    UIMgr.Ins.OpenWindow(WND.WndTipCompEquip);
  }
}
