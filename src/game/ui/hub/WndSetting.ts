import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndSetting {
  static get Ins(): WndSetting {
    return singleton(this);
  }

  /** Battles are skipped by themselves. */
  get AutoSkip(): boolean {
    later('WndSetting.AutoSkip');
    return false;
  }
}
