import { bezierat3 } from '#core/base/geometry';

/** The two inner points of the curve of a step, as parts of the way from its start to its end. */
export interface Bend {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

interface DigitalAction {
  from: number;
  to: number;
  duration: number;
  /** Counted from the beginning of the lane. */
  endTime: number;
  isEnd: boolean;
}

/** The most steps that a lane has. */
const MAX_STEPS = 9;

/** A value that changes with time, step by step. */
export class Lane {
  private readonly steps: DigitalAction[] = [];

  /**
   * Steps are numbered in the configuration: `u0` with its time `ut0`, then `u1` and so on. The first gap ends them. `next` returns the end
   * of a step; its `end` is that of the step before.
   */
  constructor(
    cfg: Readonly<Record<string, number>> | undefined,
    key: string,
    start: number,
    next: (end: number, value: number, n: number) => number,
    private readonly bend?: readonly [number, number],
  ) {
    let from = start;
    let endTime = 0;
    for (let n = 0; n < MAX_STEPS; n++) {
      const value = cfg?.[key + n];
      const duration = cfg?.[`${key}t${n}`];
      if (value === undefined || duration === undefined) break;
      const to = next(from, value, n);
      endTime += duration;
      this.steps.push({ from, to, duration, endTime, isEnd: false });
      from = to;
    }
  }

  get isEmpty(): boolean {
    return !this.steps.length;
  }

  /** The value at this time; undefined after the last step. Each call ends one step at most, so no end is skipped when time jumps. */
  at(time: number): number | undefined {
    const step = this.steps.find(({ isEnd }) => !isEnd);
    if (!step) return undefined;
    if (time >= step.endTime) {
      step.isEnd = true;
      return step.to;
    }
    const { from, to } = step;
    const share = (time + step.duration - step.endTime) / step.duration;
    if (!this.bend) return from + share * (to - from);
    const [first, second] = this.bend;
    return bezierat3(from, from + (to - from) * first, from + (to - from) * second, to, share);
  }
}
