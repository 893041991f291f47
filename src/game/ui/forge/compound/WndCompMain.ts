import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { COMP_TYPE } from './COMP_TYPE';

/** The forge: equipment, runes and talents become better ones. */
export class WndCompMain {
  static get Ins(): WndCompMain {
    return singleton(this);
  }

  Open(_tab: COMP_TYPE = COMP_TYPE.equip, _extra?: unknown): void {
    later('WndCompMain.Open');
    UIMgr.Ins.OpenWindow(WND.WndCompMain);
  }
}

registerController('WndCompMain', WndCompMain);
