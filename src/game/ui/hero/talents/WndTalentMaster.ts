import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** A set of talents that suits a hero. */
export class WndTalentMaster {
  static get Ins(): WndTalentMaster {
    return singleton(this);
  }

  Open(_fetter: number, _idCard: number): void {
    later('WndTalentMaster.Open');
    UIMgr.Ins.OpenWindow(WND.WndTalentMaster);
  }
}

registerController('WndTalentMaster', WndTalentMaster);
