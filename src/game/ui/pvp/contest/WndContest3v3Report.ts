import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndContest3v3Report {
  static get Ins(): WndContest3v3Report {
    return singleton(this);
  }

  Open(_battle: BtlTypeBase, _idReport = 0, _tab = 0): void {
    later('WndContest3v3Report.Open');
    UIMgr.Ins.OpenWindow(WND.WndContest3v3Report);
  }
}

registerController('WndContest3v3Report', WndContest3v3Report);
