/*
 * Checks clips made of sheet frames and figures made of bones by moving simulated time with
 * `testHost` and then reading frames, matrices, pictures and events. Clips are built straight from
 * a description, while figures pass through the shared `skeletons` store: skeleton bytes and sheet
 * are parsed under one name, then an armature is built from them. Time moves an object only while
 * it is on the stage, so many tests add it to `stage` first. The size of the shared
 * `animationClock` shows whether anything is still being driven.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { type ArmatureSource, writeSkeleton } from '#world/anim/writeSkeleton';
import type { DisplayObject } from '../display/DisplayObject';
import type { FigureDrawing } from '../display/FigureDrawing';
import type { Matrix } from '../display/geometry';
import { Stage } from '../display/Stage';
import { BitmapData, Texture } from '../display/Texture';
import { Events } from '../events/GameEvent';
import { testHost } from '../host/testing/TestHost';
import { setLogSink } from '../log';
import { ticker } from '../time/Ticker';
import { animationClock } from './AnimationClock';
import { MovieClip } from './MovieClip';
import { MovieClipFactory } from './MovieClipData';
import { FRAME_MS } from './skeleton/SkeletonData';
import { skeletons } from './skeleton/SkeletonFactory';

let log: string[] = [];
let stage: Stage;
beforeEach(() => {
  log = [];
  // The callback looks up `log` on each call, so assigning a new array is enough to start counting
  // afresh.
  setLogSink((_level, line) => log.push(line));
  stage = new Stage();
});

const sheet = new Texture(new BitmapData({ width: 40, height: 10, source: undefined }));

describe('a clip', () => {
  const description = {
    frames: { a: { x: 0, y: 0, w: 10, h: 10 }, b: { x: 10, y: 0, w: 10, h: 10 }, out: { x: 35, y: 0, w: 10, h: 10 } },
    clips: {
      // Four frames of 100 ms: a, a, b, nothing
      attack: { frameRate: 10, keys: [{ frame: 'a', x: 5, y: 6, hold: 2 }, { frame: 'b', x: 600, y: 600 }, {}] },
      broken: { frameRate: 10, keys: [{ frame: 'out' }, { frame: 'toString' }] },
    },
  };
  const build = (name: string) => new MovieClipFactory().build(description, sheet, name);
  const makeClip = () => {
    const clip = new MovieClip();
    clip.movieClipData = build('attack');
    const ends: number[] = [];
    // Records the frame at the moment of the event, so one array proves both how often it came and
    // where the clip stood.
    clip.addEventListener(Events.COMPLETE, () => ends.push(clip.currentFrame));
    return { clip, ends };
  };

  it('is found by name, the first one without a name, and says what its sheet lacks', () => {
    // `constructor` exists on every plain object through its prototype, so this proves that
    // inherited names do not count as clips.
    expect([build('')?.name, build('nothing'), build('constructor')]).toEqual(['attack', undefined, undefined]);
    const data = build('attack');
    expect([data?.numFrames, data?.getKeyFrameData(3)?.x, data?.getTextureByFrame(4)]).toEqual([4, 600, undefined]);
    // `out` starts at 35 and is 10 wide, which passes the sheet's width of 40, and `toString` is
    // merely an inherited name. Both faults together give one log line.
    expect([build('broken')?.isDataValid(), log.length]).toEqual([false, 1]);
  });

  it('plays so many times, ends once on its last frame, and stands still off the stage', () => {
    const { clip, ends } = makeClip();
    clip.gotoAndPlay(2, 2);
    testHost.advance(1000);
    expect(clip.currentFrame).toBe(2);
    stage.addChild(clip);
    testHost.advance(650);
    // Starting on frame 2 puts the clip at 100 ms. After 650 ms it is at 750, which is 350 into
    // the second round of 400: frame 4, with the end still ahead.
    expect([clip.currentFrame, clip.isPlaying, ends]).toEqual([4, true, []]);
    testHost.advance(1000);
    expect([clip.currentFrame, clip.isPlaying, ends, animationClock.size]).toEqual([4, false, [4], 0]);
  });

  it('goes on evenly when its rate changes, also by more than a round at once', () => {
    const { clip, ends } = makeClip();
    stage.addChild(clip);
    clip.gotoAndPlay(1, -1);
    testHost.advance(150, 50);
    // 150 ms at 10 frames per second is 1.5 frames. The next 30 ms count at 50 ms per frame,
    // giving 2.1 and so frame 3. Converting the old 150 ms to the new rate would wrongly give 3.6
    // and frame 4.
    clip.frameRate = 20;
    testHost.advance(30, 30);
    expect(clip.currentFrame).toBe(3);
    // One step of 450 ms is 9 frames, more than two rounds: 2.1 + 9 = 11.1, less 8 is 3.1, hence
    // frame 4.
    testHost.advance(450, 450);
    expect([clip.currentFrame, clip.isPlaying, ends]).toEqual([4, true, []]);
  });

  it('takes up the room of its picture only', () => {
    const { clip } = makeClip();
    expect(clip.contentBounds()).toMatchObject({ x: 5, y: 6, width: 10, height: 10 });
    clip.movieClipData = undefined;
    expect([clip.drawing?.bounds(clip.contentBounds()).width, clip.currentFrame]).toEqual([0, 0]);
  });

  it('does not move on after somebody started it while it left the stage', () => {
    const { clip } = makeClip();
    stage.addChild(clip);
    // The listener restarts the clip in the middle of its removal, which must not leave it
    // registered with the clock.
    clip.addEventListener(Events.REMOVED_FROM_STAGE, () => clip.gotoAndPlay(1, -1));
    stage.removeChild(clip);
    testHost.advance(500);
    expect([clip.currentFrame, animationClock.size]).toEqual([1, 0]);
  });
});

/**
 * Turns 36 degrees per frame. It has no animation called `stand` or `wave`, so inside the cart it
 * falls back to `roll`.
 */
