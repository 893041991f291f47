import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { ZXFlagBase } from '../ZXFlagBase';

export class ActInfoFlag extends ZXFlagBase {
  static get Ins(): ActInfoFlag {
    return singleton(this);
  }

  Notify(): void {
    later('ActInfoFlag.Notify');
  }

  Get7DayAny(): boolean {
    later('ActInfoFlag.Get7DayAny');
    return false;
  }

  /** The dot of one activity. */
  GetNormal(_activity: number): boolean {
    later('ActInfoFlag.GetNormal');
    return false;
  }
}
