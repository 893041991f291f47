import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndOpenBox {
  static get Ins(): WndOpenBox {
    return singleton(this);
  }

  GetUseItem(): number {
    later('WndOpenBox.GetUseItem');
    return 0;
  }

  GetUseNum(): number {
    later('WndOpenBox.GetUseNum');
    return 0;
  }
}
