import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class GodKingContractFlag extends ZXFlagBase {
  static get Ins(): GodKingContractFlag {
    return singleton(this);
  }

  GetFlag(): boolean {
    later('GodKingContractFlag.GetFlag');
    return false;
  }
}
