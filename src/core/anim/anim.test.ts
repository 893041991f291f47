/*
 * Runs both kinds of animations through the same cases, then checks what is special to each kind
 * and how keys are found. `publish` makes files known, `load` or an animation asks for them, and
 * they arrive when `serve` is awaited. A case can therefore look at an animation before, during
 * and after loading. Time is moved by hand with `testHost.advance`, so the expected frames and
 * delays can be worked out exactly.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { CacheMgr } from '#core/base/CacheMgr';
import { DataAsyncMgr } from '#core/res/DataAsyncMgr';
import { skeletons } from '#platform/anim/skeleton/SkeletonFactory';
import { Stage } from '#platform/display/Stage';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { resources } from '#platform/resource/ResourceManager';
import { pngOf, serveFiles } from '#platform/resource/testing/serveFiles';
import { writeSkeleton } from '#world/anim/writeSkeleton';
import { AnimationFactory } from './AnimationFactory';
import type { BonesAnimation } from './BonesAnimation';
import { BonesFactory } from './BonesFactory';
import type { SeqAnimation } from './SeqAnimation';
import { AniType } from './ZXAnimation';
import { ZXAnimationFactory } from './ZXAnimationFactory';

let log: string[] = [];
let stage: Stage;
beforeEach(() => {
  log = [];
  // Only errors are collected, so a case can compare the whole list with the messages it expects.
  setLogSink((level, line) => level === 'error' && log.push(line));
  stage = new Stage();
  resources.loader.maxRetryTimes = 0;
});

/** Ten frames of 40 ms for each clip. */
const clips = (...names: string[]) => ({
  frames: { a: { x: 0, y: 0, w: 8, h: 8 } },
  clips: Object.fromEntries(names.map((name) => [name, { frameRate: 25, keys: [{ frame: 'a', x: 600, y: 600, hold: 10 }] }])),
});

/** A body of one bone; each action lasts 50 frames of 24 ms. */
const skeleton = (...actions: string[]) =>
  writeSkeleton([
    {
      name: 'armatureName',
      bones: [{ name: 'root' }],
      slots: [{ name: 'body', bone: 'root', items: [{ picture: 'a' }] }],
      animations: Object.fromEntries(actions.map((name) => [name, { frames: 50 }])),
    },
  ]);

/**
 * Filled by `publish` and not emptied between cases; publishing a name again replaces its files.
 */
const files: Record<string, unknown> = {};
/** Puts animations on the server, and into the manifest. */
function publish(name: string, ...actions: string[]): void {
  // Each name gets the files of both kinds, so the shared cases can use one name for either.
  const items = {
    [`${name}_png`]: 'image',
    [`${name}_json`]: 'json',
    [`${name}_tex_png`]: 'image',
    [`${name}_tex_json`]: 'json',
    [`${name}_ske_dbbin`]: 'bin',
  };
  resources.addManifest({ items: Object.entries(items).map(([key, type]) => ({ name: key, url: key, type })) });
  files[`${name}_png`] = files[`${name}_tex_png`] = pngOf(8, 8);
  // The clip description also serves as the sheet of the skeleton, because its frame `a` is the
  // picture that the body's slot names.
  files[`${name}_json`] = files[`${name}_tex_json`] = clips(...actions);
  files[`${name}_ske_dbbin`] = skeleton(...actions);
}
/**
 * Files named here are left out of what the server offers, so requests for them cannot be met.
 */
const serve = (...missing: string[]) => serveFiles(Object.fromEntries(Object.entries(files).filter(([key]) => !missing.includes(key))));

async function load(name: string, type: AniType): Promise<void> {
  const endings = type === AniType.seq ? ['_png', '_json'] : ['_tex_png', '_tex_json', '_ske_dbbin'];
  // The files are requested without an animation, so that a later `SetAction` finds them in place.
  for (const ending of endings) resources.load(name + ending, () => {});
  await serve();
}

const both = [AniType.seq, AniType.bones] as const;
/**
 * The picture comes first. The lists of what is still there, further down, rely on this order.
 */
const keysOf = { [AniType.seq]: ['hero_png', 'hero_json'], [AniType.bones]: ['hero_tex_png', 'hero_tex_json', 'hero_ske_dbbin'] };
const create = (type: AniType) => {
  const ani = ZXAnimationFactory.CreateAni(type);
  // The factory may hand out an animation that was used before, so it is reset before anything is
  // set.
  ani.Reset();
  return stage.addChild(ani);
};

