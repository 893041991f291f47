import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { DisplayObject } from '#platform/display/DisplayObject';
import type { UIComponent } from '#platform/ui/UIComponent';

/** The finger that shows what to tap. */
export class WndFingerMgr {
  static get Ins(): WndFingerMgr {
    return singleton(this);
  }

  AddFinger(_control: UIComponent, _container?: DisplayObject): void {
    later('WndFingerMgr.AddFinger');
  }

  Remove(): void {
    later('WndFingerMgr.Remove');
  }
}
