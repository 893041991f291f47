import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndGodWeaponHeartComposeMain {
  static get Ins(): WndGodWeaponHeartComposeMain {
    return singleton(this);
  }

  SetSucId(_idHeart = 0): void {
    later('WndGodWeaponHeartComposeMain.SetSucId');
  }
}

registerController('WndGodWeaponHeartComposeMain', WndGodWeaponHeartComposeMain);
