import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndPassMapGift {
  static get Ins(): WndPassMapGift {
    return singleton(this);
  }

  OpenWindow(_activity: number): void {
    later('WndPassMapGift.OpenWindow');
  }
}

registerController('WndPassMapGift', WndPassMapGift);
