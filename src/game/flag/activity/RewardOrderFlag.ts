import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class RewardOrderFlag extends ZXFlagBase {
  static get Ins(): RewardOrderFlag {
    return singleton(this);
  }

  get FlagGuild(): boolean {
    later('RewardOrderFlag.FlagGuild');
    return false;
  }
}
