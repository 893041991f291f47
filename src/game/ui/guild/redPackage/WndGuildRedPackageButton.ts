import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndGuildRedPackageButton {
  static get Ins(): WndGuildRedPackageButton {
    return singleton(this);
  }

  InitListener(): void {
    later('WndGuildRedPackageButton.InitListener');
  }
}

registerController('WndGuildRedPackageButton', WndGuildRedPackageButton);
