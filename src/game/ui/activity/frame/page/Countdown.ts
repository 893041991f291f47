import { strGet } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import { visible } from '#core/ui/visible';
import type { UIBase } from '#core/window/UIBase';
import type { ActInfo } from '#game/model/ActInfo';
import { msUntil } from '#game/model/packedTimes';
import { tmpTimeParam } from '#game/model/TimeStrParam';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { Events } from '#platform/events/GameEvent';
import { SECOND_MS } from '#platform/time/durations';
import { Label } from '#platform/ui/Label';

const OVER = 30000073;
const ENDS_IN = 310000482;
const CLAIMS_END_IN = 310000483;

/** The ways of writing a time left, in milliseconds. */
const forms = {
  /** "2d03h04m05s" */
  days: (left: number) => getTimeLeft2Str(left, true, true),
  /** Like `days`, without the parts that are 0. */
  brief: (left: number) => tmpTimeParam.get().SetTimeLeft(left).SetShowChinese(true).SetDay(true).Str,
  /** "51h04m05s" */
  hours: (left: number) => getTimeLeft2Str(left, true),
  /** "51:04:05" */
  clock: (left: number) => getTimeLeft2Str(left),
};

export interface CountdownSpec {
  /**
   * `end` and `showEnd` are the activity's `endTime` and `endShowTime`. `endThenShow` counts down to the first and then to the second, and
   * the part `left_desc` says to which. A function returns the milliseconds left, or undefined while they are not known.
   */
  readonly to: 'end' | 'showEnd' | 'endThenShow' | 'midnight' | ((info?: ActInfo) => number | undefined);
  /** By default `days`, or `brief` for `endThenShow`. A function gets the milliseconds left, as long as there are any. */
  readonly form?: keyof typeof forms | ((left: number) => string);
  /** The part that shows it; "left_time" unless given. A skin may lack it. */
  readonly label?: string;
  /** While this holds, the time stands still, and its end does nothing. It is only drawn when the window opens. */
  readonly standsStill?: (info: ActInfo) => boolean;
  /** Runs after each step that knows the time left. */
  readonly onTick?: (left: number) => void;
  /** Runs at each step that finds no time left. */
  readonly onEnd?: () => void;
}

/**
 * Counts down on a label of a window, once a second. An `ActPage` has one by itself; any other window starts and stops its own.
 *
 * ```ts
 * private readonly countdown = new Countdown(this, { to: () => this.endMs - TimeSeviceGet.Ins.now, onEnd: () => this.SimpleClose() });
 * override OnInit(): void { this.countdown.start(); }
 * override OnHideWindow(): void { this.countdown.stop(); }
 * ```
 */
export class Countdown {
  private readonly timer = new ZXTimer(SECOND_MS);
  private readonly step: () => void;
  private isDrawn = false;

  /** `activity` returns the activity whose times `spec.to` names. */
  constructor(window: Pick<UIBase, 'ctr'>, spec: CountdownSpec, activity: () => ActInfo | undefined = () => undefined) {
    this.step = () => {
      const info = activity();
      if (this.isDrawn && info && spec.standsStill?.(info)) return;
      this.isDrawn = !!info;
      showTimeLeft(window, spec, info);
    };
  }

  /** Draws at once. Starting it again does no harm. */
  start(): void {
    this.timer.addEventListener(Events.TIMER, this.tick, this);
    this.timer.start();
    this.tick();
  }

  stop(): void {
    this.timer.removeEventListener(Events.TIMER, this.tick, this);
    this.timer.reset();
    this.isDrawn = false;
  }

  tick(): void {
    this.step();
  }
}

function showTimeLeft(window: Pick<UIBase, 'ctr'>, spec: CountdownSpec, info: ActInfo | undefined): void {
  const { to, form = to === 'endThenShow' ? 'brief' : 'days', label = 'left_time' } = spec;
  const left = timeLeft(to, info);
  if (left === undefined) return;
  const write = (part: string, text: string) => Object.assign(window.ctr(part, Label) ?? {}, { text });
  if (to === 'endThenShow' && info) write('left_desc', strGet(msUntil(info.endTime) > 0 ? ENDS_IN : CLAIMS_END_IN));
  write(label, left > 0 ? (typeof form === 'function' ? form : forms[form])(left) : strGet(OVER));
  const [words, time] = [window.ctr('left_desc', Label), window.ctr(label, Label)];
  // "Ends in" would not fit before "Over". On a page with two times, it may stand before the other one.
  if (time && words?.parent === time.parent) visible(words, left > 0);
  spec.onTick?.(left);
  if (left <= 0) spec.onEnd?.();
}

function timeLeft(to: CountdownSpec['to'], info: ActInfo | undefined): number | undefined {
  if (typeof to === 'function') return to(info);
  if (to === 'midnight') return TimeSeviceGet.Ins.GetCurToNextDayTm();
  if (!info) return undefined;
  const toEnd = msUntil(info.endTime);
  return to === 'end' || (to === 'endThenShow' && toEnd > 0) ? toEnd : msUntil(info.endShowTime);
}
