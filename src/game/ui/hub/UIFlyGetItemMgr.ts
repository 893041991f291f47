import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { DisplayObject } from '#platform/display/DisplayObject';

/** Items that fly from where they were won to where they are kept. */
export class UIFlyGetItemMgr {
  static get Ins(): UIFlyGetItemMgr {
    return singleton(this);
  }

  Load(_parent: DisplayObject | undefined): void {
    later('UIFlyGetItemMgr.Load');
  }
}
