import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class StoneLotteryFlag extends ZXFlagBase {
  static get Ins(): StoneLotteryFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('StoneLotteryFlag.DoUpdate');
  }
}
