/*
 * Plays effects and hero figures on a bare scene and checks where they stand, when they go and how
 * often their callbacks run. Time moves by hand: `testHost` advances the clock or runs a frame, so
 * an animation ends after a known number of steps. Files come from the `publish` helpers, and
 * tests about loading hold them back or destroy them first. Effects and figures are described by
 * shared parameter records, which are filled again for each call.
 */
import { gGameCfg } from '#core/host/GameCfg';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { playOnce } from './playOnce';
import '#core/controls/elements';
import '#game/map/link';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { CacheMgr } from '#core/base/CacheMgr';
import { useRectEffects, ZXEftRect } from '#core/controls/bar/ZXEftRect';
import { startScene } from '#core/window/testing/testWindows';
import { publishLooks } from '#game/battle/role/testing/looks';
import { UIRole } from '#game/battle/role/UIRole';
import { publishEffects } from '#game/map/testing/effects';
import { testHost } from '#platform/host/testing/TestHost';
import { resources } from '#platform/resource/ResourceManager';
import { Group } from '#platform/ui/Group';
import { tmpMdParams } from './ModelParams';
import { rectEffects, UIEffect } from './UIEffect';
import { EftPos, tmpEft } from './UIEftParam';
import { UIMapRole } from './UIMapRole';

const KNIGHT = 100110;
let screen: Group;

beforeEach(() => {
  screen = startScene().addChild(new Group());
});

