import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class RobPkFlag extends ZXFlagBase {
  static get Ins(): RobPkFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('RobPkFlag.DoUpdate');
  }

  get FlagCache(): boolean {
    later('RobPkFlag.FlagCache');
    return false;
  }
}
