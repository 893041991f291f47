/*
 * A shared instance whose `Open` passes its name to `later` and uses neither of its arguments.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemParam } from '#game/ui/common/ItemParam';

/** The tip of equipment. */
export class WndTipEquip {
  static get Ins(): WndTipEquip {
    return singleton(this);
  }

  Open(_param: ItemParam, _idCard = 0): void {
    later('WndTipEquip.Open');
  }
}
