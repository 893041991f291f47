import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class LotteryFlag extends ZXFlagBase {
  static get Ins(): LotteryFlag {
    return singleton(this);
  }

  Notify(): void {
    later('LotteryFlag.Notify');
  }

  GetAllFlag(): boolean {
    later('LotteryFlag.GetAllFlag');
    return false;
  }
}