describe.each(both)('an animation of kind %i', (type) => {
  beforeEach(() => publish('hero', 'attack', 'run'));

  it('plays at once when its files are there, and ends once', async () => {
    await load('hero', type);
    const ani = create(type);
    let ends = 0;
    // Comes before `SetAction` on purpose: a skeleton has no armature yet and must store the
    // callback until it gets one.
    ani.OnceCompleteCB(() => ends++);
    expect(ani.SetAction('hero', 'attack')).toBe(true);
    ani.GotoAndPlay(1, 1);
    expect([ani.IsPlaying, ani.GetType()]).toEqual([true, type]);
    // Longer than one play of either kind: 10 frames of 40 ms take 400 ms, 50 frames of 24 ms take
    // 1200 ms.
    testHost.advance(1300);
    expect([ani.IsPlaying, ends]).toEqual([false, 1]);
    // The second play also reaches its end, but the callback was used up by the first.
    ani.GotoAndPlay(1, 1);
    testHost.advance(1300);
    expect(ends).toBe(1);
  });

  it('waits for its files, and goes on where it would be', async () => {
    const ani = create(type);
    expect(ani.SetAction('hero', 'run')).toBe(true);
    ani.GotoAndPlay(1, 100);
    // Frames count from 1, so 0 tells that there is no clip or skeleton yet.
    expect([ani.IsPlaying, ani.IsWaitingForRes, ani.CurFrame]).toEqual([true, true, 0]);
    testHost.advance(350);
    // Both kinds go on at frame 8 + 1 = 9. A skeleton works out its frame from the time that has
    // passed, which gives 8 at that point.
    await serve();
    // 200 ms count: 8 frames of 25 ms, as the frame rate is read; 8 frames of 24 ms of a skeleton.
    expect([ani.IsWaitingForRes, ani.CurFrame]).toEqual([false, type === AniType.seq ? 9 : 8]);
  });

  it('tells who waits for its end, even if its files come later than that', async () => {
    const ani = create(type);
    let ends = 0;
    ani.SetAction('hero', 'attack');
    ani.GotoAndPlay(1, 1);
    ani.OnceCompleteCB(() => ends++);
    // By now the single play would be over, so `Continue` finds no play left and plays just the
    // end for the listener.
    testHost.advance(5000);
    await serve();
    // Enough for that end: one frame of 40 ms for a clip, frames 49 and 50 with 48 ms together for
    // a skeleton.
    testHost.advance(100);
    expect([ani.IsPlaying, ends]).toEqual([false, 1]);
  });

  it('shows a stand-in meanwhile, whichever action is asked for', async () => {
    publish('wenhao', 'question');
    await load('wenhao', type);
    const ani = create(type);
    ani.SetAction('hero', 'attack', 'wenhao');
    ani.GotoAndPlay(1, -1);
    testHost.advance(100);
    expect([ani.IsPlaying, ani.IsWaitingForRes, log]).toEqual([true, true, []]);
    expect(ani.contentBounds().width).toBe(8);
    await serve();
    expect([ani.IsWaitingForRes, ani.IsPlaying]).toEqual([false, true]);
  });

  it('is not woken by files that come after it was given back', async () => {
    const ani = create(type);
    ani.SetAction('hero', 'attack');
    ani.GotoAndPlay(1, -1);
    stage.removeChild(ani);
    // Hidden on purpose, to see below that `Reset` makes a reused animation visible again.
    ani.visible = false;
    CacheMgr.Ins.Delete(ani);
    await serve();
    expect([ani.IsPlaying, ani.contentBounds().width]).toEqual([false, 0]);
    const again = create(type);
    expect([again === ani, again.visible]).toEqual([true, true]);
    // An animation that was set to another action meanwhile shows that one.
    publish('foe', 'attack');
    again.SetAction('hero', 'run');
    // The later call must win, whatever the earlier one showed or began to load.
    again.SetAction('foe', 'attack');
    again.GotoAndPlay(1, -1);
    await serve();
    expect([again.DataStr, again.IsPlaying, again.IsWaitingForRes]).toEqual(['foe', true, false]);
  });

  it('stays empty and waiting when its last file cannot be had, until it is set anew', async () => {
    const ani = create(type);
    ani.SetAction('hero', 'attack');
    for (let tries = 0; tries < 3; tries++) {
      await serve(...keysOf[type]);
      testHost.advance(8000, 100);
    }
    // Loading has been given up, but the animation is still marked as waiting, and `IsPlaying`
    // reports that mark.
    expect([ani.IsWaitingForRes, ani.IsPlaying]).toEqual([false, true]);
    ani.Reset();
    expect(ani.IsPlaying).toBe(false);
  });

  it('is shared, and its files go some time after the last who shows it, all at once', async () => {
    await load('hero', type);
    const anis = [create(type), create(type)];
    for (const [i, ani] of anis.entries()) {
      ani.SetAction('hero', 'attack');
      // After a change to another action and back, no file may be locked or released twice.
      ani.SetAction('hero', 'run');
      // The two end with different actions of the same files, so the files must be held for both.
      ani.SetAction('hero', i ? 'run' : 'attack');
      ani.GotoAndPlay(1, -1);
    }
    const there = () => keysOf[type].map((key) => !!resources.get(key));
    // The picture of a clip goes after two minutes without use, a skeleton after twenty.
    const delay = type === AniType.seq ? 120_000 : 20 * 60_000;
    const all = there();
    anis[0].Stop();
    // The second call must not give back a lock that belongs to the other animation.
    anis[0].Stop();
    testHost.advance(delay + 5000, 1000);
    expect(there()).toEqual(all);
    anis[1].Release();
    anis[1].Release();
    // Stops one second before the delay is over, so that the next animation takes the files up at
    // the last moment.
    testHost.advance(delay - 1000, 1000);
    expect(there()).toEqual(all);
    // A file that is used again in time is kept.
    const late = create(type);
    late.SetAction('hero', 'run');
    // A whole delay passes while `late` holds the files. If the earlier countdown still counted,
    // they would be gone.
    testHost.advance(delay, 1000);
    expect(there()).toEqual(all);
    late.Stop();
    testHost.advance(delay + 2000, 1000);
    // The description of a clip is small and stays.
    expect(there()).toEqual(type === AniType.seq ? [false, true] : [false, false, false]);
    // The picture was removed, so the old clip must not be used again. The files are requested
    // anew and the clip has to be drawn from them.
    late.SetAction('hero', 'attack');
    await serve();
    expect(late.contentBounds().width).toBe(8);
  });

  it('says which action is missing', async () => {
    await load('hero', type);
    const ani = create(type);
    // A clip is built for one action, so a missing one is noticed at once. For a skeleton only the
    // files are checked here, and the error comes with `GotoAndPlay`.
    expect(ani.SetAction('hero', 'dance')).toBe(type === AniType.bones);
    ani.GotoAndPlay(1);
    expect([ani.IsPlaying, log]).toEqual([false, [type === AniType.seq ? 'undefined seqAnimation: hero--dance' : 'hero--dance']]);
    expect(ani.SetAction('', 'dance')).toBe(false);
  });
});

