import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class ActRecharge8dayFlag extends ZXFlagBase {
  static get Ins(): ActRecharge8dayFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('ActRecharge8dayFlag.DoUpdate');
  }
}
