import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndGuildMain {
  static get Ins(): WndGuildMain {
    return singleton(this);
  }

  /** The guild's home, or the list of guilds for those who have none. */
  CheckOpen(): void {
    later('WndGuildMain.CheckOpen');
    UIMgr.Ins.OpenWindow(WND.WndGuildMain);
  }

  UpdateGuildBossFighting(): void {
    later('WndGuildMain.UpdateGuildBossFighting');
  }
}

registerController('WndGuildMain', WndGuildMain);
