import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class CrystalSlotFlag extends ZXFlagBase {
  static get Ins(): CrystalSlotFlag {
    return singleton(this);
  }

  get FlagAll(): boolean {
    later('CrystalSlotFlag.FlagAll');
    return false;
  }
}
