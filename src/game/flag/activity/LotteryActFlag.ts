import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class LotteryActFlag extends ZXFlagBase {
  static get Ins(): LotteryActFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('LotteryActFlag.DoUpdate');
  }
}
