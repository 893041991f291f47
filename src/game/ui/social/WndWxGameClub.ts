import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndWxGameClub {
  static get Ins(): WndWxGameClub {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndWxGameClub.OpenWindow');
  }
}
