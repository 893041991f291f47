import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ActInfo } from '#game/model/ActInfo';
import { registerController } from '#game/ui/getWnd';

export class WndActivity_fundNew {
  static get Ins(): WndActivity_fundNew {
    return singleton(this);
  }

  /** The end of the time in which it can be bought, in milliseconds. */
  EndBuyDate(_info: ActInfo): number {
    later('WndActivity_fundNew.EndBuyDate');
    return 0;
  }
}

registerController('WndActivity_fundNew', WndActivity_fundNew);
