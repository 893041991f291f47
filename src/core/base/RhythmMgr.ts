import { singleton } from '#core/host/singleton';
import { EventDispatcher } from '#platform/events/EventDispatcher';
import { onReset } from '#platform/reset';
import { guarded, ticker } from '#platform/time/Ticker';

/** The update lanes, in the order of their numbers. A step runs them from `end` to `nor`. */
export enum E_RHY_TYPE {
  nor = 0,
  /** The lane whose time is scaled by `speed.SPD_STD`. */
  speed = 1,
  end = 2,
}

/** Everything that registers in a lane. */
export interface IUpdate {
  /** Whole milliseconds since the last step, at most 1000. */
  OnUpdate(elapsed: number): void;
}

/** A one-shot time-out on the lanes' clock. It belongs to its maker, who may set it again. */
export class TimeOutData {
  /** Milliseconds counted so far; kept by `RhythmMgr`. */
  elapsed = 0;

  constructor(
    public cbFunc: () => void = () => {},
    public cbObj: unknown = undefined,
    public delay = 0,
  ) {}
}

/** Scales the speed lane. */
export const speed = { SPD_STD: 1 };

onReset(() => {
  speed.SPD_STD = 1;
});

const MIN_STEP_MS = 30;
const MAX_STEP_MS = 1000;
const FIRST_STEP_MS = 33;
const COMPACT_AFTER_MS = 3000;

/** A list from which members can be removed during an iteration. Their slots are emptied at once and removed later. */
type Slots<T> = (T | undefined)[];

/**
 * Steps the client's periodic work, at most every 30 ms.
 *
 * ```ts
 * RhythmMgr.Ins.Register(this);                       // from now on this.OnUpdate(elapsed)
 * RhythmMgr.Ins.setTimeOut(new TimeOutData(this.hide, this, 500));
 * ```
 */
export class RhythmMgr extends EventDispatcher {
  static get Ins(): RhythmMgr {
    return singleton(this);
  }

  private lastStep = 0;
  private readonly lanes: Slots<IUpdate>[] = [[], [], []];
  private timeOuts: Slots<TimeOutData> = [];
  private releaseLog = 0;

  /** Starts the steps, which never stop. */
  Init(): boolean {
    ticker.add(this.tick, this);
    return true;
  }

  Register(object: IUpdate, lane = E_RHY_TYPE.nor): boolean {
    if (!this.lanes[lane].includes(object)) this.lanes[lane].push(object);
    return true;
  }

  /** Removes the object from the first lane that contains it, in the order of the steps. */
  UnRegister(object: IUpdate): boolean {
    return [E_RHY_TYPE.end, E_RHY_TYPE.speed, E_RHY_TYPE.nor].some((lane) => vacate(this.lanes[lane], object));
  }

  /** Starts the time-out, or restarts it if it is running. */
  setTimeOut(data: TimeOutData): void {
    data.elapsed = 0;
    if (!this.timeOuts.includes(data)) this.timeOuts.push(data);
  }

  /** Stops a time-out. Returns false if it was not running. */
  delTimeOut(data: TimeOutData): boolean {
    return vacate(this.timeOuts, data);
  }

  /** One step. */
  OnUpdate(elapsed: number): void {
    this.stepLane(E_RHY_TYPE.end, elapsed);
    this.stepLane(E_RHY_TYPE.speed, Math.trunc(elapsed * speed.SPD_STD));
    this.stepLane(E_RHY_TYPE.nor, elapsed);
    this.stepTimeOuts(elapsed);
  }

  private tick(now: number): undefined {
    const since = now - this.lastStep;
    const first = !this.lastStep;
    if (!first && since >= 0 && since < MIN_STEP_MS) return;
    // If the clock was set back, this counts as an ordinary step.
    const elapsed = first ? FIRST_STEP_MS : since < 0 ? MIN_STEP_MS : Math.min(since, MAX_STEP_MS);
    this.OnUpdate(elapsed);
    this.lastStep = now;
  }

  private stepLane(lane: E_RHY_TYPE, elapsed: number): void {
    const slots = this.lanes[lane];
    for (let i = slots.length - 1; i >= 0; i--) {
      const object = slots[i];
      if (object) guarded('update', () => object.OnUpdate(elapsed));
      else slots.splice(i, 1);
    }
  }

  private stepTimeOuts(elapsed: number): void {
    // Time-outs that are set during this loop start with the next step.
    const count = this.timeOuts.length;
    for (let i = 0; i < count; i++) {
      const data = this.timeOuts[i];
      if (!data) continue;
      data.elapsed += elapsed;
      if (data.elapsed < data.delay) continue;
      this.timeOuts[i] = undefined;
      guarded('time-out', () => data.cbFunc.call(data.cbObj));
    }
    this.releaseLog += elapsed;
    if (this.releaseLog < COMPACT_AFTER_MS) return;
    this.releaseLog = 0;
    this.timeOuts = this.timeOuts.filter((data) => data);
  }
}

function vacate<T>(slots: Slots<T>, member: T): boolean {
  const at = slots.indexOf(member);
  if (at >= 0) slots[at] = undefined;
  return at >= 0;
}
