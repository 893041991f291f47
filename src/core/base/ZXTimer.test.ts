/*
 * Checks the firing, completion and stopping of timers, and their fallback to counting frames.
 * `watched` logs the count at each firing and the word for completion in one list, so the tests
 * can compare the order of both events.
 */
import { expect, test } from 'vitest';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { Events } from '#platform/events/GameEvent';
import { testHost } from '#platform/host/testing/TestHost';
import { ticker } from '#platform/time/Ticker';
import { ZXTimer } from './ZXTimer';

function watched(delay: number, repeat?: number): [ZXTimer, string[]] {
  const timer = new ZXTimer(delay, repeat);
  const seen: string[] = [];
  timer.addEventListener(Events.TIMER, () => seen.push(`${timer.currentCount}`));
  timer.addEventListener(Events.TIMER_COMPLETE, () => seen.push('complete'));
  return [timer, seen];
}

test('fires its number of times, completes and leaves the ticker', () => {
  const [timer, seen] = watched(1000, 3);
  timer.start();
  testHost.advance(5000);
  expect(seen).toEqual(['1', '2', '3', 'complete']);
  expect(timer.running).toBe(false);
  expect(ticker.load.callbacks).toBe(0);
});

test('a completed timer started again without a reset only completes', () => {
  const [timer, seen] = watched(100, 1);
  timer.start();
  testHost.advance(150);
  // The count is still 1, so the next firing raises it to 2, beyond the limit of 1: the timer
  // event is left out and only completion is sent.
  timer.start();
  testHost.advance(150);
  expect(seen).toEqual(['1', 'complete', 'complete']);
  timer.reset();
  timer.start();
  testHost.advance(150);
  expect(seen.slice(3)).toEqual(['1', 'complete']);
});

test('where the clock stands still, frames count', () => {
  const [timer, seen] = watched(1000);
  timer.start();
  // A delay of 1000 needs a credit of 60000 and each frame gives 1000, so 59 frames leave 1000 to
  // go and the 60th fires.
  for (let frame = 0; frame < 59; frame++) ticker.tick(testHost.time);
  expect(seen).toEqual([]);
  ticker.tick(testHost.time);
  expect(seen).toEqual(['1']);
});

test('timers may stop each other while they fire', () => {
  const [first, a] = watched(100);
  const [second, b] = watched(100);
  const [third, c] = watched(100);
  first.addEventListener(Events.TIMER, () => {
    first.stop();
    third.stop();
  });
  // `third` starts before `first` and so fires once before being stopped. The manager iterates
  // over a copy, so these removals do not make it skip `second`.
  for (const timer of [third, first, second]) timer.start();
  testHost.advance(250);
  expect([a, b, c]).toEqual([['1'], ['1', '2'], ['1']]);
  // Now `first` comes before `third` and stops it before its turn, so `third` gets no second
  // firing.
  first.start();
  third.start();
  testHost.advance(150);
  expect([a, b, c]).toEqual([['1', '2'], ['1', '2', '3', '4'], ['1']]);
});

test('review mode keeps timers still', () => {
  gRemoteGameCfg.quenta_sh = true;
  const [timer, seen] = watched(0);
  expect(timer.delay).toBe(1);
  timer.start();
  testHost.advance(100);
  expect([timer.running, seen]).toEqual([false, []]);
});
