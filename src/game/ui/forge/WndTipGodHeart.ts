/*
 * A shared instance whose `Open` passes its name to `later`; neither the item nor the heart id is
 * used.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemParam } from '#game/ui/common/ItemParam';

/** The tip of a god-weapon heart. */
export class WndTipGodHeart {
  static get Ins(): WndTipGodHeart {
    return singleton(this);
  }

  Open(_param: ItemParam, _idHeart = 0): void {
    later('WndTipGodHeart.Open');
  }
}
