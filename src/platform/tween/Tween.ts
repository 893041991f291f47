import { onReset } from '../reset';
import { GetTime } from '../time/clock';
import { guarded, ticker } from '../time/Ticker';
import { Ease, type EaseFunction } from './Ease';

export interface TweenOptions {
  /** Repeats the tween without end, each time from the first values. */
  loop?: boolean;
  /** Called each time that the target has changed. */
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
 * Changes an object over time, in successive steps. It can change any writable property. Each step begins with the value that the property
 * has at that time.
 *
 * ```ts
 * Tween.get(icon).wait(100).to({ x: 300, alpha: 0 }, 200, Ease.quadOut).call(this.onArrived, this);
 * Tween.removeTweens(icon); // what has not happened by now never will
 * ```
 */
export class Tween {
  private readonly steps: Step[] = [];
  /** The index of the present step, and the milliseconds for which it has been running. */
  private at = 0;
  private elapsed = 0;
  /** The values with which the present step began. */
  private from?: Properties;
  /** The values that a loop restores. */
  private readonly initial: Properties = {};
  private lastTime = GetTime();
  private resting = false;

  private constructor(
    readonly target: object,
    private readonly options: TweenOptions,
  ) {}

  /** Creates and starts a tween. Other tweens of the target go on. */
  static get(target: object, options: TweenOptions = {}): Tween {
    const tween = new Tween(target, options);
    running.add(tween);
    ticker.add(tickAll);
    return tween;
  }

  /** Stops all tweens of a target, or only those that change `property`. */
  static removeTweens(target: object, property?: string): void {
    for (const tween of running)
      if (tween.target === target && (!property || tween.steps.some(({ to }) => to && property in to))) tween.stop();
  }

  static hasTweens(target: object): boolean {
    for (const tween of running) if (tween.target === target) return true;
    return false;
  }

  /** The number of running tweens. Tests use it to find tweens that were not stopped. */
  static get count(): number {
    return running.size;
  }

  /** Moves properties to these values. Values that are no numbers change at the end. */
  to(values: Properties, ms = 0, ease: EaseFunction = Ease.linear): this {
    return this.add({ ms, to: values, ease });
  }

  /** Sets properties at once. As the first step it takes effect immediately, so that the old values are not drawn any more. */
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

  /** Stops the tween. The target keeps its present values. */
  stop(): void {
    running.delete(this);
  }

  /** Updates the target to the present time. */
  catchUp(): void {
    if (this.resting) return;
    const now = GetTime();
    let left = now - this.lastTime;
    this.lastTime = now;
    // A loop without any duration would never end here.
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

  /** Writes the values of a step. If that fails, the tween stops, because it would fail again in every frame. */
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

/** The value between two others. Only numbers have one, so others return undefined until the end. */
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
