/*
 * Takes items and a title picture on a shared instance; both calls pass their names to `later` and
 * keep nothing of their arguments.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';

export class WndFlyGetItem2 {
  static get Ins(): WndFlyGetItem2 {
    return singleton(this);
  }

  /**
   * A call with items alone means `_clear` and `_open` are both true.
   */
  AddItem(_items: readonly ItemBase[], _excludedTypes?: readonly number[], _clear = true, _open = true): void {
    later('WndFlyGetItem2.AddItem');
  }

  OnSetTitle(_picture: string): void {
    later('WndFlyGetItem2.OnSetTitle');
  }
}
