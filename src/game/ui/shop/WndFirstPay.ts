import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndFirstPay {
  static get Ins(): WndFirstPay {
    return singleton(this);
  }

  Open(): void {
    later('WndFirstPay.Open');
  }
}
