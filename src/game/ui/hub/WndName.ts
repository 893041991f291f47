import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndName {
  static get Ins(): WndName {
    return singleton(this);
  }

  CheckOpen(_again = false): void {
    later('WndName.CheckOpen');
  }
}
