/*
 * Checks when resources are released after their last lock, and how requests for one key share a
 * load. The first group drives locks through `ResMgr` and moves the test clock to either side of a
 * release time. The second lets objects wait at `DataAsyncMgr` and answers its requests with
 * `serveFiles`, so requests must be made before files are served, and results compared after that.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { resources } from '#platform/resource/ResourceManager';
import { serveFiles } from '#platform/resource/testing/serveFiles';
import { DataAsyncMgr } from './DataAsyncMgr';
import { LockKind, ResMgr } from './ResMgr';

beforeEach(() => setLogSink(() => {}));

const put = (...keys: string[]) => {
  for (const key of keys) resources.put({ name: key, url: key, root: '', type: 'json' }, { key });
};
const loaded = (keys: string[]) => keys.filter((key) => resources.get(key)).length;
const wait = (ms: number) => testHost.advance(ms, 500);

describe('locked resources', () => {
  const lock = (key: string) => ResMgr.Ins.lockFile(LockKind.resource, key);
  const unlock = (key: string) => ResMgr.Ins.unlockFile(LockKind.resource, key);

  // In the steps, L locks, U unlocks and a dash lets 100 seconds pass. LUUL takes the count
  // through 1, 0, -1 and 0, yet the last lock moves the entry back to the locked zone, so it
  // stays. The further unlock in LUULU gives -1, which is not above 0, so the entry waits for
  // release again.
  it.each([
    ['stays while it is locked', 'L', 1],
    ['goes after its last user', 'LU', 0],
    ['stays for who still uses it', 'LLU', 1],
    ['stays when it is used again in time', 'LU-L', 1],
    ['waits anew after that', 'LU-LU', 0],
    ["is nobody else's business when it was never locked", 'U', 1],
    ['is kept, uncounted, by the lock after one unlock too many', 'LUUL', 1],
    ['and goes with the next unlock', 'LUULU', 0],
  ])('%s (%s)', (_name, steps, left) => {
    put('a');
    for (const step of steps) {
      if (step === 'L') lock('a');
      else if (step === 'U') unlock('a');
      else wait(100_000);
    }
    // The usual delay is 120 seconds, so the checks come just before and just after it, at 119 and
    // 121. In LU-LU they count from the second unlock.
    wait(119_000);
    expect(loaded(['a'])).toBe(1);
    wait(2000);
    expect(loaded(['a'])).toBe(left);
  });

  it('go thirty at a pass, and none that is in use', () => {
    const keys = Array.from({ length: 40 }, (_, i) => `k${i}`);
    put('used', ...keys);
    for (const key of ['used', ...keys]) lock(key);
    // Out of order, so that entries change places.
    for (const key of [...keys.slice(20), ...keys.slice(0, 20)]) unlock(key);
    // An entry is released only when its time is before `now`, not equal to it. The first pass
    // after that spends its budget of 30 and leaves 10 of the 40 for the next.
    wait(120_500);
    expect(loaded(keys)).toBe(10);
    wait(500);
    expect([loaded(keys), loaded(['used'])]).toEqual([0, 1]);
    unlock('used');
    ResMgr.Ins.forceClear();
    expect(loaded(['used'])).toBe(0);
  });

  it('follow the operator: another delay, or none released at all', () => {
    put('a', 'b');
    gRemoteGameCfg.resCD = 60_000;
    lock('a');
    unlock('a');
    wait(61_000);
    expect(loaded(['a'])).toBe(0);
    lock('b');
    unlock('b');
    ResMgr.Ins.stopLock();
    wait(200_000);
    expect(loaded(['b'])).toBe(1);
  });

  it('are locked before their callback runs, and only when they came', async () => {
    resources.addManifest({ items: [{ name: 'a', url: 'a.json' }] });
    resources.loader.maxRetryTimes = 0;
    const heard: unknown[] = [];
    ResMgr.Ins.getResAsync('a', (resource) => heard.push(resource));
    await serveFiles({ 'a.json': [1] });
    ResMgr.Ins.getResByUrl('https://players.test/face', (picture) => heard.push(!!picture));
    await serveFiles({});
    expect(heard).toEqual([[1], true]);
    unlock('a');
    unlock('https://players.test/face');
    // `getRes` locks the key again, which takes it out of the waiting zone. After 130 seconds only
    // the picture is gone, so one of the two is left.
    expect(ResMgr.Ins.getRes('a')).toEqual([1]);
    wait(130_000);
    expect(loaded(['a', 'https://players.test/face'])).toBe(1);
  });
});

describe('shared loads', () => {
  const waiting = () => {
    const heard: unknown[] = [];
    return { heard, OnRCLoadedAsync: (resource: unknown, key: string) => void heard.push([key, resource]) };
  };
  beforeEach(() => {
    resources.addManifest({ items: [{ name: 'a', url: 'a.json' }] });
    resources.loader.maxRetryTimes = 0;
  });

  it('call each who waits once, and nobody who has withdrawn', async () => {
    const [one, two, gone] = [waiting(), waiting(), waiting()];
    for (const who of [one, two, one, gone]) DataAsyncMgr.Ins.GetRes('a', who);
    DataAsyncMgr.Ins.DelCBObj('a', gone);
    expect(await serveFiles({ 'a.json': 7 })).toEqual(['a.json']);
    expect([one.heard, two.heard, gone.heard]).toEqual([[['a', 7]], [['a', 7]], []]);
    expect(DataAsyncMgr.Ins.IsWaitingFor('a')).toBe(false);
  });

  it('answer at once for a key that nobody knows', () => {
    const who = waiting();
    DataAsyncMgr.Ins.GetRes('x', who);
    DataAsyncMgr.Ins.GetRes('x');
    expect(who.heard).toEqual([['x', undefined]]);
  });

  it('try three times, five seconds and more apart, however many wait', async () => {
    const all = [waiting(), waiting(), waiting(), waiting()];
    for (const who of all) DataAsyncMgr.Ins.GetRes('a', who);
    for (let tries = 1; tries <= 3; tries++) {
      expect((await serveFiles({})).length).toBe(1);
      expect(all.map((who) => who.heard.length)).toEqual(tries < 3 ? [0, 0, 0, 0] : [1, 1, 1, 1]);
      // A retry comes 5000 milliseconds after a failure, plus a random part of up to 2500. None
      // can be due at 4900, but one must be by 7600, except after the third failure.
      testHost.advance(4900, 100);
      expect(testHost.requests.length).toBe(0);
      testHost.advance(2700, 100);
    }
    expect([testHost.requests.length, all[3].heard[0]]).toEqual([0, ['a', undefined]]);
  });

  // The manager removes the set from its map before it runs the callbacks. Otherwise the request
  // from inside would be dropped as a duplicate, and `answers` would stay at 1.
  it('begin anew for who asks again from inside its callback', async () => {
    let answers = 0;
    const stubborn = {
      OnRCLoadedAsync: () => {
        resources.destroy('a');
        if (++answers < 2) DataAsyncMgr.Ins.GetRes('a', stubborn);
      },
    };
    DataAsyncMgr.Ins.GetRes('a', stubborn);
    await serveFiles({ 'a.json': 1 });
    expect(answers).toBe(2);
  });
});
