import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class AncientTempleFlag extends ZXFlagBase {
  static get Ins(): AncientTempleFlag {
    return singleton(this);
  }

  GetFlag(): boolean {
    later('AncientTempleFlag.GetFlag');
    return false;
  }
}
