import { EventDispatcher } from '../events/EventDispatcher';
import { Events } from '../events/GameEvent';
import { easeOf } from '../tween/Ease';
import { between } from '../tween/Tween';
import { describeProperties, registerComponent } from './properties';
import { ToStep, type TweenStep } from './TweenStep';
import { UIComponent } from './UIComponent';

/** The part that one step plays in the course of a property. */
interface Stretch {
  readonly start: number;
  readonly step: TweenStep;
  readonly from: unknown;
  readonly to: unknown;
}

/** Properties that a layout may still have to settle. */
const placed = new Set(['x', 'y', 'width', 'height']);

/** The steps of one target in a tween group. Sends `Events.COMPLETE` whenever it has played to its end. */
export class TweenItem extends EventDispatcher {
  target?: object;
  steps: TweenStep[] = [];
  /** Plays without end. */
  loop = false;

  private courses = new Map<string, Stretch[]>();
  private position = 0;
  private told = false;

  get duration(): number {
    return this.steps.reduce((sum, step) => sum + step.duration, 0);
  }

  /** Whether there is nothing more to come. */
  get isOver(): boolean {
    return !this.subject || this.told;
  }

  /** Skins may name a target that they don't have. */
  private get subject(): Record<string, unknown> | undefined {
    return typeof this.target === 'object' && this.target !== null ? (this.target as Record<string, unknown>) : undefined;
  }

  /** For the group: puts the target into the state of this moment, and tells nobody. */
  seek(moment: number): void {
    const { duration } = this;
    const position = this.loop && moment > duration && duration > 0 ? moment % duration : Math.min(moment, duration);
    // What the target looks like now is what a later return to the start brings back.
    if (this.position <= 0) this.readCourses();
    const reached = Math.max(this.position, position);
    this.write(position, (stretch) => stretch.start <= reached);
    this.position = position;
    this.told = false;
  }

  /** For the group: plays on for so long, and touches only what changes on the way. */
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
