type Plain = Record<string, unknown>;

/** The key under which a proxy gives the object behind it. */
const TARGET = Symbol('target');

/**
 * Remembers the earlier values of plain data that are changed, so that the changes can be undone. Unlike a copy, it costs nothing for the
 * data that nobody changes.
 *
 * ```ts
 * const log = new UndoLog();
 * const bag = log.watch(player.items); // the same data; only changes through this reference are remembered
 * log.whole(() => use(bag)); // if this throws, the bag is as before
 * ```
 */
export class UndoLog {
  private readonly steps: (() => void)[] = [];
  /** The proxies of watched objects. */
  private readonly proxies = new Map<object, object>();
  /** How many calls of `whole` are running, one within the other. */
  private depth = 0;

  /** Returns a reference to the same data. Whatever is reached through it is watched, too. It cannot be given to `structuredClone`. */
  watch<T>(data: T): T {
    if (!isObject(data)) return data;
    const known = this.proxies.get(data);
    if (known) return known as T;
    const proxy = new Proxy(data as object as Plain, this.traps);
    this.proxies.set(data, proxy);
    return proxy as T;
  }

  /** The data themselves, without proxies. New objects can contain some, such as a filtered list of watched records. */
  unwatched<T>(data: T): T {
    if (!isObject(data)) return data;
    const target: unknown = Reflect.get(data, TARGET);
    if (target) return target as T;
    for (const [key, value] of Object.entries(data)) {
      const plain = this.unwatched(value);
      if (plain !== value) Reflect.set(data, key, plain);
    }
    return data;
  }

  /** Runs a function completely or not at all: if it throws, its changes are undone. */
  whole(run: () => void): void {
    const before = this.steps.length;
    this.depth++;
    try {
      run();
    } catch (error) {
      while (this.steps.length > before) this.steps.pop()?.();
      throw error;
    } finally {
      this.depth--;
    }
    if (!this.depth) this.steps.length = 0;
  }

  private readonly traps: ProxyHandler<Plain> = {
    get: (target, key) => (key === TARGET ? target : this.watch(target[key as string])),
    set: (target, key: string, value) => {
      const plain = this.unwatched(value);
      if (target[key] === plain && key in target) return true;
      this.remember(target, key);
      target[key] = plain;
      return true;
    },
    deleteProperty: (target, key: string) => {
      this.remember(target, key);
      return delete target[key];
    },
  };

  private remember(target: Plain, key: string): void {
    const value = target[key];
    if (Array.isArray(target) && key === 'length') {
      const all = [...target];
      this.steps.push(() => void target.splice(0, target.length, ...all));
    } else if (key in target) this.steps.push(() => void (target[key] = value));
    else if (Array.isArray(target)) {
      const { length } = target;
      this.steps.push(() => void (target.length = length));
    } else this.steps.push(() => delete target[key]);
  }
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;
