import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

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
}
