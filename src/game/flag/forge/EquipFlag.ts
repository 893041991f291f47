import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class EquipFlag extends ZXFlagBase {
  static get Ins(): EquipFlag {
    return singleton(this);
  }

  Notify(): void {
    later('EquipFlag.Notify');
  }

  NotifyMain(): void {
    later('EquipFlag.NotifyMain');
  }

  OpenFlag(): boolean {
    later('EquipFlag.OpenFlag');
    return false;
  }

  GetComposeFlag(): boolean {
    later('EquipFlag.GetComposeFlag');
    return false;
  }
}
