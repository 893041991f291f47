import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class ClergyFlag extends ZXFlagBase {
  static get Ins(): ClergyFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('ClergyFlag.DoUpdate');
  }

  GetCard(_idCard: number): boolean {
    later('ClergyFlag.GetCard');
    return false;
  }
}
