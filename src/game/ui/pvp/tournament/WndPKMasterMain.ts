import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndPKMasterMain {
  static get Ins(): WndPKMasterMain {
    return singleton(this);
  }

  OpenPKMaster(): void {
    later('WndPKMasterMain.OpenPKMaster');
  }

  OpenPKMaster2(): void {
    later('WndPKMasterMain.OpenPKMaster2');
  }
}

registerController('WndPKMasterMain', WndPKMasterMain);
