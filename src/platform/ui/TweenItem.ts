import { EventDispatcher } from '../events/EventDispatcher';
import { Events } from '../events/GameEvent';
import { easeOf } from '../tween/Ease';
import { between } from '../tween/Tween';
import { describeProperties, registerComponent } from './properties';
import { ToStep, type TweenStep } from './TweenStep';
import { UIComponent } from './UIComponent';

/** The change of one property during one step. */
interface Stretch {
  readonly start: number;
  readonly step: TweenStep;
  readonly from: unknown;
  readonly to: unknown;
}

/** Properties whose values may still depend on a pending layout. */
const placed = new Set(['x', 'y', 'width', 'height']);

/** The steps for one target in a tween group. Sends `Events.COMPLETE` each time that it has played to its end. */
export class TweenItem extends EventDispatcher {
  target?: object;
  steps: TweenStep[] = [];
  /** Whether the steps repeat without end. */
  loop = false;

  private courses = new Map<string, Stretch[]>();
  private position = 0;
  private told = false;

  get duration(): number {
    return this.steps.reduce((sum, step) => sum + step.duration, 0);
  }

  /** Whether the item has ended or has no target. */
  get isOver(): boolean {
    return !this.subject || this.told;
  }

  /** The target, if it exists. Skins may name one that they don't have. */
  private get subject(): Record<string, unknown> | undefined {
    return typeof this.target === 'object' && this.target !== null ? (this.target as Record<string, unknown>) : undefined;
  }

  /** The group calls this to show the state at this time. It sends no events. */
  seek(moment: number): void {
    const { duration } = this;
    const position = this.loop && moment > duration && duration > 0 ? moment % duration : Math.min(moment, duration);
    // Remembers the target's present state, which a later return to the start restores.
    if (this.position <= 0) this.readCourses();
    const reached = Math.max(this.position, position);
    this.write(position, (stretch) => stretch.start <= reached);
    this.position = position;
    this.told = false;
  }

  /** The group calls this to let this many milliseconds pass. It only writes properties that change in that time. */
  advance(ms: number): void {
    if (this.isOver) return;
    const { duration } = this;
    const loops = this.loop && duration > 0;
    let next = this.position + ms;
    if (loops && next >= duration) {
      this.seek(0);
      next %= duration;
    }
    next = Math.min(next, duration);
    const since = this.position;
    this.write(next, ({ start, step }) => start <= next && (start > since || start + step.duration > since));
    this.position = next;
    if (loops || next < duration) return;
    this.told = true;
    this.emit(Events.COMPLETE);
  }

  private write(position: number, concerned: (stretch: Stretch) => boolean): void {
    const target = this.subject;
    if (!target) return;
    for (const [name, course] of this.courses) if (course.some(concerned)) target[name] = valueAt(course, position);
  }

  private readCourses(): void {
    this.courses = new Map();
    const target = this.subject;
    if (!target) return;
    let start = 0;
    for (const step of this.steps) {
      for (const [name, to] of Object.entries(step.props)) {
        const course = this.courses.get(name) ?? [];
        if (!course.length && step.duration > 0 && placed.has(name) && target instanceof UIComponent) target.validateNow();
        course.push({ start, step, from: course.length ? course[course.length - 1].to : target[name], to });
        this.courses.set(name, course);
      }
      start += step.duration;
    }
  }
}

function valueAt(course: readonly Stretch[], position: number): unknown {
  let now: Stretch | undefined;
  for (const stretch of course) if (stretch.start <= position) now = stretch;
  if (!now) return course[0].from;
  const { start, step, from, to } = now;
  const share = step.duration > 0 ? Math.min(1, (position - start) / step.duration) : 1;
  return between(from, to, share, easeOf(step instanceof ToStep ? step.ease : '')(share)) ?? from;
}

describeProperties(TweenItem, { target: 'any', steps: 'Array', loop: 'boolean' }, 'steps');
registerComponent('TweenItem', TweenItem);
