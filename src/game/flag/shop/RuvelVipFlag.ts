import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class RuvelVipFlag extends ZXFlagBase {
  static get Ins(): RuvelVipFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('RuvelVipFlag.DoUpdate');
  }
}
