import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class TotemFlag extends ZXFlagBase {
  static get Ins(): TotemFlag {
    return singleton(this);
  }

  GetFlag(): boolean {
    later('TotemFlag.GetFlag');
    return false;
  }
}
