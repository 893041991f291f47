import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The map that the family fights together. */
export class WndLeagueBattle {
  static get Ins(): WndLeagueBattle {
    return singleton(this);
  }

  Open(): void {
    later('WndLeagueBattle.Open');
    UIMgr.Ins.OpenWindow(WND.WndLeagueBattle);
  }
}

registerController('WndLeagueBattle', WndLeagueBattle);
