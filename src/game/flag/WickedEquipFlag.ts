import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WickedEquipFlag {
  static get Ins(): WickedEquipFlag {
    return singleton(this);
  }

  Notify(): void {
    later('WickedEquipFlag.Notify');
  }

  NotifyMain(): void {
    later('WickedEquipFlag.NotifyMain');
  }
}
