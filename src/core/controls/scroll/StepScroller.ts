import { describeProperties, registerComponent } from '#platform/ui/properties';
import { Scroller } from '#platform/ui/scroll/Scroller';
import type { ScrollAxis, TouchScroll } from '#platform/ui/scroll/TouchScroll';
import { StepTouchScroll } from './StepTouchScroll';

const STEP = 10;
const START_LENGTH = 30;
const DURATION = 300;

/** A scroller that comes to rest at multiples of a step, say the width of a page. */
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

  /** How far a finger must drag to get to another step. */
  get scrollStartLength(): number {
    return this.startLength;
  }
  set scrollStartLength(value: number) {
    this.startLength = Number(value) || START_LENGTH;
  }

  /** How long the content slides to its step, in milliseconds. */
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
