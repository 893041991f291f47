import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class AddMoneyFlag extends ZXFlagBase {
  static get Ins(): AddMoneyFlag {
    return singleton(this);
  }

  Notify(): void {
    later('AddMoneyFlag.Notify');
  }
}
