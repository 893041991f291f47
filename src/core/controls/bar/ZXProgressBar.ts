import { Shape } from '#platform/display/Shape';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { defineProperties, describeProperties, registerComponent } from '#platform/ui/properties';
import { UIComponent } from '#platform/ui/UIComponent';
import { arcOf } from './arcOf';

/** Sent when a bar that counts laps has finished its animation, at least once for each change of its value. */
export const TO_END_VAL = 'ToEndVal';

/**
 * The game's progress bar: it slides upwards only, can fill once for each whole maximum in its value, and can show its
 * `bg` as a ring.
 *
 * ```ts
 * bar.ZXSlideLgMaxinumPlay = true;
 * bar.value = 250; // fills up twice, then to the half
 * ```
 */
export class ZXProgressBar extends ProgressBar {
  /** Whether the bar counts laps and sends `TO_END_VAL`. */
  declare ZXSlideLgMaxinumPlay: boolean;
  /** Whether a value equal to the maximum also counts as a lap, so that the bar ends empty. */
  declare ZXSLideEqualMaxinumPlay: boolean;

  private ownDuration = 500;
  private laps = 1;
  private remainder = 0;
  private endStep?: () => void;

  /** The start and end of the arc in radians, clockwise from the right. */
  startAngle = 0;
  endAngle = 0;
  anticlockwise = false;
  private arc?: Shape;
  private masksArc = false;

  get ZXslideDuration(): number {
    return this.ownDuration;
  }
  set ZXslideDuration(ms: number) {
    this.ownDuration = Number(ms) || 0;
  }

  override get value(): number {
    return super.value;
  }
  override set value(value: number) {
    this.playTo(Number(value) || 0);
  }

  /** Returns whether the bar took the value. */
  private playTo(value: number): boolean {
    if (value === this.value) {
      this.DispatchMultTimeEnd();
      return false;
    }
    const grows = value > this.value;
    this.slideDuration = grows ? this.ownDuration : 0;
    this.finishSlide();
    this.forgetLaps();
    const counts = grows && this.ownDuration > 0 && this.ZXSlideLgMaxinumPlay && this.minimum === 0 && this.maximum !== 0;
    if (counts && this.NeedPlay(value)) return this.playLaps(value);
    const taken = this.changeValue(value);
    this.DispatchMultTimeEnd();
    return taken;
  }

  private playLaps(value: number): boolean {
    const { maximum } = this;
    this.remainder = value % maximum;
    this.laps = Math.floor(value / maximum);
    if (this.value >= maximum) this.jumpTo(0);
    else this.slideDuration = ((maximum - this.value) / maximum) * this.ownDuration;
    this.endStep = this.AnimationToMaxinum;
    const taken = this.changeValue(maximum);
    // Outside the stage the bar does not slide, so the laps would never end.
    if (!this.isSliding) this.endLaps();
    return taken;
  }

  private jumpTo(value: number): void {
    this.slideDuration = 0;
    this.changeValue(value);
    this.slideDuration = this.ownDuration;
  }

  /** Called at the end of a lap. It starts the next one, or slides to the final value. */
  AnimationToMaxinum(): void {
    this.laps--;
    this.jumpTo(0);
    if (this.laps > 0) {
      if (!this.changeValue(this.maximum)) this.AnimationToEndVal();
      return;
    }
    this.endStep = this.AnimationToEndVal;
    this.slideDuration = (this.remainder / this.maximum) * this.ownDuration;
    if (!this.remainder || !this.changeValue(this.remainder) || !this.isSliding) this.AnimationToEndVal();
  }

  /** Called at the end of the last slide, and also of later slides. */
  AnimationToEndVal(): void {
    this.DispatchMultTimeEnd();
  }

  protected override slideEnded(): void {
    this.endStep?.();
  }

  /** Cancels the remaining laps, because the bar has a new value. */
  private forgetLaps(): void {
    if (this.endStep === this.AnimationToMaxinum) this.endStep = this.AnimationToEndVal;
  }

