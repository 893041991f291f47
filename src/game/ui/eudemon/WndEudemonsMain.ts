import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';
import type { EudemonInfo } from './EudemonInfo';

export class WndEudemonsMain {
  static get Ins(): WndEudemonsMain {
    return singleton(this);
  }

  Open(_eudemon: EudemonInfo, _mode: number, _flag: boolean): void {
    later('WndEudemonsMain.Open');
    UIMgr.Ins.OpenWindow(WND.WndEudemonsMain);
  }
}
