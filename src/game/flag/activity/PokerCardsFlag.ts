import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class PokerCardsFlag extends ZXFlagBase {
  static get Ins(): PokerCardsFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('PokerCardsFlag.DoUpdate');
  }
}
