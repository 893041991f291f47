/*
 * Hands the name of each member that is used to `later`; the three getters then answer false, so
 * callers see no mark for achievements, daily tab or window.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from './ZXFlagBase';

export class AchieveFlag extends ZXFlagBase {
  static get Ins(): AchieveFlag {
    return singleton(this);
  }

  Notify(_achieveType: number): void {
    later('AchieveFlag.Notify');
  }

  get FlagWndAchi(): boolean {
    later('AchieveFlag.FlagWndAchi');
    return false;
  }

  get FlagDailyTab(): boolean {
    later('AchieveFlag.FlagDailyTab');
    return false;
  }

  get FlagAchiTab(): boolean {
    later('AchieveFlag.FlagAchiTab');
    return false;
  }
}
