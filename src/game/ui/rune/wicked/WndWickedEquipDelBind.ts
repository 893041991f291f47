import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndWickedEquipDelBind {
  static get Ins(): WndWickedEquipDelBind {
    return singleton(this);
  }

  OpenWindow(_ids: readonly number[]): void {
    later('WndWickedEquipDelBind.OpenWindow');
  }
}

registerController('WndWickedEquipDelBind', WndWickedEquipDelBind);
