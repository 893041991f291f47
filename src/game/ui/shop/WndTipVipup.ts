import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** Says that a higher VIP level is needed. */
export class WndTipVipup {
  static get Ins(): WndTipVipup {
    return singleton(this);
  }

  OpenFor(_text: string, _level: number, _privilege = -1, _isGrowth = false, _backToMap = false): void {
    later('WndTipVipup.OpenFor');
  }
}
