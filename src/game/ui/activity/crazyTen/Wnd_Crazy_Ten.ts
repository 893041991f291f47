import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { s_crazy_lottery_item } from '#game/data/tables/s_crazy_lottery';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class Wnd_Crazy_Ten {
  static get Ins(): Wnd_Crazy_Ten {
    return singleton(this);
  }

  GetGiftType(): number {
    later('Wnd_Crazy_Ten.GetGiftType');
    return 0;
  }

  /** What opens the draw has been reached. */
  AchieveGet(_row: s_crazy_lottery_item): boolean {
    later('Wnd_Crazy_Ten.AchieveGet');
    return false;
  }

  OpenWnd(): void {
    later('Wnd_Crazy_Ten.OpenWnd');
    UIMgr.Ins.OpenWindow(WND.Wnd_Crazy_Ten);
  }
}

registerController('Wnd_Crazy_Ten', Wnd_Crazy_Ten);
