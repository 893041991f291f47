import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndWarReportShare {
  static get Ins(): WndWarReportShare {
    return singleton(this);
  }

  /** 1 contest, 11 3v3 contest. */
  Open(_type: number): void {
    later('WndWarReportShare.Open');
    UIMgr.Ins.OpenWindow(WND.WndWarReportShare);
  }
}

registerController('WndWarReportShare', WndWarReportShare);
