import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class AchieveFlag {
  static get Ins(): AchieveFlag {
    return singleton(this);
  }

  Notify(_achieveType: number): void {
    later('AchieveFlag.Notify');
  }
}
