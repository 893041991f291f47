/*
 * Answers as an activity that is closed: not open, not flagged, with activity 0 and end time 0. No
 * state is held, so a query does not change these answers. Each call gives its name to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndHeavenTreasureHunt {
  static get Ins(): WndHeavenTreasureHunt {
    return singleton(this);
  }

  IsOpen(): boolean {
    later('WndHeavenTreasureHunt.IsOpen');
    return false;
  }

  /** The activity that it belongs to now. */
  GetTmpActType(): number {
    later('WndHeavenTreasureHunt.GetTmpActType');
    return 0;
  }

  GetFlag(): boolean {
    later('WndHeavenTreasureHunt.GetFlag');
    return false;
  }

  /** In milliseconds. */
  GetEndTime(): number {
    later('WndHeavenTreasureHunt.GetEndTime');
    return 0;
  }

  QueryActInfo(): void {
    later('WndHeavenTreasureHunt.QueryActInfo');
  }
}
