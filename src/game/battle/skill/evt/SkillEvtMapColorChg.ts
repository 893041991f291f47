/*
 * Draws a gradient over the ground and redraws it with shifted ratios, so that its colours seem to
 * travel. `Beg` sets the first ratios and adds a new shape to the layer; `OnUpdate` shifts them if
 * `slide` is set and ends the step after `time`. The shape outlives the step, because `Release`
 * leaves it to a tween that fades and then removes it.
 */
import { Degree2Radian } from '#core/base/geometry';
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { Shape } from '#platform/display/Shape';
import { Tween } from '#platform/tween/Tween';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

const MAX_RATIO = 255;
/** A colour that begins outside the range lies at its end. */
const firstRatio = (ratio: number) => (ratio > MAX_RATIO || ratio < 0 ? MAX_RATIO : ratio);
/**
 * Keeps ratios within 0 and 255: a step of 20 takes 250 to 255, where it stays.
 */
const slideBy = (step: number) => (ratio: number) => Math.max(0, Math.min(ratio + step, MAX_RATIO));

/** Lays colours over the ground that slide across it. */
export class SkillEvtMapColorChg extends ZXSkillEvtBase<'mapColorChg'> {
  /** Each step has its own veil, so that one can fade out while the next one appears. */
  private veil?: Shape;
  private ratios: readonly number[] = [];
  private passed = 0;

  override Beg(): boolean {
    super.Beg();
    if (!this.roleOwner) return false;
    const { colours, ratios } = this.param;
    this.ratios = colours.map((_, i) => firstRatio(ratios?.[i] ?? 0));
    this.passed = 0;
    this.veil = new Shape();
    this.veil.x = -10;
    this.draw();
    MapLayers.Ins.GetLayer(MapLayerName.Ground_BEft).addChild(this.veil);
    return true;
  }

  private draw(): void {
    const { colours: colors, alphas, angle } = this.param;
    const width = getScreenWidth() + 60;
    const height = getScreenHeight();
    // Any camp but 1 gets the angle mirrored from left to right, so 30 degrees become 150.
    const rotation = Degree2Radian(this.roleOwner?.Camp === 1 ? angle : 180 - angle);
    const box = { x: width / 2, y: height / 2, width: 2 * width, height: 2 * height, rotation };
    const gradient = { colors, alphas: colors.map((_, i) => alphas?.[i] ?? 0), ratios: this.ratios, box };
    this.veil?.draw((shape) => shape.clear().rect(0, 0, width, height, { gradient }));
  }

  override OnUpdate(dt: number): void {
    const { time, slide } = this.param;
    this.passed += dt;
    this.isEnd = this.passed > time;
    if (!slide) return;
    this.ratios = this.ratios.map(slideBy(slide));
    this.draw();
  }

  override Release(): void {
    const { veil } = this;
    // The callback holds the local `veil`, so the next use of this step can set the field without
    // touching the shape that still fades.
    this.veil = undefined;
    if (veil)
      Tween.get(veil)
        .to({ alpha: 0 }, this.param.fadeOut)
        .call(() => veil.parent?.removeChild(veil));
    super.Release();
  }
}
