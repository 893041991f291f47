import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from './ZXFlagBase';

export class DailyFirstLoginTimeFlag extends ZXFlagBase {
  static get Ins(): DailyFirstLoginTimeFlag {
    return singleton(this);
  }

  /** It is the first login of the day. */
  get FlagAll(): boolean {
    later('DailyFirstLoginTimeFlag.FlagAll');
    return false;
  }
}
