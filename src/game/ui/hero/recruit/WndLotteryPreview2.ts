import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** Recruitment. */
export class WndLotteryPreview2 {
  static get Ins(): WndLotteryPreview2 {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndLotteryPreview2.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndLotteryPreview2);
  }
}

registerController('WndLotteryPreview2', WndLotteryPreview2);