describe('a sequence-frame animation', () => {
  it('plays faster or slower than its clip, and grows without turning round', async () => {
    publish('hero', 'attack');
    await load('hero', AniType.seq);
    const ani = create(AniType.seq) as SeqAnimation;
    ani.SetAction('hero', 'attack');
    ani.SetFrameRateSTD(1.5);
    expect(ani.frameRate).toBe(37);
    ani.scaleX = -1;
    ani.SetScale(2);
    expect([ani.scaleX, ani.scaleY]).toEqual([-2, 2]);
    // The point (600, 600) is the anchor, so it stays at the position of the animation, mirrored
    // and enlarged or not.
    expect(ani.localToGlobal(600, 600)).toMatchObject({ x: 0, y: 0 });
  });

  // After 2 plays the time is up, and without a listener the clip stops at its last frame, 10.
  // With -1 it starts again at frame 1, however much time has passed.
  it.each([
    [2, [10, false]],
    [-1, [1, true]],
    [undefined, [1, true]],
  ])('asked for %s plays, resumes after 1150 ms where the rule says', async (times, expected) => {
    publish('hero', 'attack');
    await load('hero', AniType.seq);
    const ani = create(AniType.seq);
    ani.SetAction('hero', 'attack');
    ani.GotoAndPlay(1, times);
    stage.removeChild(ani);
    testHost.advance(1150, 50);
    ani.Continue();
    expect([ani.CurFrame, ani.IsPlaying]).toEqual(expected);
  });
});

