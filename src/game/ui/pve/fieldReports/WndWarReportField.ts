import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndWarReportField {
  static get Ins(): WndWarReportField {
    return singleton(this);
  }

  /** A report that was asked for, or replayed, on this map. */
  OnRet(_map: number, _idReport: number): void {
    later('WndWarReportField.OnRet');
  }

  Open(_map: number, _tab = 0): void {
    later('WndWarReportField.Open');
  }
}

registerController('WndWarReportField', WndWarReportField);
