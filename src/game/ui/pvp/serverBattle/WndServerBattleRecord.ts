import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndServerBattleRecord {
  static get Ins(): WndServerBattleRecord {
    return singleton(this);
  }

  Open(_group: number, _pos: number): void {
    later('WndServerBattleRecord.Open');
    UIMgr.Ins.OpenWindow(WND.WndServerBattleRecord);
  }
}

registerController('WndServerBattleRecord', WndServerBattleRecord);
