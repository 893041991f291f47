/*
 * Checks that pooled instances are reused class by class, that their hooks run in order, and that
 * the pool refuses duplicates and surplus. `Spark` records its hook calls, so one instance shows
 * its whole history.
 */
import { expect, test, vi } from 'vitest';
import { log } from '#core/host/log';
import { CacheMgr, type ICacheAble } from './CacheMgr';

class Spark implements ICacheAble {
  static made = 0;
  calls: string[] = [];
  constructor() {
    Spark.made++;
  }
  CAOnNew(): void {
    this.calls.push('new');
  }
  CAOnRelease(): void {
    this.calls.push('release');
  }
}

class BlueSpark extends Spark {
  readonly CAMaxCount = 2;
}

test('the instance returned last comes back first, with its hooks run', () => {
  const pool = CacheMgr.Ins;
  const [a, b] = [pool.New(Spark), pool.New(Spark)];
  const made = Spark.made;
  pool.Delete(a);
  pool.Delete(b);
  // The pool is [a, b] here, and `New` takes from its end.
  expect(pool.New(Spark)).toBe(b);
  expect(Spark.made).toBe(made);
  expect(b.calls).toEqual(['new', 'release', 'new']);
});

test('an instance returned twice is reported and stays in its pool once', () => {
  const errors = vi.spyOn(log, 'error').mockImplementation(() => {});
  const spark = CacheMgr.Ins.New(Spark);
  expect(CacheMgr.Ins.Delete(spark)).toBe(true);
  expect(CacheMgr.Ins.Delete(spark)).toBe(false);
  expect(errors).toHaveBeenCalledWith('CacheMgr Delete Error: Spark');
  expect(CacheMgr.Ins.GetFreeAmount(Spark)).toBe(1);
  errors.mockRestore();
});

test('a class keeps its own instances, up to its own number', () => {
  const pool = CacheMgr.Ins;
  // A free `Spark` must exist first. `BlueSpark` inherits the static pool property, and without
  // the own-property check its first `New` would return that `Spark`.
  pool.Delete(pool.New(Spark));
  const blue = [0, 1, 2].map(() => pool.New(BlueSpark));
  expect(blue.every((spark) => spark instanceof BlueSpark)).toBe(true);
  expect(blue.map((spark) => pool.Delete(spark))).toEqual([true, true, false]);
  // The limit is tested after the release hook, so even the refused third instance has been
  // released.
  expect(blue[2].calls).toEqual(['new', 'release']);
  pool.FreeAmountTo(BlueSpark, 1);
  expect(pool.New(BlueSpark)).toBe(blue[0]);
  expect(pool.GetFreeAmount(Spark)).toBe(1);
});
