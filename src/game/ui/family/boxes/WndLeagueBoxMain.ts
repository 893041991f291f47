import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The boxes of the stages, and the warehouse. */
export class WndLeagueBoxMain {
  static get Ins(): WndLeagueBoxMain {
    return singleton(this);
  }

  OpenWindow(_tab: number): void {
    later('WndLeagueBoxMain.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndLeagueBoxMain);
  }
}

registerController('WndLeagueBoxMain', WndLeagueBoxMain);
