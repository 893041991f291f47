import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
import { EventDispatcher } from '#platform/events/EventDispatcher';
import { Events } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { guarded, ticker } from '#platform/time/Ticker';
import { error } from './error';

/** How much each frame counts towards the next firing, which needs `delay` × 60. This assumes 60 frames a second. */
const FRAME_CREDIT = 1000;

/**
 * Fires `Events.TIMER` repeatedly, and `Events.TIMER_COMPLETE` after the last time.
 *
 * ```ts
 * const timer = new ZXTimer(1000, 5);
 * timer.addEventListener(Events.TIMER, this.OnSecond, this);
 * timer.start();
 * ```
 */
export class ZXTimer extends EventDispatcher {
  /** How often the timer fires before it completes; 0 means endlessly. */
  repeatCount: number;

  private period = 0;
  private firings = 0;
  private on = false;
  private updateInterval = 0;
  private lastCount = 0;
  private lastTimeStamp = 0;

  constructor(delay: number, repeatCount = 0) {
    super();
    this.delay = delay;
    this.repeatCount = Math.trunc(Number(repeatCount)) || 0;
  }

  /** Milliseconds between two firings, at least 1. */
  get delay(): number {
    return this.period;
  }
  set delay(ms: number) {
    const period = Math.max(ms || 1, 1);
    if (this.period === period) return;
    this.period = period;
    this.lastCount = this.updateInterval = Math.round(60 * period);
  }

  get running(): boolean {
    return this.on;
  }

  /** How often the timer has fired since the last `reset`. */
  get currentCount(): number {
    return this.firings;
  }

  /** Starts the timer. In the operator's review mode this does nothing. */
  start(): void {
    if (gRemoteGameCfg.quenta_sh || this.on) return;
    this.lastCount = this.updateInterval;
    this.lastTimeStamp = GetTime();
    this.on = true;
    ZXTimerMgr.Ins.addTimer(this);
  }

  /** Stops the timer but keeps its count. */
  stop(): void {
    if (!this.on) return;
    this.on = false;
    ZXTimerMgr.Ins.delTimer(this);
  }

  reset(): void {
    this.stop();
    this.firings = 0;
  }

  /**
   * Called in each frame. The timer fires when its time has passed, or after as many frames as this time usually has. The second rule is
   * for devices whose clock sometimes stands still.
   */
  update(timeStamp: number): void {
    if (timeStamp - this.lastTimeStamp >= this.period) {
      this.lastCount = this.updateInterval;
    } else {
      this.lastCount -= FRAME_CREDIT;
      if (this.lastCount > 0) return;
      this.lastCount += this.updateInterval;
    }
    this.lastTimeStamp = timeStamp;
    this.fire();
  }

  private fire(): void {
    this.firings++;
    const complete = this.repeatCount > 0 && this.firings >= this.repeatCount;
    if (!this.repeatCount || this.firings <= this.repeatCount) guarded('timer', () => this.emit(Events.TIMER));
    if (!complete) return;
    this.stop();
    guarded('timer', () => this.emit(Events.TIMER_COMPLETE));
  }
}

/** Updates the running timers in each frame. It uses the frame ticker only while there are any. */
export class ZXTimerMgr {
  static get Ins(): ZXTimerMgr {
    return singleton(this);
  }

  readonly RuningTimers: ZXTimer[] = [];

  addTimer(timer: ZXTimer | undefined): boolean {
    if (!timer || this.RuningTimers.includes(timer)) return false;
    this.RuningTimers.push(timer);
    if (this.RuningTimers.length === 1) ticker.add(this.update, this);
    return true;
  }

  delTimer(timer: ZXTimer): boolean {
    const at = this.RuningTimers.indexOf(timer);
    if (at < 0) error('delTimer');
    this.RuningTimers.splice(at, 1);
    if (!this.RuningTimers.length) ticker.remove(this.update, this);
    return true;
  }

  private update(timeStamp: number): undefined {
    // If a listener starts a timer, it first runs in the next frame. If it stops one, this one no longer fires.
    for (const timer of [...this.RuningTimers]) if (timer.running) timer.update(timeStamp);
  }
}
