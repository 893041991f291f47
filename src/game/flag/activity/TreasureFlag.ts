import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class TreasureFlag extends ZXFlagBase {
  static get Ins(): TreasureFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('TreasureFlag.DoUpdate');
  }
}