  /** Jumps to the value at the end of all laps. */
  private endLaps(): void {
    if (this.endStep === this.AnimationToMaxinum) this.jumpTo(this.remainder);
    this.forgetLaps();
    this.endStep?.();
  }

  /** Ends the animation, so that listeners do not wait for a bar that is not visible. */
  protected override removedFromStage(): void {
    const { isSliding } = this;
    super.removedFromStage();
    if (isSliding) this.endLaps();
  }

  /** Sets the value without counting laps: a growing one slides, a shrinking one jumps. */
  SetL2RValue(value: number, duration = 500): boolean {
    return this.setPlain(value, value > this.value ? duration : 0);
  }

  /** Sets the value without counting laps: a shrinking one slides, a growing one jumps. */
  SetR2LValue(value: number, duration = 500): boolean {
    return this.setPlain(value, value < this.value ? duration : 0);
  }

  private setPlain(value: number, duration: number): boolean {
    if (value === this.value) return false;
    this.forgetLaps();
    this.slideDuration = duration;
    return this.changeValue(value);
  }

  isPlaying(): boolean {
    return this.isSliding;
  }

  NeedPlay(value: number): boolean {
    return this.ZXSLideEqualMaxinumPlay ? value >= this.maximum : value > this.maximum;
  }

  DispatchMultTimeEnd(): void {
    if (this.ZXSlideLgMaxinumPlay) this.emit(TO_END_VAL);
  }

  // ---- the ring

  /** Whether `bg` shows only in a slice as large as the value's share. */
  get MaskArc(): boolean {
    return this.masksArc;
  }
  set MaskArc(masks: boolean) {
    this.masksArc = masks;
    if (masks) this.arc ??= this.addChild(new Shape());
    this.maskPart(this.parts.bg);
    this.UpdateMaskArc();
  }

  /** The start of the arc in degrees. */
  get StartAngle(): number {
    return (this.startAngle / Math.PI) * 180;
  }
  set StartAngle(degrees: number) {
    this.startAngle = (degrees / 180) * Math.PI;
    this.UpdateMaskArc();
  }

  get EndAngle(): number {
    return (this.endAngle / Math.PI) * 180;
  }
  set EndAngle(degrees: number) {
    this.endAngle = (degrees / 180) * Math.PI;
    this.UpdateMaskArc();
  }

  get Anticlockwise(): boolean {
    return this.anticlockwise;
  }
  set Anticlockwise(anticlockwise: boolean) {
    this.anticlockwise = anticlockwise;
    this.UpdateMaskArc();
  }

  protected override partAdded(name: string, instance: unknown): void {
    super.partAdded(name, instance);
    if (name === 'bg' && this.masksArc) this.maskPart(instance);
  }

  private maskPart(part: unknown): void {
    if (part instanceof UIComponent && this.arc) part.mask = this.masksArc ? this.arc : undefined;
  }

  UpdateMaskArc(): void {
    const { arc, startAngle, endAngle, anticlockwise, value, maximum } = this;
    if (!arc) return;
    const { from, to } = arcOf(startAngle, endAngle, anticlockwise, maximum > 0 ? value / maximum : 0);
    const radius = Math.hypot(this.width, this.height) / 2;
    arc.draw((shapes) => shapes.clear().sector(this.anchorOffsetX, this.anchorOffsetY, radius, from, to, { color: 0 }));
  }

  protected override setValue(value: number): void {
    super.setValue(value);
    this.UpdateMaskArc();
  }

  override validateDisplayList(): void {
    super.validateDisplayList();
    this.UpdateMaskArc();
  }
}

defineProperties(ZXProgressBar, () => {}, { ZXSlideLgMaxinumPlay: false, ZXSLideEqualMaxinumPlay: true });
describeProperties(ZXProgressBar, {
  ZXslideDuration: 'number',
  MaskArc: 'boolean',
  StartAngle: 'number',
  EndAngle: 'number',
  Anticlockwise: 'boolean',
  startAngle: 'number',
  endAngle: 'number',
  anticlockwise: 'boolean',
});
registerComponent('ZXProgressBar', ZXProgressBar);
