import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class ExchangeFlag extends ZXFlagBase {
  static get Ins(): ExchangeFlag {
    return singleton(this);
  }

  GetFlag(): boolean {
    later('ExchangeFlag.GetFlag');
    return false;
  }
}
