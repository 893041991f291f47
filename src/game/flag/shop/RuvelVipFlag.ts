import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

/** The place of the VIP of channel 157 among the flags. No window shows that VIP, so there is no dot. */
export class RuvelVipFlag extends ZXFlagBase {
  static get Ins(): RuvelVipFlag {
    return singleton(this);
  }
}
