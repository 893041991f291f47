import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** Sells talents that nobody has. */
export class WndTalentSell {
  static get Ins(): WndTalentSell {
    return singleton(this);
  }

  Open(_talentType = 0): void {
    later('WndTalentSell.Open');
    UIMgr.Ins.OpenWindow(WND.WndTalentSell);
  }
}

registerController('WndTalentSell', WndTalentSell);
