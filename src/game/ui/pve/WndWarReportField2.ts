import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndWarReportField2 {
  static get Ins(): WndWarReportField2 {
    return singleton(this);
  }

  Open(_map: number): void {
    later('WndWarReportField2.Open');
  }
}
