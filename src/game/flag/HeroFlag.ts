/*
 * Has only the notice `NotifyMain`, which goes to `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class HeroFlag {
  static get Ins(): HeroFlag {
    return singleton(this);
  }

  NotifyMain(): void {
    later('HeroFlag.NotifyMain');
  }
}
