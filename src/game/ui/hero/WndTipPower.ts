/*
 * Accepts two power values and a request to open; each of these calls passes its own name to
 * `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndTipPower {
  static get Ins(): WndTipPower {
    return singleton(this);
  }

  SetOrgPower(_power: number): void {
    later('WndTipPower.SetOrgPower');
  }

  SetNewPower(_power: number): void {
    later('WndTipPower.SetNewPower');
  }

  TryOpen(): void {
    later('WndTipPower.TryOpen');
  }
}
