/*
 * Keeps two separate notices, which reach `later` under different names.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class EquipFlag {
  static get Ins(): EquipFlag {
    return singleton(this);
  }

  Notify(): void {
    later('EquipFlag.Notify');
  }

  NotifyMain(): void {
    later('EquipFlag.NotifyMain');
  }
}
