import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class MistIllusionFlag extends ZXFlagBase {
  static get Ins(): MistIllusionFlag {
    return singleton(this);
  }

  get FlagAll(): boolean {
    later('MistIllusionFlag.FlagAll');
    return false;
  }
}
