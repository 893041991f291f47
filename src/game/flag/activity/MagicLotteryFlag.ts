import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class MagicLotteryFlag extends ZXFlagBase {
  static get Ins(): MagicLotteryFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('MagicLotteryFlag.DoUpdate');
  }
}
