import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class SeekHelpFlag extends ZXFlagBase {
  static get Ins(): SeekHelpFlag {
    return singleton(this);
  }

  get FlagCache(): boolean {
    later('SeekHelpFlag.FlagCache');
    return false;
  }
}
