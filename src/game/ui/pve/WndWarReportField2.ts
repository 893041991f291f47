/*
 * Accepts a map to open and a report that has come back; both methods only call `later` and keep
 * nothing.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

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
