import { expect, it } from 'vitest';
import { testHost } from '../host/testing/TestHost';
import { setLogSink } from '../log';
import { frameLoop } from './FrameLoop';
import { callLater, onceWithin, setTimeOut, ticker } from './Ticker';

it('runs a frame in its order, and goes on behind work that fails', () => {
  const log: string[] = [];
  setLogSink(() => log.push('reported'));
  const stretches = ['cleanUp', 'enterFrame', 'draw', 'layout', 'animate'] as const;
  const ends = stretches.map((stretch) => frameLoop.on(stretch, () => log.push(stretch)));
  callLater(() => log.push('later'));
  setTimeOut(() => log.push('time-out'), undefined, 0);
  ticker.add(() => {
    throw new Error('broken');
  });
  ticker.add(() => void log.push('tick'));
  frameLoop.step();
  for (const end of ends) end();
  expect(log).toEqual(['animate', 'reported', 'tick', 'time-out', 'later', 'layout', 'draw', 'enterFrame', 'cleanUp']);
});

it.each([60, 75, 90, 120, 144, 165, 200, 240])('ticks 60 times and draws 30 times a second on a screen of %i Hz', (hertz) => {
  let ticks = 0;
  let drawings = 0;
  ticker.add(() => void ticks++);
  const end = frameLoop.on('draw', () => drawings++);
  testHost.advance(10_000, 1000 / hertz);
  end();
  expect(Math.round(ticks / 10)).toBe(60);
  expect(Math.abs(drawings / 10 - 30)).toBeLessThan(2);
});

it('stands still while the page is hidden, and does not rush when it is back', () => {
  let ticks = 0;
  ticker.add(() => void ticks++);
  testHost.advance(100, 1000 / 240);
  frameLoop.paused = true;
  ticks = 0;
  testHost.advance(60_000, 1000);
  frameLoop.paused = false;
  testHost.advance(100, 1000 / 240);
  expect(ticks).toBeOneOf([6, 7]);
});

it('does once what waits for something, when it has come or when it is late', () => {
  const done: string[] = [];
  const come = onceWithin(1000, () => done.push('come'));
  const late = onceWithin(1000, () => done.push('late'));
  come();
  expect(done).toEqual(['come']);
  testHost.advance(2000);
  late();
  come();
  expect(done).toEqual(['come', 'late']);
});
