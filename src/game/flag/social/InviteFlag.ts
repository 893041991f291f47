import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class InviteFlag extends ZXFlagBase {
  static get Ins(): InviteFlag {
    return singleton(this);
  }

  override DoUpdate(): void {
    later('InviteFlag.DoUpdate');
  }
}
