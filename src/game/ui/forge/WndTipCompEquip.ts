import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** Equipment that can be made. */
export class WndTipCompEquip {
  static get Ins(): WndTipCompEquip {
    return singleton(this);
  }

  Open(_star: number, _pos: number): void {
    later('WndTipCompEquip.Open');
  }
}