describe('an effect', () => {
  let button: Group;
  beforeEach(async () => {
    await publishEffects('shine');
    // The button has no size yet; the first test relies on that.
    button = screen.addChild(new Group());
  });
  // The default is evaluated at each call, so the shared record is filled anew every time.
  const play = (param = tmpEft.get().SetEft('shine')) => UIEffect.AddEffectFront(button, param);

  it('stays where it belongs when its control gets its size', () => {
    const middle = play();
    const bottom = UIEffect.AddEffectFront(button, tmpEft.get().SetEft('shine').SetEftPos(EftPos.bottom).SetOffY(-5), true);
    // The size comes after both effects were added, so they must move with it. In 100 by 40 the
    // middle is (50, 20); the bottom one stands at 40 - 5 = 35.
    Object.assign(button, { width: 100, height: 40 });
    testHost.frame();
    expect([middle, bottom].map((effect) => [effect?.x, effect?.y])).toEqual([
      [50, 20],
      [50, 35],
    ]);
  });

  it('plays once, says so and goes; the same one again is not another one', () => {
    const done = vi.fn();
    const first = play(tmpEft.get().SetEft('shine').SetPlayCount(1).SetCB(done));
    // The same callback is given twice, yet it runs once, because the second call answers the
    // effect that is already playing.
    expect(play(tmpEft.get().SetEft('shine').SetPlayCount(1).SetCB(done))).toBe(first);
    for (let i = 0; i < 40; i++) testHost.advance(50);
    expect([done.mock.calls.length, button.numChildren]).toEqual([1, 0]);
  });

  it('that starts again for somebody else does not call the first one', async () => {
    await publishLooks(KNIGHT);
    // Here the callbacks differ, so the second call takes over and only its own callback runs.
    const done = [vi.fn(), vi.fn()];
    for (const callback of done) play(tmpEft.get().SetEft('figure').SetForceDB(true).SetAction('d_attack').SetPlayCount(1).SetCB(callback));
    for (let i = 0; i < 40; i++) testHost.advance(50);
    expect(done.map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  });

  it('that plays once reports its end once, also without a control and where effects are not shown', () => {
    const ends = [vi.fn(), vi.fn(), vi.fn()];
    playOnce(button, 'shine', { onEnd: ends[0] });
    playOnce(undefined, 'shine', { onEnd: ends[1] });
    for (let i = 0; i < 40; i++) testHost.advance(50);
    // With these settings effects are not shown, yet the end must still be reported, here within
    // one frame.
    Object.assign(gGameCfg, { platform: 9 });
    gRemoteGameCfg.quenta_sh = true;
    playOnce(button, 'shine', { onEnd: ends[2] });
    testHost.frame();
    expect(ends.map((end) => end.mock.calls.length)).toEqual([1, 1, 1]);
  });

  it('that plays once also ends if its files are late or never come', () => {
    const ends: string[] = [];
    // The manifest lists the files of `late`, but nothing delivers them; `unknown` is not even
    // listed.
    resources.addManifest({ items: ['late_json', 'late_png'].map((name) => ({ name, url: name, type: 'json' })) });
    for (const effect of ['late', 'unknown']) playOnce(button, effect, { onEnd: () => ends.push(effect) });
    // After 2000 ms both are still awaited; by 4000 ms both have been given up and have reported
    // their end.
    testHost.advance(2000);
    const before = [...ends];
    testHost.advance(2000);
    expect([before, ends, button.numChildren]).toEqual([[], ['late', 'unknown'], 0]);
  });

  it('whose files come late, but in time, ends once', async () => {
    const ended = vi.fn();
    const items = ['json', 'image'].map((type) => ({ name: `late_${type === 'json' ? type : 'png'}`, type }));
    resources.addManifest({ items: items.map((item) => ({ ...item, url: item.name })) });
    playOnce(button, 'late', { onEnd: ended });
    testHost.advance(500);
    await publishEffects('late');
    // These 4000 ms reach past the moment when waiting would have been given up, so a second
    // report would be counted.
    for (let i = 0; i < 80; i++) testHost.advance(50);
    expect([ended.mock.calls.length, button.numChildren]).toEqual([1, 0]);
  });

  it('leaves with its control', () => {
    const effect = play();
    screen.removeChild(button);
    // `play()` stands last in the list, so the children are counted before it tries the button
    // that has left the screen.
    expect([effect?.parent, button.numChildren, play()]).toEqual([undefined, 0, undefined]);
  });

  it('also plays in the rectangles of skins', () => {
    useRectEffects(rectEffects);
    const rect = screen.addChild(Object.assign(new ZXEftRect(), { EftName: 'shine' }));
    testHost.frame();
    expect(UIEffect.GetEffect(rect, 'shine')).toBeDefined();
    rect.EftName = '';
    rect.UpdateEft();
    expect(rect.numChildren).toBe(0);
  });
});

describe('the place of a hero', () => {
  let place: UIMapRole;
  beforeEach(async () => {
    await publishLooks(KNIGHT);
    place = screen.addChild(new UIMapRole());
  });

  it('is as large as his figure, unless the skin says otherwise', () => {
    const role = UIEffect.SetModel(place, tmpMdParams.get().CardType(KNIGHT));
    testHost.frame();
    // Without a size of its own the place takes the figure's 100 by 160, and the figure stands in
    // the middle of the lower edge.
    expect([place.width, place.height, role?.x, role?.y]).toEqual([100, 160, 50, 160]);
    UIEffect.SetModel(place, tmpMdParams.get().CardType(KNIGHT).Scale(2));
    Object.assign(place, { width: 300, height: 200 });
    testHost.frame();
    // The width of 300 that was set wins over the figure's, so x is 150. The same figure object is
    // used again, now at scale 2.
    expect([place.width, place.roleObj, role?.scaleX, role?.x]).toEqual([300, role, 2, 150]);
  });

  it('does not tell of a figure that has made room for another before it was loaded', async () => {
    // Without its files the figure cannot appear at once, so the second request arrives while the
    // first still waits.
    for (const file of ['figure_ske_dbbin', 'figure_tex_json', 'figure_tex_png']) resources.destroy(file);
    const done = [vi.fn(), vi.fn()];
    for (const callback of done) UIEffect.SetModel(place, tmpMdParams.get().CardType(KNIGHT).Act('attack').Count(1).SetCB(callback));
    await publishLooks(KNIGHT);
    for (let i = 0; i < 40; i++) testHost.advance(50);
    expect(done.map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  });

  it('is empty for who has no look, and when it leaves the screen', () => {
    const free = () => CacheMgr.Ins.GetFreeAmount(UIRole);
    UIEffect.SetModel(place, tmpMdParams.get().CardType(KNIGHT));
    UIEffect.SetModel(place, tmpMdParams.get().CardType(5));
    // A hero without a look sends the previous figure back to the cache, where it counts as free.
    expect([place.roleObj, free()]).toEqual([undefined, 1]);
    UIEffect.SetModel(place, tmpMdParams.get().CardType(KNIGHT));
    screen.removeChild(place);
    // Still one free figure, not two: the last call took the cached one, and leaving the screen
    // gave it back.
    expect([place.roleObj, free()]).toEqual([undefined, 1]);
  });
});
