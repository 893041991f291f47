import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class LuckyRouletteFlag extends ZXFlagBase {
  static get Ins(): LuckyRouletteFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('LuckyRouletteFlag.DoUpdate');
  }
}
