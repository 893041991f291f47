import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class GodWeaponFlag extends ZXFlagBase {
  static get Ins(): GodWeaponFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('GodWeaponFlag.DoUpdate');
  }
}
