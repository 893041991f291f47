/*
 * Drives tween groups with a test clock and reads the outcome from their targets, which are plain
 * objects except for one laid-out component. `play` or `seek` puts a group at a position, and
 * `testHost.advance` then lets frames pass. An item reads its target's start values when it is
 * sought from position 0, so what the target holds at that moment decides the numbers that follow.
 * The ticker is shared between the tests, so a group that never ends has to be stopped by the test
 * that started it.
 */
import { describe, expect, it } from 'vitest';
import { Stage } from '../display/Stage';
import { Events } from '../events/GameEvent';
import { testHost } from '../host/testing/TestHost';
import { ticker } from '../time/Ticker';
import { Group } from './Group';
import { Rect } from './Rect';
import { TweenGroup } from './TweenGroup';
import { TweenItem } from './TweenItem';
import { SetStep, ToStep, type TweenStep, WaitStep } from './TweenStep';

const item = (target: object | undefined, ...steps: TweenStep[]) => Object.assign(new TweenItem(), { target, steps });
const group = (...items: TweenItem[]) => Object.assign(new TweenGroup(), { items });

/** A title that drops in from above, and a star that appears after it. */
function entrance() {
  // The 7 is gone at position 0 already: the `SetStep` starts at 0 and counts from there, which
  // gives -50.
  const title = { y: 7, alpha: 1 };
  const star = { x: 5, visible: false, source: 'none' };
  const animation = group(
    item(title, new SetStep({ y: -50, alpha: 0 }), new ToStep(100, { y: 0, alpha: 1 })),
    item(star, new WaitStep(200), new SetStep({ visible: true }), new ToStep(100, { x: 25, source: 'star' })),
  );
  return { title, star, animation };
}

describe('a tween group', () => {
  it('can be entered anywhere, also backwards', () => {
    const { title, star, animation } = entrance();
    const at = (ms: number) => {
      animation.seek(ms);
      return [title.y, title.alpha, star.x, star.visible, star.source];
    };
    expect(animation.duration).toBe(300);
    expect(at(0)).toEqual([-50, 0, 5, false, 'none']);
    // The star is 50 of 100 ms into its last step: 5 + 0.5 * 20 = 15. The string changes only at
    // the end of its step.
    expect(at(250)).toEqual([0, 1, 15, true, 'none']);
    expect(at(9999)).toEqual([0, 1, 25, true, 'star']);
    // Going back also rewrites properties whose steps start after 50, because `seek` covers all
    // that started up to the later of the old and new positions. Otherwise the star would stay
    // visible.
    expect(at(50)).toEqual([-25, 0.5, 5, false, 'none']);
  });

  it('plays, and tells of each item that is over and then of itself', () => {
    const { title, star, animation } = entrance();
    const log: string[] = [];
    for (const [i, it] of animation.items.entries()) it.addEventListener(Events.COMPLETE, () => log.push(`item ${i}`));
    animation.addEventListener(Events.COMPLETE, () => log.push('all'));
    animation.play(0);
    expect(title.y).toBe(-50);
    testHost.advance(150);
    expect(log).toEqual(['item 0']);
    // The first item is over, so code can change its target again.
    title.y = 33;
    testHost.advance(100, 50);
    expect([title.y, star.x]).toEqual([33, 15]);
    testHost.advance(60);
    expect(log).toEqual(['item 0', 'item 1', 'all']);
    expect([animation.isPlaying, ticker.load.callbacks]).toEqual([false, 0]);
  });

  it('goes back to its start and jumps to its end in silence', () => {
    const { title, star, animation } = entrance();
    let told = 0;
    for (const it of [animation, ...animation.items]) it.addEventListener(Events.COMPLETE, () => told++);
    animation.play();
    testHost.advance(250);
    // The title's end at 100 ms has been counted by now.
    told = 0;
    animation.reset();
    expect([title, star]).toEqual([
      { y: -50, alpha: 0 },
      { x: 5, visible: false, source: 'none' },
    ]);
    testHost.advance(1000);
    expect(told).toBe(0);
    // `seek` clears the mark that an item has told of its end, so the next tick reports both items
    // and the group, 3 in all, but nothing during this call.
    animation.play(animation.duration);
    expect([title.y, star.x, star.visible, told]).toEqual([0, 25, true, 0]);
    testHost.advance(20);
    expect(told).toBe(3);
  });

  it('goes on after a pause, begins anew after a stop, and plays at its rate', () => {
    const target = { x: 0 };
    const animation = group(item(target, new ToStep(100, { x: 100 })));
    const step = () => {
      testHost.advance(20, 20);
      return target.x;
    };
    animation.play();
    step();
    animation.pause();
    expect(step()).toBe(20);
    animation.play();
    expect(step()).toBe(40);
    animation.stop();
    animation.rate = 2;
    animation.play();
    // After `stop`, `play` seeks 0 again. Then 20 ms at rate 2 count as 40.
    expect([target.x, step()]).toEqual([0, 40]);
  });

  it('has no end with an item that loops, and one at once without targets', () => {
    const target = { turn: 10 };
    const endless = group(Object.assign(item(target, new ToStep(100, { turn: 110 })), { loop: true }), item(undefined, new WaitStep(50)));
    // An item without a target counts as over, so the first tick ends this group despite its
    // duration of 500.
    const empty = group(item(undefined, new ToStep(500, { x: 1 })));
    const log: string[] = [];
    endless.addEventListener(Events.COMPLETE, () => log.push('endless'));
    empty.addEventListener(Events.COMPLETE, () => log.push('empty'));
    endless.play(0);
    empty.play(0);
    expect(log).toEqual([]);
    testHost.advance(1030, 30);
    // A turn of 30 is position 20 in the loop, as after 34 whole frames of 30 ms: 1020 % 100 = 20.
    expect([log, target.turn]).toEqual([['empty'], 30]);
    endless.play(1260);
    expect(target.turn).toBe(70);
    endless.stop();
  });

  it('can be played again by who hears that it, or an item, is over', () => {
    const target = { x: 0 };
    const second = { x: 0 };
    const animation = group(item(target, new ToStep(50, { x: 1 })), item(second, new ToStep(100, { x: 100 })));
    let runs = 0;
    animation.items[0].addEventListener(Events.COMPLETE, () => runs++ === 0 && animation.play(0));
    // The group stops before it sends the event, so a `play` from this listener stays in force.
    animation.addEventListener(Events.COMPLETE, () => runs < 4 && animation.play(0));
    testHost.advance(1);
    animation.play(0);
    testHost.advance(50, 50);
    // The restart comes in the middle of a tick. The tick must then leave the second item alone,
    // or its x would be 50 in a run that has just begun.
    expect([target.x, second.x, animation.isPlaying]).toEqual([0, 0, true]);
    testHost.advance(1000, 50);
    expect([runs, second.x, animation.isPlaying]).toEqual([4, 100, false]);
  });

  it('starts from where the layout puts its targets, even when it is played before the first layout', () => {
    const stage = new Stage();
    const root = stage.addChild(Object.assign(new Group(), { width: 400, height: 400 }));
    const box = root.addChild(Object.assign(new Rect(), { width: 100, height: 100, horizontalCenter: 0 }));
    const animation = group(item(box, new ToStep(100, { x: 250 })));
    animation.play(0);
    testHost.advance(50, 50);
    // The layout centres the box at (400 - 100) / 2 = 150, and halfway to 250 is 200. A start from
    // 0 would give 125.
    expect(box.x).toBe(200);
    animation.reset();
    expect(box.x).toBe(150);
  });
});
