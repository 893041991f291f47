import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import type { EudemonInfo } from '../store/EudemonInfo';

export class WndEudemonsMain {
  static get Ins(): WndEudemonsMain {
    return singleton(this);
  }

  Open(_eudemon: EudemonInfo, _mode: number, _flag: boolean): void {
    later('WndEudemonsMain.Open');
    UIMgr.Ins.OpenWindow(WND.WndEudemonsMain);
  }
}

registerController('WndEudemonsMain', WndEudemonsMain);
