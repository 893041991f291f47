import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndWarReportField2 {
  static get Ins(): WndWarReportField2 {
    return singleton(this);
  }

  OnRet(_map: number, _idReport: number): void {
    later('WndWarReportField2.OnRet');
  }

  Open(_map: number): void {
    later('WndWarReportField2.Open');
  }
}

registerController('WndWarReportField2', WndWarReportField2);
