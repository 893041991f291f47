import type { Ui } from '#core/ui/parts';
import { each, type NoParts, type Parts } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';

const TURN_MS = 3000;

export const carouselParts = { tip_img: Image, btn_pre: Button, btn_next: Button, r: each(ToggleButton, 0, 3) };

/** Up to four pictures that explain something on the platform. They change automatically; after the last one, the first one follows. */
export abstract class CarouselWindow<P extends Parts = NoParts> extends UIBase<P & typeof carouselParts> {
  protected abstract readonly windowId: number;
  protected _sel_index = 0;
  private turnTimer = 0;

  Open(): void {
    UIMgr.Ins.OpenWindow(this.windowId);
  }

  override OnCreateWindow(): void {
    this.tap(this.carousel.btn_pre, () => this.OnBtnPre());
    this.tap(this.carousel.btn_next, () => this.OnBtnNext());
  }

  override OnUpdateUI(): void {
    this.UpdateImg();
  }

  override OnHideWindow(): void {
    clearTimeOut(this.turnTimer);
    this._sel_index = this.turnTimer = 0;
  }

  protected abstract pictures(): readonly string[];

  protected UpdateImg(): void {
    const { tip_img, btn_pre, r } = this.carousel;
    const pictures = this.pictures();
    tip_img.source = pictures[this._sel_index];
    visible(btn_pre, this._sel_index > 0);
    for (const [n, dot] of r.entries()) {
      visible(dot, n < pictures.length);
      dot.selected = n === this._sel_index;
    }
    clearTimeOut(this.turnTimer);
    this.turnTimer = setTimeOut(this.OnBtnNext, this, TURN_MS);
  }

  private OnBtnPre(): void {
    this._sel_index = Math.max(0, this._sel_index - 1);
    this.UpdateImg();
  }

  private OnBtnNext(): void {
    this._sel_index = (this._sel_index + 1) % this.pictures().length;
    this.UpdateImg();
  }

  private get carousel(): Ui<typeof carouselParts> {
    return this.ui as Ui<typeof carouselParts>;
  }
}
