import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class GetCardTypeFirstTimeFlag extends ZXFlagBase {
  static get Ins(): GetCardTypeFirstTimeFlag {
    return singleton(this);
  }

  CheckCardType(_cardType: number): void {
    later('GetCardTypeFirstTimeFlag.CheckCardType');
  }

  Notify(_cardType: number): void {
    later('GetCardTypeFirstTimeFlag.Notify');
  }

  SetBePickingCard(_cardType: number, _on: boolean): void {
    later('GetCardTypeFirstTimeFlag.SetBePickingCard');
  }

  SetLoginEnd(_done: boolean): void {
    later('GetCardTypeFirstTimeFlag.SetLoginEnd');
  }

  /** The player never had a hero of this type before. */
  IsNewCard(_cardType: number): boolean {
    later('GetCardTypeFirstTimeFlag.IsNewCard');
    return false;
  }
}
