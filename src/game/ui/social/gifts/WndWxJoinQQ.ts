import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndWxJoinQQ {
  static get Ins(): WndWxJoinQQ {
    return singleton(this);
  }

  Open(): void {
    later('WndWxJoinQQ.Open');
    UIMgr.Ins.OpenWindow(WND.WndWxJoinQQ);
  }
}

registerController('WndWxJoinQQ', WndWxJoinQQ);
