import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** The tip of an inscription. */
export class WndTipInscription {
  static get Ins(): WndTipInscription {
    return singleton(this);
  }

  OpenTip(_itemType: number): void {
    later('WndTipInscription.OpenTip');
  }
}
