import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import { registerController } from '#game/ui/getWnd';

export class WndOpenServiceCarnival {
  static get Ins(): WndOpenServiceCarnival {
    return singleton(this);
  }

  GetPlayAni(_items: readonly ItemBase[]): void {
    later('WndOpenServiceCarnival.GetPlayAni');
  }

  QueryActInfo(_activity: number): void {
    later('WndOpenServiceCarnival.QueryActInfo');
  }

  /** The activity of a day, counted from the server's opening. */
  GetTypeByDay(_day: number): number {
    later('WndOpenServiceCarnival.GetTypeByDay');
    return 0;
  }
}

registerController('WndOpenServiceCarnival', WndOpenServiceCarnival);
