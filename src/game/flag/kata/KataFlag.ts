import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class KataFlag extends ZXFlagBase {
  static get Ins(): KataFlag {
    return singleton(this);
  }

  GetAllFlag(): boolean {
    later('KataFlag.GetAllFlag');
    return false;
  }
}
