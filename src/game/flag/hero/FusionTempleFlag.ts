import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class FusionTempleFlag extends ZXFlagBase {
  static get Ins(): FusionTempleFlag {
    return singleton(this);
  }

  GetFlagAll(): boolean {
    later('FusionTempleFlag.GetFlagAll');
    return false;
  }
}
