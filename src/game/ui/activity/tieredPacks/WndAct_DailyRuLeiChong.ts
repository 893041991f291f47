import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndAct_DailyRuLeiChong {
  static get Ins(): WndAct_DailyRuLeiChong {
    return singleton(this);
  }

  /** The activity that runs. */
  get ActType(): number {
    later('WndAct_DailyRuLeiChong.ActType');
    return 0;
  }

  CanBuy(): boolean {
    later('WndAct_DailyRuLeiChong.CanBuy');
    return false;
  }

  /** Opens by itself, once a day. */
  FirstOpen(): void {
    later('WndAct_DailyRuLeiChong.FirstOpen');
  }

  Open(): void {
    later('WndAct_DailyRuLeiChong.Open');
    UIMgr.Ins.OpenWindow(WND.WndAct_DailyRuLeiChong);
  }
}

registerController('WndAct_DailyRuLeiChong', WndAct_DailyRuLeiChong);
