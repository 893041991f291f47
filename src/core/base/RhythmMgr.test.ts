/*
 * Checks the stepping of lanes and time-outs through probes that record each elapsed time they
 * receive. Some tests let the ticker decide when a step is due; the others call `OnUpdate`
 * directly, which bypasses the minimum and maximum step and makes the numbers exact.
 */
import { beforeEach, expect, test } from 'vitest';
import { testHost } from '#platform/host/testing/TestHost';
import { E_RHY_TYPE, type IUpdate, RhythmMgr, speed, TimeOutData } from './RhythmMgr';

class Probe implements IUpdate {
  readonly seen: number[] = [];
  constructor(private readonly then?: () => void) {}
  OnUpdate(elapsed: number): void {
    this.seen.push(elapsed);
    this.then?.();
  }
}

beforeEach(() => {
  RhythmMgr.Ins.Init();
});

test('steps come every second frame at 60 a second and never count more than a second', () => {
  const probe = new Probe();
  RhythmMgr.Ins.Register(probe);
  RhythmMgr.Ins.Register(probe);
  testHost.advance(100);
  expect(probe.seen[0]).toBe(33);
  // A frame lasts about 16.7 ms, so one stays below the 30 ms minimum and two pass it. The double
  // registration adds no second entry per step.
  expect(probe.seen.slice(1).every((ms) => ms >= 30 && ms <= 35)).toBe(true);
  testHost.time += 5000;
  testHost.advance(17);
  expect(probe.seen.at(-1)).toBe(1000);
});

test('lanes run from the end lane on; only the speed lane is scaled', () => {
  const order: string[] = [];
  const lanes = {
    nor: new Probe(() => order.push('nor')),
    speed: new Probe(() => order.push('speed')),
    end: new Probe(() => order.push('end')),
  };
  for (const lane of ['nor', 'speed', 'end'] as const) RhythmMgr.Ins.Register(lanes[lane], E_RHY_TYPE[lane]);
  speed.SPD_STD = 1.5;
  // The speed lane gets 33 × 1.5 = 49.5, truncated to 49.
  RhythmMgr.Ins.OnUpdate(33);
  expect(order).toEqual(['end', 'speed', 'nor']);
  expect([lanes.end.seen, lanes.speed.seen, lanes.nor.seen]).toEqual([[33], [49], [33]]);
});

test('members come and go while their lane is being stepped', () => {
  const mgr = RhythmMgr.Ins;
  const late = new Probe();
  const leaving = new Probe(() => {
    mgr.UnRegister(leaving);
    mgr.UnRegister(early);
    mgr.Register(late);
  });
  const early = new Probe();
  mgr.Register(early);
  mgr.Register(leaving);
  // Lanes are stepped from the back, so `leaving` runs before `early` and empties both slots in
  // time. `late` is appended behind the current position and has to wait for the second step.
  mgr.OnUpdate(30);
  mgr.OnUpdate(30);
  expect([early.seen, leaving.seen, late.seen]).toEqual([[], [30], [30]]);
  expect(mgr.UnRegister(early)).toBe(false);
});

test('time-outs: once, from the step after they were set, restarted or withdrawn', () => {
  const mgr = RhythmMgr.Ins;
  const ran: string[] = [];
  const again = new TimeOutData(() => {
    ran.push('again');
    if (ran.length < 2) mgr.setTimeOut(again);
  });
  const slow = new TimeOutData(() => ran.push('slow'), undefined, 60);
  mgr.setTimeOut(again);
  mgr.setTimeOut(slow);
  mgr.OnUpdate(40);
  expect(ran).toEqual(['again']);
  // The restart drops the 40 ms already counted. The next step brings `slow` to 40 again, not 80,
  // and only the 20 ms after that reach its delay of 60.
  mgr.setTimeOut(slow);
  mgr.OnUpdate(40);
  expect(ran).toEqual(['again', 'again']);
  mgr.OnUpdate(20);
  expect(ran.at(-1)).toBe('slow');
  expect(mgr.delTimeOut(slow)).toBe(false);
});
