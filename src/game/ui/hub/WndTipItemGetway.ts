import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

/** Where an item can be got. */
export class WndTipItemGetway {
  static get Ins(): WndTipItemGetway {
    return singleton(this);
  }

  Open(_itemType: number, _unused = 0): void {
    later('WndTipItemGetway.Open');
  }
}
