import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class TimeLimitedGiftMgr {
  static get Ins(): TimeLimitedGiftMgr {
    return singleton(this);
  }

  AddActID(_activity: number): void {
    later('TimeLimitedGiftMgr.AddActID');
  }

  /** Offers the next pack, when there is one. */
  OpenDialog(): void {
    later('TimeLimitedGiftMgr.OpenDialog');
  }

  /** In milliseconds; 0 for no offer. */
  GetEarliestEndTime(): number {
    later('TimeLimitedGiftMgr.GetEarliestEndTime');
    return 0;
  }

  OpenBreach(): void {
    later('TimeLimitedGiftMgr.OpenBreach');
  }
}
