/*
 * Offers three calls about controls through `Ins`; each passes its own name to `later` and ignores
 * its arguments, so no control is kept here.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { UIComponent } from '#platform/ui/UIComponent';

export class IOSPayCtrMgr {
  static get Ins(): IOSPayCtrMgr {
    return singleton(this);
  }

  AddCtr(_control: UIComponent): void {
    later('IOSPayCtrMgr.AddCtr');
  }

  RemoveCtr(_control: UIComponent): void {
    later('IOSPayCtrMgr.RemoveCtr');
  }

  OnUIVisible(_control: UIComponent, _visible: boolean, _inLayout?: boolean): void {
    later('IOSPayCtrMgr.OnUIVisible');
  }
}
