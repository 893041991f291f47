import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** Vows for talents. */
export class WndMakeWishes {
  static get Ins(): WndMakeWishes {
    return singleton(this);
  }

  Open(): void {
    later('WndMakeWishes.Open');
    UIMgr.Ins.OpenWindow(WND.WndMakeWishes);
  }
}
