import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndGodKingContractMain {
  static get Ins(): WndGodKingContractMain {
    return singleton(this);
  }

  Open(): void {
    later('WndGodKingContractMain.Open');
    UIMgr.Ins.OpenWindow(WND.WndGodKingContractMain);
  }
}

registerController('WndGodKingContractMain', WndGodKingContractMain);
