import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndFirstPay {
  static get Ins(): WndFirstPay {
    return singleton(this);
  }

  Open(): void {
    later('WndFirstPay.Open');
  }

  /** The player has looked at it in this run. */
  IsVisite(): boolean {
    later('WndFirstPay.IsVisite');
    return false;
  }
}
