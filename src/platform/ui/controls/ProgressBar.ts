import { Rectangle } from '../../display/geometry';
import { isTextDisplay } from '../../text/TextRun';
import { Tween } from '../../tween/Tween';
import { Component } from '../Component';
import { defineProperties, describeProperties, registerComponent } from '../properties';
import { UIComponent } from '../UIComponent';
import { PlainSkin, wearPlainSkin } from './PlainSkin';

export type BarDirection = 'leftToRight' | 'rightToLeft' | 'topToBottom' | 'bottomToTop';

/**
 * A progress bar.
 *
 * ```ts
 * bar.maximum = 200;
 * bar.value = 50; // a quarter
 * ```
 *
 * Skin parts: `thumb` is visible up to the value; `labelDisplay` shows "50 / 200".
 */
export class ProgressBar extends Component {
  declare minimum: number;
  declare maximum: number;
  declare direction: BarDirection;
  /** The milliseconds in which the bar slides from one end to the other when its value changes on the stage. With 0 it changes at once. */
  declare slideDuration: number;

  private asked = 0;
  /** The value that the bar shows while it slides. */
  private readonly displayed = { value: 0 };

  /** The value within its limits. It may be set before its limits, if these are set in the same frame. */
  get value(): number {
    return Math.max(this.minimum, Math.min(this.asked, this.maximum));
  }
  set value(value: number) {
    this.changeValue(value);
  }

  /** Sets the value, and returns whether it has changed. Anything that is no number counts as 0. */
  protected changeValue(value: number): boolean {
    const before = this.value;
    this.asked = Number(value) || 0;
    if (this.value === before) return false;
    this.setValue(this.value);
    return true;
  }

  /** Hook: the value has changed. It is within the limits. */
  protected setValue(value: number): void {
    const way = Math.abs(value - this.displayed.value) / (this.maximum - this.minimum);
    const ms = this.stage ? this.slideDuration * way : 0;
    Tween.removeTweens(this.displayed);
    if (ms > 0 && Number.isFinite(ms))
      Tween.get(this.displayed, { onChange: () => this.showValue() })
        .to({ value }, ms)
        .call(this.slideEnded, this);
    else this.finishSlide();
  }

  get isSliding(): boolean {
    return Tween.hasTweens(this.displayed);
  }

  /** Ends the slide and shows the value at once. `slideEnded` is not called. */
  finishSlide(): void {
    Tween.removeTweens(this.displayed);
    this.displayed.value = this.value;
    this.showValue();
  }

  /** Hook: the bar has slid to its value. */
  protected slideEnded(): void {}

  /** Called when `minimum` or `maximum` has changed. */
  limitChanged(): void {
    this.setValue(this.value);
    this.invalidateProperties();
  }

  protected override commitProperties(): void {
    super.commitProperties();
    this.asked = this.value;
  }

  private showValue(): void {
    const [thumb, labelDisplay] = [this.builtPart('thumb'), this.builtPart('labelDisplay')];
    if (thumb instanceof UIComponent) thumb.mask = this.visiblePart(thumb.width, thumb.height);
    if (isTextDisplay(labelDisplay)) labelDisplay.text = `${Math.round(this.displayed.value)} / ${this.maximum}`;
  }

  /** The visible part of the thumb; undefined for all of it. */
  private visiblePart(width: number, height: number): Rectangle | undefined {
    const share = (this.displayed.value - this.minimum) / (this.maximum - this.minimum) || 0;
    if (share >= 1) return undefined;
    const w = width * share;
    const h = height * share;
    if (this.direction === 'rightToLeft') return new Rectangle(width - w, 0, w, height);
    if (this.direction === 'topToBottom') return new Rectangle(0, 0, width, h);
    if (this.direction === 'bottomToTop') return new Rectangle(0, height - h, width, h);
    return new Rectangle(0, 0, w, height);
  }

  protected override partAdded(name: string, instance: unknown): void {
    super.partAdded(name, instance);
    if (name === 'thumb' || name === 'labelDisplay') this.invalidateDisplayList();
  }

  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    this.showValue();
  }

  protected override addedToStage(): void {
    super.addedToStage();
    wearPlainSkin(this, PlainBarSkin);
  }

  protected override removedFromStage(): void {
    super.removedFromStage();
    this.finishSlide();
  }
}

class PlainBarSkin extends PlainSkin {
  constructor() {
    super();
    this.minWidth = 100;
    this.minHeight = 16;
    this.rect('bg', { left: 0, right: 0, top: 0, bottom: 0, fillColor: 0x333333 });
    this.rect('thumb', { left: 2, right: 2, top: 2, bottom: 2, fillColor: 0x6fbf3b });
  }
}

defineProperties(ProgressBar, (bar) => bar.limitChanged(), { minimum: 0, maximum: 100 });
defineProperties(ProgressBar, (bar) => bar.invalidateDisplayList(), { direction: 'leftToRight' });
defineProperties(ProgressBar, () => {}, { slideDuration: 0 });
describeProperties(ProgressBar, { value: 'number' });
registerComponent('ProgressBar', ProgressBar);
