import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class PKMasterFlag extends ZXFlagBase {
  static get Ins(): PKMasterFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('PKMasterFlag.DoUpdate');
  }

  GetAny(_edition: number): boolean {
    later('PKMasterFlag.GetAny');
    return false;
  }

  GetAll(): boolean {
    later('PKMasterFlag.GetAll');
    return false;
  }
}
