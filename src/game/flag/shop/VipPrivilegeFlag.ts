import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class VipPrivilegeFlag extends ZXFlagBase {
  static get Ins(): VipPrivilegeFlag {
    return singleton(this);
  }

  Notify(): void {
    this.OnNotifyToUpdate();
  }
}
