/*
 * Answers false both for the line-up and for the eudemons as a whole; these queries and `Notify`
 * each give `later` their name.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from './ZXFlagBase';

export class EudemonFlag extends ZXFlagBase {
  static get Ins(): EudemonFlag {
    return singleton(this);
  }

  Notify(): void {
    later('EudemonFlag.Notify');
  }

  GetFormFlag(): boolean {
    later('EudemonFlag.GetFormFlag');
    return false;
  }

  get FlagAll(): boolean {
    later('EudemonFlag.FlagAll');
    return false;
  }
}