const wheel: ArmatureSource = {
  name: 'wheel',
  bones: [{ name: 'hub' }],
  slots: [{ name: 'rim', bone: 'hub', items: [{ picture: 'rim' }] }],
  animations: { roll: { frames: 10, bones: { hub: { turn: { 0: [0, 'linear'], 10: 360 } } } } },
};

const cart: ArmatureSource = {
  name: 'armatureName',
  bones: [
    { name: 'root', x: 100 },
    { name: 'arm', parent: 'root', y: -50, rotation: 90 },
  ],
  slots: [
    { name: 'hand', bone: 'arm', items: [{ picture: 'fist', pivotX: 5, pivotY: 5, x: 20 }, { picture: 'palm' }] },
    { name: 'wheel', bone: 'root', items: [{ armature: 'wheel' }] },
  ],
  animations: {
    stand: { frames: 10 },
    wave: {
      frames: 10,
      plays: 1,
      bones: { root: { move: { 0: [0, 0, 'linear'], 10: [50, 0] } }, arm: { turn: { 0: [0, 'hold'], 5: 90 } } },
      slots: { hand: { item: { 0: 0, 5: 1, 8: -1 }, alpha: { 0: 1, 10: 0 } } },
    },
  },
};

/**
 * Relies on the first slot holding a picture: its layer is then child 0, and its picture is the
 * first in that layer.
 */
const handOf = (figure: DisplayObject) => (figure.children[0].drawing as FigureDrawing).pictures[0];

