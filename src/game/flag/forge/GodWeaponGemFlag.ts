import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class GodWeaponGemFlag extends ZXFlagBase {
  static get Ins(): GodWeaponGemFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('GodWeaponGemFlag.DoUpdate');
  }
}
