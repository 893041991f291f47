/*
 * Accepts a map and an optional tab in `Open`, and only calls `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndWarReportField {
  static get Ins(): WndWarReportField {
    return singleton(this);
  }

  Open(_map: number, _tab = 0): void {
    later('WndWarReportField.Open');
  }
}
