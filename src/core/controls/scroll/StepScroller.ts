import { describeProperties, registerComponent } from '#platform/ui/properties';
import { Scroller } from '#platform/ui/scroll/Scroller';
import type { ScrollAxis, TouchScroll } from '#platform/ui/scroll/TouchScroll';
import { StepTouchScroll } from './StepTouchScroll';

const STEP = 10;
const START_LENGTH = 30;
const DURATION = 300;

/** A scroller that stops at multiples of a step, such as the width of a page. */
export class StepScroller extends Scroller {
  private size = STEP;
  private startLength = START_LENGTH;
  private duration = DURATION;

  get step(): number {
    return this.size;
  }
  set step(value: number) {
    this.size = Number(value) || STEP;
  }

  /** How far the finger must drag to reach another step. */
  get scrollStartLength(): number {
    return this.startLength;
  }
  set scrollStartLength(value: number) {
    this.startLength = Number(value) || START_LENGTH;
  }

  /** How many milliseconds the content slides to the step. */
  get scrollDuration(): number {
    return this.duration;
  }
  set scrollDuration(value: number) {
    this.duration = Number(value) || DURATION;
  }

  protected override createTracker(axis: ScrollAxis): TouchScroll {
    return new StepTouchScroll(this, axis);
  }
}

describeProperties(StepScroller, { step: 'number', scrollStartLength: 'number', scrollDuration: 'number' });
registerComponent('StepScroller', StepScroller);
