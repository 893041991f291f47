import { onReset } from '../reset';
import { GetTime } from '../time/clock';
import { guarded, ticker } from '../time/Ticker';
import { Ease, type EaseFunction } from './Ease';

export interface TweenOptions {
  /** Starts over when it has ended, from the values it began with. */
  loop?: boolean;
  /** Called after each step in which the target was changed. */
  onChange?: () => void;
}

// biome-ignore lint/suspicious/noExplicitAny: a target may have any properties, accessors included
type Properties = Record<string, any>;

interface Step {
  readonly ms: number;
  readonly to?: Properties;
  readonly ease: EaseFunction;
  readonly call?: () => void;
}

/**
 * Changes an object over time, in steps one after another. It works on any writable property, and starts each step from
 * the value that the property has by then.
 *
 * ```ts
 * Tween.get(icon).wait(100).to({ x: 300, alpha: 0 }, 200, Ease.quadOut).call(this.onArrived, this);
 * Tween.removeTweens(icon); // what has not happened by now never will
 * ```
 */
export class Tween {
  private readonly steps: Step[] = [];
  /** The step that runs now, and how long it has. */
  private at = 0;
  private elapsed = 0;
  /** Where the running step found the properties that it changes. */
  private from?: Properties;
  /** Where a loop puts them back to. */
  private readonly initial: Properties = {};
  private lastTime = GetTime();
  private resting = false;

  private constructor(
    readonly target: object,
    private readonly options: TweenOptions,
  ) {}

  /** A new tween beside those that the target has already. It starts by itself. */
  static get(target: object, options: TweenOptions = {}): Tween {
    const tween = new Tween(target, options);
    running.add(tween);
    ticker.add(tickAll);
    return tween;
  }

  /** With a property, only those that change it. */
  static removeTweens(target: object, property?: string): void {
    for (const tween of running)
      if (tween.target === target && (!property || tween.steps.some(({ to }) => to && property in to))) tween.stop();
  }

  static hasTweens(target: object): boolean {
    for (const tween of running) if (tween.target === target) return true;
    return false;
  }

  /** How many there are in all; tests count what is left behind. */
  static get count(): number {
    return running.size;
  }

  /** Brings properties to these values. What is not a number changes at the end. */
  to(values: Properties, ms = 0, ease: EaseFunction = Ease.linear): this {
    return this.add({ ms, to: values, ease });
  }

  /** As a first step it counts at once, so that nothing is drawn as it was before. */
  set(values: Properties): this {
    if (!this.steps.length) Object.assign(this.target, values);
    return this.to(values);
  }

  wait(ms: number): this {
    return this.add({ ms, ease: Ease.linear });
  }

  call<A extends unknown[]>(fn: (...args: A) => void, owner?: unknown, ...args: A): this {
    return this.add({ ms: 0, ease: Ease.linear, call: () => guarded('tween', () => fn.apply(owner, args)) });
  }

  private add(step: Step): this {
    this.steps.push(step);
    return this;
  }

  pause(): void {
    this.resting = true;
  }

  resume(): void {
    this.lastTime = GetTime();
    this.resting = false;
  }

  /** Ends it where it is. */
  stop(): void {
    running.delete(this);
  }

  /** Brings the target to where it should be by now, however long that took. */
  catchUp(): void {
    if (this.resting) return;
    const now = GetTime();
    let left = now - this.lastTime;
    this.lastTime = now;
    // A loop without length would never use the time up.
    const loopMs = this.options.loop ? this.steps.reduce((sum, step) => sum + step.ms, 0) : 0;
    while (running.has(this) && !this.resting) {
      const step = this.steps[this.at];
      if (!step) {
        if (!loopMs) {
          this.stop();
          return;
        }
        this.at = 0;
        left %= loopMs;
        Object.assign(this.target, this.initial);
        continue;
      }
      const over = this.elapsed + left - step.ms;
      if (over < 0) {
        this.elapsed += left;
        this.write(step, this.elapsed / step.ms);
        return;
      }
      this.write(step, 1);
      this.at++;
      this.elapsed = 0;
      this.from = undefined;
      left = over;
      step.call?.();
    }
  }

  /** What cannot be written now would fail again in every frame, and never let the tween end. */
  private write(step: Step, share: number): void {
    try {
      this.writeValues(step, share);
    } catch (error) {
      this.stop();
      throw error;
    }
  }

  private writeValues(step: Step, share: number): void {
    if (!step.to) return;
    const target = this.target as Properties;
    if (!this.from) {
      this.from = {};
      for (const name of Object.keys(step.to)) {
        this.from[name] = target[name];
        if (!(name in this.initial)) this.initial[name] = target[name];
      }
    }
    const way = step.ease(share);
    for (const [name, to] of Object.entries(step.to)) {
      const value = between(this.from[name], to, share, way);
      if (value !== undefined) target[name] = value;
    }
    this.options.onChange?.();
  }
}

/** None while there is nothing to write yet: only numbers have values between two others. */
export function between(from: unknown, to: unknown, share: number, way: number): unknown {
  if (share >= 1) return to;
  return typeof from === 'number' && typeof to === 'number' && Number.isFinite(from) ? from + (to - from) * way : undefined;
}

const running = new Set<Tween>();

function tickAll(): undefined {
  for (const tween of [...running]) if (running.has(tween)) guarded('tween', () => tween.catchUp());
  if (!running.size) ticker.remove(tickAll);
}

onReset(() => running.clear());
