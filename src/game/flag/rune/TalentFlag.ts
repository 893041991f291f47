import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class TalentFlag extends ZXFlagBase {
  static get Ins(): TalentFlag {
    return singleton(this);
  }

  GetFlagOut(): boolean {
    later('TalentFlag.GetFlagOut');
    return false;
  }
}
