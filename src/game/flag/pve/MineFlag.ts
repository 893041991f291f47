import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class MineFlag extends ZXFlagBase {
  static get Ins(): MineFlag {
    return singleton(this);
  }

  GetAllFlag(): boolean {
    later('MineFlag.GetAllFlag');
    return false;
  }
}
