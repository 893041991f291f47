import type { Button } from '#platform/ui/controls/Button';
import type { UIComponent } from '#platform/ui/UIComponent';

/** The numbers from which the player can choose. */
export interface CountRange {
  /** The default is 1. */
  readonly least?: number;
  /** The default is no limit. A function tells what the player can pay for by now. */
  readonly most?: number | (() => number);
  /** How much one step changes the number. The default is 1. */
  readonly unit?: number;
  /** If set, a step that would end below `least` does nothing. Otherwise it ends at `least`. */
  readonly ignoresUndershoot?: boolean;
}

type StepButtons = readonly [less10: Button | undefined, less: Button, more: Button, more10: Button | undefined];
const STEPS = [-10, -1, 1, 10];

/**
 * A count that four buttons change by one and by ten.
 *
 * ```ts
 * private readonly stepper = new CountStepper(() => this.OnUpdateUI(), (step) => errorTip_strGet(step > 0 ? NO_MORE : NO_LESS));
 * this.stepper.bind(this, [ui.btnDec10, ui.btnDec1, ui.btnAdd1, ui.btnAdd10]); // in OnCreateWindow
 * this.stepper.reset(1, { most: () => amountHeld(type) }); // at each opening
 * ```
 */
export class CountStepper {
  count = 1;
  private range: CountRange = {};

  /** `onStuck` is called for a step that could not change the number. */
  constructor(
    private readonly onChange: () => void,
    private readonly onStuck?: (step: number) => void,
  ) {}

  bind(view: { tap(control: UIComponent | undefined, handler: () => void): void }, buttons: StepButtons): void {
    for (const [i, button] of buttons.entries()) view.tap(button, () => this.step(STEPS[i]));
  }

  reset(count = 1, range: CountRange = {}): void {
    this.count = count;
    this.range = range;
  }

  step(step: number): void {
    const { least = 1, most = Number.POSITIVE_INFINITY, unit = 1, ignoresUndershoot } = this.range;
    const wanted = this.count + step * unit;
    if (wanted < least && ignoresUndershoot) return;
    const next = Math.max(least, Math.min(wanted, typeof most === 'function' ? most() : most));
    if (next === this.count) {
      this.onStuck?.(step);
      return;
    }
    this.count = next;
    this.onChange();
  }
}
