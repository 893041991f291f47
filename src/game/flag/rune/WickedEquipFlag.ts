import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class WickedEquipFlag extends ZXFlagBase {
  static get Ins(): WickedEquipFlag {
    return singleton(this);
  }

  Notify(): void {
    later('WickedEquipFlag.Notify');
  }

  NotifyMain(): void {
    later('WickedEquipFlag.NotifyMain');
  }

  GetAnyMakeFlag(): boolean {
    later('WickedEquipFlag.GetAnyMakeFlag');
    return false;
  }
}
