import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from './ZXFlagBase';

export class PKMasterFlag extends ZXFlagBase {
  static get Ins(): PKMasterFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('PKMasterFlag.DoUpdate');
  }
}