describe('a skeleton', () => {
  // Adding 0 turns -0 into 0, which `toEqual` would otherwise treat as different.
  const round = (m: Matrix | undefined) =>
    m && (['a', 'b', 'c', 'd', 'tx', 'ty'] as const).map((key) => Math.round(m[key] * 100) / 100 + 0);
  const makeCart = () => {
    skeletons.parseSkeleton('cart', writeSkeleton([wheel, cart]));
    // Must come before `build`, which hands the figure the textures known at that time.
    skeletons.parseSheet(
      'cart',
      { frames: { fist: { x: 0, y: 0, w: 10, h: 10 }, palm: { x: 10, y: 0, w: 10, h: 10 }, rim: { x: 20, y: 0, w: 10, h: 10 } } },
      sheet,
    );
    const display = skeletons.build('armatureName', 'cart');
    if (!display) throw new Error('no armature');
    return { display, arm: display.armature.getBone('arm'), hand: handOf(display) };
  };

  it('hangs its bones on each other, and its pictures on the bones', () => {
    const { display, arm, hand } = makeCart();
    expect(round(arm?.globalTransformMatrix)).toEqual([0, 1, -1, 0, 100, -50]);
    stage.addChild(display);
    testHost.frame();
    // The pivot of the fist lies 20 along the arm, which hangs down.
    expect(hand.place.apply(5, 5)).toMatchObject({ x: 100, y: -30 });
    // The fist is 10 wide with its pivot in the middle, so around x = 100 it reaches from 95 to
    // 105.
    expect([display.covers(102, -32), display.covers(107, -32)]).toEqual([true, false]);
    expect(display.armature.getBone('nose')).toBeUndefined();
  });

  it('follows its keys: eased, held, and jumping from item to item', () => {
    const { display, arm, hand } = makeCart();
    const [fist, palm] = [0, 10].map((x) => expect.objectContaining({ region: expect.objectContaining({ x }) }));
    stage.addChild(display);
    // Frame 5 counts from 1 and is position 4 of the keys: the root has moved 50 * 4 / 10 = 20,
    // and the arm still holds its first angle.
    display.gotoAndStop('wave', 5);
    expect(round(arm?.globalTransformMatrix)).toEqual([0, 1, -1, 0, 120, -50]);
    // A bone's matrix is computed when it is read, but pictures change only in `show`.
    display.show();
    expect(hand.texture).toEqual(fist);
    // Position 5 lies exactly on a key, which already applies: the arm turns to 180 degrees and
    // the palm replaces the fist.
    display.gotoAndStop('wave', 6);
    expect(round(arm?.globalTransformMatrix)).toEqual([-1, 0, 0, -1, 125, -50]);
    display.show();
    expect([hand.texture, hand.alpha]).toEqual([palm, 0.5]);
    display.gotoAndStop('wave', 9);
    display.show();
    expect(hand.texture).toBeUndefined();
  });

  it('has moved before anybody reads it in the same tick, and what is drawn agrees', () => {
    const { display, arm, hand } = makeCart();
    const read: number[] = [];
    // This callback was added before the figure came to the stage, and must still read the new pose.
    ticker.add(() => void read.push(arm?.globalTransformMatrix.tx ?? 0));
    stage.addChild(display);
    display.gotoAndPlay('wave');
    testHost.advance(FRAME_MS * 4, FRAME_MS * 2);
    expect(read.map(Math.round)).toEqual([110, 120]);
    // The arm points straight down, so the fist's pivot has the same x as the arm itself.
    expect(hand.place.apply(5, 5).x).toBeCloseTo(read[1]);
  });

  it('plays as often as told, at its time scale, and tells of the end once', () => {
    const { display } = makeCart();
    const { animation } = display;
    let ends = 0;
    display.addEventListener(Events.COMPLETE, () => ends++);
    stage.addChild(display);
    display.gotoAndPlay('wave', 1, 2);
    animation.timeScale = 2;
    // At double speed 7 frames count as 14: one whole play of 10 and 4 frames of the second.
    testHost.advance(FRAME_MS * 7);
    expect([animation.isPlaying, ends]).toEqual([true, 0]);
    expect(animation.currentTime('wave')).toBeCloseTo((4 * FRAME_MS) / 1000, 1);
    testHost.advance(FRAME_MS * 10);
    expect([animation.isPlaying, ends, animation.currentTime('stand')]).toEqual([false, 1, undefined]);
    display.gotoAndPlay('stand', 1, 0);
    stage.removeChild(display);
    testHost.advance(FRAME_MS * 100);
    // Off the stage the animation still counts as playing, but its time stands at 0 because
    // nothing advances it.
    expect([animation.isPlaying, animation.currentTime('stand'), animationClock.size]).toEqual([true, 0, 0]);
  });

  it('grows out of the pose that another animation left', () => {
    const { display, arm } = makeCart();
    stage.addChild(display);
    display.gotoAndStop('wave', 10);
    display.gotoAndPlay('stand');
    const places: number[] = [];
    // Reads before it advances, so the first value is the untouched old pose at 100 + 45 = 145.
    // The old share then falls by a quarter per frame: 145, 133.75, 122.5, 111.25, 100.
    for (let i = 0; i < 6; i++, testHost.advance(FRAME_MS, FRAME_MS)) places.push(Math.round(arm?.globalTransformMatrix.tx ?? 0));
    expect(places).toEqual([145, 134, 123, 111, 100, 100]);
  });

  it('moves what is inside it with it', () => {
    const { display } = makeCart();
    stage.addChild(display);
    display.gotoAndPlay('stand');
    testHost.advance(FRAME_MS * 3, FRAME_MS);
    const rim = handOf(display.children[1]).place;
    // The cart alone is registered, since it advances the wheel itself. A second entry would turn
    // the wheel twice as fast.
    expect(animationClock.size).toBe(1);
    // Three frames of 36 degrees each make 108.
    expect(Math.round(Math.atan2(rim.b, rim.a) * (180 / Math.PI))).toBe(108);
  });

  it('is refused as a whole when its file is damaged: one line, no figure', () => {
    const good = writeSkeleton([wheel, cart]);
    const refused = (bytes: unknown) => {
      // Starts the count again, because exactly one line is expected per damaged file.
      log = [];
      skeletons.parseSkeleton('bad', bytes);
      return skeletons.build('armatureName', 'bad') === undefined && log.length === 1 && log[0].includes('bad');
    };
    for (let length = 0; length < good.length; length++) expect(refused(good.subarray(0, length))).toBe(true);
    expect(refused(new Uint8Array([...good, 0]))).toBe(true);
    expect(refused('no bytes')).toBe(true);
    // The cart contains the wheel, so a file that lists the cart first is refused.
    expect(refused(writeSkeleton([cart, wheel]))).toBe(true);
    // A file with one wrong byte may be refused or not, but it must never throw.
    for (let at = 4; at < good.length; at++) {
      // `with` returns a changed copy, so `good` stays intact and each round has a single wrong
      // byte.
      skeletons.parseSkeleton('odd', good.with(at, 255));
      skeletons.build('armatureName', 'odd')?.gotoAndPlay('wave');
    }
  });
});
