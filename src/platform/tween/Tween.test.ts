import { describe, expect, it } from 'vitest';
import { testHost } from '../host/testing/TestHost';
import { setLogSink } from '../log';
import { ticker } from '../time/Ticker';
import { Ease } from './Ease';
import { Tween } from './Tween';

describe('a tween', () => {
  it('runs its steps in order, each from the value found by then, and leaves nothing behind', () => {
    const log: string[] = [];
    const target = { x: 0, label: 'old' };
    Tween.get(target)
      .wait(100)
      .to({ x: 100 }, 100)
      .call((what: string) => log.push(`${what} ${target.x}`), undefined, 'there at')
      .to({ x: 0, label: 'new' }, 100, Ease.quadIn);
    testHost.advance(50, 50);
    target.x = 60;
    testHost.advance(100, 50);
    expect(target.x).toBe(80);
    testHost.advance(100, 50);
    expect([target.x, target.label, log]).toEqual([75, 'old', ['there at 100']]);
    testHost.advance(100, 50);
    expect([target.x, target.label, Tween.hasTweens(target), ticker.load.callbacks]).toEqual([0, 'new', false, 0]);
  });

  it('is where it should be after a frame that took long', () => {
    const target = { x: 0 };
    const log: number[] = [];
    Tween.get(target)
      .to({ x: 10 }, 100)
      .call(() => log.push(target.x))
      .to({ x: 20 }, 100);
    testHost.advance(150, 150);
    expect([target.x, log]).toEqual([15, [10]]);
  });

  it('sets at once what it begins with', () => {
    const target = { alpha: 1 };
    Tween.get(target).set({ alpha: 0 }).to({ alpha: 1 }, 100).set({ alpha: 5 });
    expect(target.alpha).toBe(0);
    testHost.advance(50, 50);
    expect(target.alpha).toBe(0.5);
  });

  it('writes through accessors, beside other tweens of the same object', () => {
    const seen: number[] = [];
    const ball = {
      y: 0,
      get along() {
        return 0;
      },
      set along(t: number) {
        seen.push(t);
      },
    };
    Tween.get(ball).to({ along: 1 }, 100);
    Tween.get(ball).to({ y: 50 }, 50);
    testHost.advance(100, 50);
    expect([seen, ball.y]).toEqual([[0.5, 1], 50]);
  });

  it('turns without end from where it began, rests, and goes on', () => {
    let changes = 0;
    const target = { angle: 90 };
    const tween = Tween.get(target, { loop: true, onChange: () => changes++ }).to({ angle: 190 }, 100);
    testHost.advance(1050, 50);
    expect([target.angle, changes]).toEqual([140, 31]);
    tween.pause();
    testHost.advance(500);
    expect(target.angle).toBe(140);
    tween.resume();
    testHost.advance(30, 30);
    expect(target.angle).toBe(170);
  });

  it('calls nobody once the tweens of its target are removed, even from within a call', () => {
    const target = { x: 0 };
    const log: string[] = [];
    Tween.get(target)
      .to({ x: 1 }, 50)
      .call(() => {
        log.push('first');
        Tween.removeTweens(target);
      })
      .call(() => log.push('second'));
    Tween.get(target)
      .wait(50)
      .call(() => log.push('other'));
    testHost.advance(200);
    expect(log).toEqual(['first']);
  });

  it.each(Object.entries(Ease))('%s leads from start to end', (_name, ease) => {
    expect([ease(0), ease(1)].map((v) => Number(v.toFixed(9)))).toEqual([0, 1]);
  });
});

it('a tween goes on behind a call that fails, and ends with one line when it cannot write', () => {
  const log: string[] = [];
  setLogSink((_level, line) => log.push(line));
  const fail = () => {
    throw new Error('broken');
  };
  const target = { x: 0, y: 0 };
  Tween.get(target).call(fail).to({ x: 5 }, 50);
  Tween.get(target, { onChange: fail }).to({ y: 5 }, 50);
  testHost.advance(200);
  expect([target.x, log.length, Tween.count]).toEqual([5, 2, 0]);
});