describe('a skeleton animation', () => {
  beforeEach(async () => {
    publish('hero', 'attack', 'd_show');
    await load('hero', AniType.bones);
  });
  const start = (times?: number) => {
    const ani = create(AniType.bones) as BonesAnimation;
    ani.SetAction('hero', 'attack');
    ani.GotoAndPlay(1, times);
    return ani;
  };

  it('reads its data once for all, and keeps its body over a change of action', () => {
    const [one, two] = [start(-1), start(-1)];
    const body = one.GetArmature();
    // Without an action, a skeleton shows `d_show`.
    one.SetAction('hero');
    // The data are shared, but each animation has an armature of its own.
    expect([one.ExtStr, two.GetArmature() === body]).toEqual(['d_show', false]);
    expect(skeletons.hasSkeleton('hero')).toBe(true);
  });

  it('counts frames as they pass on the clock', () => {
    // For a skeleton, 0 plays are turned into one, because the runtime would take 0 as endless.
    const ani = start(0);
    ani.SetFrameRateSTD(2);
    testHost.advance(500, 20);
    // 500 ms at double speed move the skeleton on by 1000 ms. Divided by 2 × 24 ms, that is 20.8,
    // so 20 frames.
    expect(ani.CurFrame).toBe(20);
    // A factor of 0 sets the normal speed. The remaining 200 ms of the 1200 then pass within the
    // next 300, and the count ends at 1200 / 24 = 50.
    ani.SetFrameRateSTD(0);
    testHost.advance(300, 20);
    expect([ani.CurFrame, ani.IsPlaying]).toEqual([50, false]);
  });

  it('resumed after its end, plays its last frames for who waits for the end', () => {
    const resumed = (waits: boolean) => {
      const ani = start(1);
      let ended = false;
      if (waits)
        ani.OnceCompleteCB(() => {
          ended = true;
        });
      // Off the stage the skeleton does not reach its end by itself, while the clock that
      // `Continue` relies on runs on.
      stage.removeChild(ani);
      testHost.advance(5000, 100);
      stage.addChild(ani);
      ani.Continue();
      // Read before time moves on, because the last frames take only 48 ms and are over after the
      // next step.
      const { IsPlaying } = ani;
      testHost.advance(100);
      return [IsPlaying, ended];
    };
    expect([resumed(false), resumed(true)]).toEqual([
      [false, false],
      [true, true],
    ]);
  });

  it('keeps one callback that comes before its body, and none for a former user', async () => {
    const heard: string[] = [];
    const ani = create(AniType.bones);
    ani.OnceCompleteCB(() => heard.push('first'));
    // Dropped, since only the first callback is stored while there is no armature.
    ani.OnceCompleteCB(() => heard.push('second'));
    ani.SetAction('hero', 'attack');
    ani.GotoAndPlay(1, 1);
    testHost.advance(1300);
    expect(heard).toEqual(['first']);
    // The armature exists now, so this one becomes a listener at once. It must be gone when the
    // animation is given back, or the next user's play would call it.
    ani.OnceCompleteCB(() => heard.push('former'));
    CacheMgr.Ins.Delete(stage.removeChild(ani));
    const again = create(AniType.bones);
    again.SetAction('hero', 'attack');
    again.GotoAndPlay(1, 1);
    testHost.advance(1300);
    expect([again === ani, heard]).toEqual([true, ['first']]);
  });
});

describe('keys of animations', () => {
  it('follow the usual rule, are kept, and know variants and presets', () => {
    const seq = AnimationFactory.Ins;
    const record = seq.GetAniKey('hero', 'run');
    expect(record).toEqual({ img: 'hero_png', json: 'hero_json' });
    // Changes the kept record itself, so the variant is found by the calls below.
    record.subImg = { red: 'hero_red_png' };
    expect(seq.GetAniKey('hero', 'run')).toBe(record);
    expect(seq.GetAniKey('hero', 'run', 'red')).toEqual({ img: 'hero_red_png', json: 'hero_json' });
    // An unknown variant gives the plain record, not a copy.
    expect(seq.GetAniKey('hero', 'run', 'blue')).toBe(record);
    expect(seq.GetAniKey('wenhao', 'run').noRelease).toBe(true);
    // Plain objects inherit members with these two names. The lookup must not take them for
    // configured records.
    expect(BonesFactory.Ins.GetAniKey('constructor', 'toString').bin).toBe('constructor_ske_dbbin');
    expect([seq.InitCfg(), seq.InitCfg({ hero: { run: { img: 'x', json: 'y' } } }, { glow: { sk_mode: 'add' } })]).toEqual([false, true]);
    // The configured keys replace the record that was kept for `run` before. A name without a
    // preset gets the blend mode `normal`.
    expect([seq.GetAniKey('hero', 'run').img, seq.GetBlendMode('glow'), seq.GetBlendMode('hero')]).toEqual(['x', 'add', 'normal']);
  });

  it('let stand-ins stay for good', async () => {
    publish('wenhao', 'question');
    await load('wenhao', AniType.bones);
    const ani = create(AniType.bones);
    ani.SetAction('wenhao', 'run');
    ani.Stop();
    // Twice the twenty minutes after which an unused skeleton would normally go.
    testHost.advance(40 * 60_000, 1000);
    expect(skeletons.hasSkeleton('wenhao')).toBe(true);
    expect(DataAsyncMgr.Ins.IsWaitingFor('wenhao_tex_png')).toBe(false);
  });
});
