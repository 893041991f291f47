import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class RuneFlag extends ZXFlagBase {
  static get Ins(): RuneFlag {
    return singleton(this);
  }

  GetFlagTab(): boolean {
    later('RuneFlag.GetFlagTab');
    return false;
  }

  GetCanUpQuality(): boolean {
    later('RuneFlag.GetCanUpQuality');
    return false;
  }
}
