/*
 * Drives the progress bar, the arc calculation and the effect rectangle on a real `Stage`, with
 * `testHost` moving time on. For the bar, `make` returns a recorder besides the bar: the event
 * listener and `play` push into the same `seen` array, so its order shows how laps and the end
 * event follow each other. For the rectangle, `setUp` installs a recorder with `useRectEffects`,
 * and the tests end an effect by calling the `done` stored with it.
 */
import { describe, expect, it } from 'vitest';
import { Rectangle } from '#platform/display/geometry';
import { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { Button } from '#platform/ui/controls/Button';
import type { UIComponent } from '#platform/ui/UIComponent';
import { arcOf } from './arcOf';
import { useRectEffects, ZXEftRect } from './ZXEftRect';
import { TO_END_VAL, ZXProgressBar } from './ZXProgressBar';

describe('the progress bar', () => {
  // Sets the first value with a duration of 0, so that the bar starts there without a slide, and
  // only then sets the 500 ms the tests calculate with. The listener comes last, so events fired
  // during these assignments are not recorded.
  const make = (properties: Partial<ZXProgressBar> = {}) => {
    const stage = new Stage();
    const bar = stage.addChild(new ZXProgressBar());
    testHost.frame();
    bar.ZXslideDuration = 0;
    bar.value = properties.value ?? 0;
    bar.ZXslideDuration = 500;
    Object.assign(bar, properties);
    const seen: (number | string)[] = [];
    bar.addEventListener(TO_END_VAL, () => seen.push('end'));
    // The percentage of the thumb that its mask leaves visible. A mask that is not a rectangle
    // counts as a full bar.
    const shown = () => {
      const { mask, width } = bar.parts.thumb as UIComponent;
      return mask instanceof Rectangle ? Math.round((mask.width / width) * 100) : 100;
    };
    /** Records how full the bar was, in tens, each time before it fell. */
    const play = (ms: number) => {
      for (let t = 0; t < ms; t += 10) {
        const before = shown();
        testHost.advance(10, 10);
        // The last sample before a fall can be just short of the top, so it is rounded up: 98
        // becomes 100. A fall is noticed only after the step, so an end event fired in the same
        // step stands before it.
        if (shown() < before) seen.push(Math.ceil(before / 10) * 10);
      }
      return seen;
    };
    return { stage, bar, seen, play };
  };

  it('slides upwards for its share of the time, and jumps down', () => {
    const { bar, play } = make({ value: 30 });
    // From 30 to 80 is half the range and takes 250 of the 500 ms, so the bar still slides after
    // 240 ms and has stopped after 260.
    bar.value = 80;
    play(240);
    expect(bar.isPlaying()).toBe(true);
    play(20);
    expect(bar.isPlaying()).toBe(false);
    bar.value = 20;
    // The bar has already fallen when `play` takes its first sample, so nothing is recorded, not
    // even an end event.
    expect([bar.isPlaying(), play(600)]).toEqual([false, []]);
  });

  // Each row gives the properties, the new value, the expected record and the final value. From 30
  // to 250 the bar fills twice and goes on to 250 - 200 = 50. A value of exactly 100 counts as a
  // lap and ends at 0, unless `ZXSLideEqualMaxinumPlay` is false.
  it.each<[string, Partial<ZXProgressBar>, number, (number | string)[], number]>([
    ['two laps and a half', { value: 30 }, 250, [100, 100, 'end'], 50],
    ['a lap that ends empty', { value: 40 }, 100, ['end', 100], 0],
    ['a full bar that is no lap', { value: 40, ZXSLideEqualMaxinumPlay: false }, 100, ['end'], 100],
    ['the same value again', { value: 40 }, 40, ['end'], 40],
  ])('plays %s', (_name, properties, value, expected, end) => {
    const { bar, play, seen } = make({ ZXSlideLgMaxinumPlay: true, ...properties });
    // Emptied in place, because the listener and `play` hold this same array.
    seen.length = 0;
    bar.value = value;
    expect(play(2000)).toEqual(expected);
    expect(bar.value).toBe(end);
  });

  it('comes to the right value when laps are cut short by a new value or by leaving the stage', () => {
    const { stage, bar, seen, play } = make({ ZXSlideLgMaxinumPlay: true });
    bar.value = 350;
    play(300);
    // Only the first of three laps has begun here. The two new values must replace the remaining
    // laps, and the last one wins.
    bar.value = 20;
    bar.SetL2RValue(60);
    play(2000);
    expect(bar.value).toBe(60);
    bar.value = 350;
    seen.length = 0;
    // Leaving the stage completes the laps at once: 350 becomes 50, with a single end event and no
    // time passing.
    stage.removeChild(bar);
    expect([bar.value, seen]).toEqual([50, ['end']]);
    // Off the stage there is nothing to slide, so 230 becomes 30 immediately and the end is still
    // reported.
    bar.value = 230;
    expect([bar.value, seen]).toEqual([30, ['end', 'end']]);
  });

  it('slides only one way when asked to', () => {
    const { bar } = make({ value: 50 });
    expect([bar.SetL2RValue(50), bar.SetL2RValue(70), bar.isPlaying()]).toEqual([false, true, true]);
    // No time has passed since 70 was set, so 60 counts as a step down. The value is accepted,
    // which gives true, but the bar jumps instead of sliding.
    expect([bar.SetL2RValue(60), bar.isPlaying()]).toEqual([true, false]);
    expect([bar.SetR2LValue(40), bar.isPlaying()]).toEqual([true, true]);
  });

  // Angles are in degrees. Equal ends mean a whole ring, so a quarter of it anticlockwise from 0
  // covers -90 to 0. From 90 to -90 clockwise the difference is -180, to which a full turn is
  // added: the sweep is 180 and ends at 270.
  it.each<[number, number, boolean, number, [number, number]]>([
    [0, 0, false, 0.5, [0, 180]],
    [0, 0, true, 0.25, [-90, 0]],
    [-90, 90, false, 0.5, [-90, 0]],
    [90, -90, false, 1, [90, 270]],
    [90, -90, true, 1, [-90, 90]],
  ])('a ring from %d° to %d°, anticlockwise %s, filled to %d', (start, end, anticlockwise, share, slice) => {
    const { from, to } = arcOf((start / 180) * Math.PI, (end / 180) * Math.PI, anticlockwise, share);
    expect([from, to].map(Math.round)).toEqual(slice);
  });

  it('masks its background with the ring, whichever of the two comes first', () => {
    const { bar } = make({ value: 50 });
    bar.MaskArc = true;
    const mask = (bar.parts.bg as UIComponent).mask;
    expect(mask).toBeDefined();
    // Without a skin there is no background to mask, yet `MaskArc` must keep its value and still
    // accept a new one.
    bar.skin = undefined;
    expect(bar.MaskArc).toBe(true);
    bar.MaskArc = false;
    expect(bar.MaskArc).toBe(false);
  });
});

describe('the effect rectangle', () => {
  const playing: { name: string; playCount: number; done: () => void; effect: { visible: boolean; stopped: boolean; Stop(): void } }[] = [];
  const setUp = () => {
    playing.length = 0;
    useRectEffects({
      add: (_rect, { name, playCount }, done) => {
        const effect = { visible: false, stopped: false, Stop: () => void (effect.stopped = true) };
        playing.push({ name, playCount, done, effect });
        return effect;
      },
      removeAll: () => {},
    });
    const stage = new Stage();
    return { stage, rect: Object.assign(new ZXEftRect(), { EftName: 'glow', EftPlayCount: 0, width: 80, height: 80 }) };
  };

  it('plays while it is on the stage, and lets touches through', () => {
    const { stage, rect } = setUp();
    const button = stage.addChild(new Button());
    stage.addChild(rect);
    testHost.frame();
    // A play count of 0 reaches the effect as -1, and the rectangle makes the effect visible,
    // which the recorder created hidden.
    expect(playing.map(({ name, playCount, effect }) => [name, playCount, effect.visible])).toEqual([['glow', -1, true]]);
    // The rectangle was added after the button and lies above it, so the hit test has to pass
    // through it.
    expect(stage.hitTest(10, 10)).toBe(button);
    stage.removeChild(rect);
    expect([playing[0].effect.stopped, rect.seq]).toEqual([true, undefined]);
  });

  it('waits for its size, and tells once when its effect is gone', () => {
    const { stage, rect } = setUp();
    // With NaN for width and height, the size is known only after layout, so no effect may start
    // before the first frame.
    Object.assign(rect, { width: Number.NaN, height: Number.NaN, minWidth: 50 });
    let told = 0;
    // Starts the next effect from inside the callback. The old effect must be stopped and the new
    // one left running, without a second call.
    rect.cbFunc = () => {
      told++;
      rect.SetEft('next');
      rect.UpdateEft();
    };
    stage.addChild(rect);
    expect(playing).toHaveLength(0);
    testHost.frame();
    playing[0].done();
    expect([told, playing.map((p) => p.effect.stopped)]).toEqual([1, [true, false]]);
    stage.removeChild(rect);
    // Taking the rectangle off the stage is not the end of an effect, so the callback stays
    // silent.
    expect(told).toBe(1);
  });
});
