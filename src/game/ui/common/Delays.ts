/*
 * Keeps the id of each time-out it starts, also after that has run, until `cancel` empties the
 * list.
 */
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';

/** Time-outs that can be cancelled together. */
export class Delays {
  private ids: number[] = [];

  after(ms: number, run: () => void): void {
    this.ids.push(setTimeOut(run, this, ms));
  }

  cancel(): void {
    for (const id of this.ids.splice(0)) clearTimeOut(id);
  }
}
