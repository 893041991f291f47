import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Label } from '#platform/ui/Label';

const TIMES_THE_GOLD = 714011003;
const SHOWN_MS = 1500;

const parts = { txt_rate: Label };

/** Tells for a moment that a gold touch has brought double or triple. */
export class WndTipRate extends UIBase<typeof parts> {
  static get Ins(): WndTipRate {
    return singleton(this);
  }

  private rate = 0;
  private closing = 0;

  Open(rate: number): void {
    this.rate = rate;
    UIMgr.Ins.OpenRefresh(WND.WndTipRate);
  }

  override OnUpdateUI(): void {
    this.ui.txt_rate.text = strFormat(TIMES_THE_GOLD, this.rate);
    clearTimeOut(this.closing);
    this.closing = setTimeOut(() => this.SimpleClose(), this, SHOWN_MS);
  }

  override OnHideWindow(): void {
    clearTimeOut(this.closing);
    this.rate = this.closing = 0;
  }
}

registerWindow('WndTipRate', WndTipRate, parts, { ani: true, tellsResult: true });
