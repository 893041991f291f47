import { beforeEach, expect, it, vi } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { flagSet } from './flagSet';
import { ZXFlagBase } from './ZXFlagBase';
import { ZXFlagMgr } from './ZXFlagMgr';

class Dots extends ZXFlagBase {
  override readonly DoUpdate = vi.fn();
}

let flag: Dots;
let changed: ReturnType<typeof vi.fn<() => void>>;
const calls = () => [flag.DoUpdate.mock.calls.length, changed.mock.calls.length];

beforeEach(() => {
  ZXFlagMgr.Ins.Init();
  testHost.advance(1000);
  flag = new Dots();
  changed = vi.fn<() => void>();
  flag.RegToListnen(changed, flag);
});

it('computes what was marked, once a second, after it was initialised and unless it is suspended', () => {
  flag.OnNotifyToUpdate();
  testHost.advance(1000);
  expect(calls()).toEqual([0, 0]);
  flag.Init();
  for (let i = 0; i < 10; i++) flag.OnNotifyToUpdate();
  testHost.advance(3000);
  expect(calls()).toEqual([1, 1]);
  flag.EndToListnen();
  flag.OnNotifyToUpdate();
  testHost.advance(1000);
  expect(calls()).toEqual([1, 1]);
  flag.BegToListnen();
  testHost.advance(1000);
  expect(calls()).toEqual([2, 2]);
});

it('goes from the last flag to the first, and one that fails stops no other', () => {
  const failed = vi.fn();
  setLogSink(failed);
  const order: number[] = [];
  const flags = [0, 1, 2].map((n) => {
    const one = new Dots();
    one.DoUpdate.mockImplementation(() => {
      order.push(n);
      if (n === 2) throw new Error('a row is missing');
      if (n === 1) for (const other of [flags[0], flags[2]]) other.OnNotifyToUpdate();
    });
    one.Init();
    return one;
  });
  flags[1].OnNotifyToUpdate();
  testHost.advance(1000);
  expect(order).toEqual([1, 0]);
  testHost.advance(1000);
  expect([order, failed.mock.calls.length]).toEqual([[1, 0, 2], 1]);
});

it('calls each listener once, the last one first, and nobody who has left or has just come', () => {
  const heard: string[] = [];
  const first = () => void heard.push('first');
  const second = () => {
    heard.push('second');
    flag.UnRegFromListnen(second, flag);
    flag.UnRegFromListnen(changed, flag);
    flag.RegToListnen(() => void heard.push('new'), flag);
  };
  for (const listener of [first, second, first]) flag.RegToListnen(listener, flag);
  flag.NotifyAllListneners();
  expect([heard.splice(0), changed.mock.calls.length]).toEqual([['first', 'second'], 0]);
  flag.NotifyAllListneners();
  expect(heard).toEqual(['new', 'first']);
});

it('computes all parts the first time, then those that were asked for', () => {
  const parts = () => [0, 32].map((part) => flag.TestUpdateFlag(part));
  expect(parts()).toEqual([true, true]);
  // An update that a listener requests is dropped, but the parts that it marks stay marked.
  changed.mockImplementation(() => {
    flag.OnNotifyToUpdate();
    flag.SetUpdateFlag(32);
  });
  flag.Init();
  flag.UpdateDone();
  expect([parts(), flag.IsNeedUpdate()]).toEqual([[false, true], false]);
});

it('computes a flag anew when it would get another answer about what can be paid, and each one when a function may have opened', () => {
  flag.DoUpdate.mockImplementation(() => void CheckItemNum(Item.gold, 10));
  flag.Init();
  flag.OnNotifyToUpdate();
  const passesAfter = (attribute: number, value: number) => {
    flag.DoUpdate.mockClear();
    ZXComAttrMgr.Ins.Update(attribute, value, 1);
    testHost.advance(2000);
    return flag.DoUpdate.mock.calls.length;
  };
  expect([4, 9, 10, 50, 3].map((gold) => passesAfter(Attr.gold, gold))).toEqual([1, 0, 1, 0, 1]);
  expect(passesAfter(Attr.teamLevel, 5)).toBe(1);
});

it('updates all flags once a minute, however often the server sends its time', () => {
  testHost.wallStart = Date.UTC(2026, 4, 10, 12) - testHost.time;
  flag.Init();
  const updatesAfter = (seconds: number) => {
    testHost.advance(seconds * 1000);
    flag.DoUpdate.mockClear();
    Observer.dispatchEvent(Evt.serverTimeApplied);
    testHost.advance(1000);
    return flag.DoUpdate.mock.calls.length;
  };
  expect([1, 14, 14, 14, 14].map(updatesAfter)).toEqual([1, 0, 0, 0, 1]);
});

it('rests between two logins, and never runs twice', () => {
  const known = flagSet.length;
  flag.Init();
  Observer.dispatchEvent(Evt.relogin);
  flag.OnNotifyToUpdate();
  testHost.advance(2000);
  expect(calls()).toEqual([0, 0]);
  ZXFlagMgr.Ins.Init();
  ZXFlagMgr.Ins.Init();
  testHost.advance(1000);
  expect([calls(), flagSet.length]).toEqual([[1, 1], known + 1]);
});

it('stands still for reviewers', () => {
  flag.Init();
  flag.OnNotifyToUpdate();
  gGameCfg.Set({ platform: 9 });
  Object.assign(gRemoteGameCfg, { quenta_sh: 1 });
  expect(flag.IsNeedUpdate()).toBe(false);
});
