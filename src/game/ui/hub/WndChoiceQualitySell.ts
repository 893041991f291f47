/*
 * Opens the window `WND.WndChoiceQualitySell` through `UIMgr`, after the name of the call has gone
 * to `later`. The shared instance keeps no choice itself.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** Which equipment is to be sold. */
export class WndChoiceQualitySell {
  static get Ins(): WndChoiceQualitySell {
    return singleton(this);
  }

  Open(): void {
    later('WndChoiceQualitySell.Open');
    UIMgr.Ins.OpenWindow(WND.WndChoiceQualitySell);
  }
}
