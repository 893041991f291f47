/** Bars that need more than a value. */

import type { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { s_team } from '#game/data/tables/s_team';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Events } from '#platform/events/GameEvent';
import { Tween } from '#platform/tween/Tween';
import type { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import { playOnce } from '../playOnce';
import { UIEffect } from '../UIEffect';
import { tmpEft } from '../UIEftParam';
import { TweenRemoved } from './curve';

const FULL = 100;

// ---- a boss with several bars of HP

const TRAIL_MS = 1500;
/** If there are more bars than this, their number is not shown. */
const MOST_TOLD = 100;

const wear = (bar: ProgressBar, image: string) => {
  if (bar.parts.thumb instanceof Image) bar.parts.thumb.source = image;
};

/** A boss's HP are cut into layers, which are emptied one after the other. Finds the present layer, and how full it is in percent. */
export function hpLayer(hp: number, perLayer: number, layers: number): { layer: number; percent: number } {
  const layer = Math.min(Math.ceil(hp / perLayer), layers);
  const inLayer = hp ? hp - (layer - 1) * perLayer : 0;
  return { layer, percent: Math.floor((FULL * inLayer) / perLayer) };
}

/** One layer is seen above the next one, in a colour of its own; the trail shows what has just been lost. */
export function SetMultyHp(
  count: Label | undefined,
  bar: ProgressBar | undefined,
  trail: ZXProgressBar | undefined,
  back: ProgressBar | undefined,
  images: readonly string[] | undefined,
  trailImage: string,
  hp: number,
  maxHp: number,
  rightToLeft: boolean,
  layers: number,
  perLayer: number,
): void {
  if (!count || !bar || !trail || !back || !images || !layers) return;
  if (!maxHp) {
    for (const one of [bar, trail, back]) one.value = 0;
    count.text = '';
    return;
  }
  const size = perLayer || maxHp / layers;
  const all = perLayer ? Math.ceil(maxHp / perLayer) : layers;
  const { layer, percent } = hpLayer(hp, size, all);
  count.text = layer <= 1 ? '' : all > MOST_TOLD ? 'x???' : `x${layer}`;
  bar.visible = trail.visible = true;
  back.visible = layer > 1 && all > 1;
  for (const one of [bar, trail, back]) Object.assign(one, { minimum: 0, maximum: FULL });
  back.value = FULL;
  wear(trail, trailImage);
  const colour = all > 1 ? layer % images.length : images.length - 1;
  wear(bar, images[colour]);
  if (all > 1) wear(back, images.at(colour - 1) ?? '');
  bar.value = percent;
  const ms = percent <= trail.value ? TRAIL_MS : 0;
  if (rightToLeft) trail.SetR2LValue(percent, ms);
  else trail.SetL2RValue(percent, ms);
}

// ---- a light that runs along

const RUN_MS = 200;
const STAY_MS = 1000;
const FADE_MS = 500;

/**
 * Fills a bar, with a light at its end. If `target` is the beginning of the bar, the bar flashes and starts anew. Any other way back is
 * ignored.
 */
export function OnPrgEffect(bar: ProgressBar, holder: UIComponent, target: number, running = 'tmsj', done = 'tmsj1'): void {
  Tween.removeTweens(bar);
  UIEffect.DelSeqAni(holder);
  const { minimum, maximum, value, width } = bar;
  if (target <= value) {
    if (target !== minimum) return;
    playOnce(bar, done);
    bar.value = target;
    return;
  }
  const unit = width / (maximum - minimum);
  holder.x = bar.x + unit * (value - minimum) - 10;
  const light = UIEffect.AddEffectFront(holder, tmpEft.get().SetEft(running));
  if (!light) return;
  light.alpha = 1;
  Tween.get(light)
    .to({ x: light.x + unit * (target - value) }, RUN_MS)
    .wait(STAY_MS)
    .to({ alpha: 0 }, FADE_MS);
  Tween.get(bar).to({ value: target }, RUN_MS);
  for (const moving of [light, bar]) moving.addEventListener(Events.REMOVED_FROM_STAGE, TweenRemoved);
}

// ---- experience over several levels

/** The stretch that a bar runs, from one percentage to another. */
export type Segment = readonly [from: number, to: number];

/**
 * The stretches that the bar runs when `gained` has led to `exp` in a level: one for each level on the way, the present one last. `expOf`
 * tells how much experience a level needs, or 0 if there is no such level.
 */
export function expSegments(level: number, exp: number, gained: number, expOf: (level: number) => number): Segment[] {
  const percent = (amount: number, of: number) => Math.floor((amount / expOf(of)) * FULL);
  const segments: Segment[] = [[percent(Math.max(0, exp - gained), level), percent(exp, level)]];
  let rest = gained - exp;
  for (let below = level - 1; rest > 0 && expOf(below); below--) {
    segments.unshift([percent(Math.max(0, expOf(below) - rest), below), FULL]);
    rest -= expOf(below);
  }
  return segments;
}

/** Moves the bar of the team's experience by what it has gained. */
export function TweenExpProBar(bar: ProgressBar | undefined, level: number, exp: number, gained: number): void {
  const { OFFLINE_EXP_CHG_TWEEN_DELAY: delay, OFFLINE_EXP_CHG_TWEEN_DURATION: total } = ZX_GLOBAL;
  const expOf = (of: number) => s_team.Ins.QueryExp(of);
  if (!bar || !expOf(level)) return;
  const segments = expSegments(level, exp, gained, expOf);
  Tween.removeTweens(bar);
  bar.value = segments[0][0];
  const tween = Tween.get(bar).wait(delay);
  for (const [from, to] of segments) tween.set({ value: from }).to({ value: to }, total / segments.length);
}
