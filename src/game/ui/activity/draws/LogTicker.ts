import { fillList } from '#core/ui/lists';
import { Tween } from '#platform/tween/Tween';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { LOG_LINE_HEIGHT } from './publicLog';

const REST_MS = 1500;
const STEP_MS = 500;

/** A list of lines that scrolls by itself, a line at a time, and begins anew after the last (`t:LogTicker`). */
export class LogTicker {
  private list?: DataGroup;

  constructor(private readonly restMs = REST_MS) {}

  /** Begins at the top. */
  show(list: DataGroup, lines: readonly unknown[], lineHeight = LOG_LINE_HEIGHT): void {
    this.stop();
    this.list = list;
    fillList(list, lines);
    list.scrollV = 0;
    const step = (mLogTweenIndex: number) =>
      Tween.get(list)
        .wait(this.restMs)
        .to({ scrollV: lineHeight * mLogTweenIndex }, STEP_MS)
        .call(() => step(mLogTweenIndex + 1 < lines.length ? mLogTweenIndex + 1 : 0));
    step(0);
  }

  /** Call when the window hides. */
  stop(): void {
    if (this.list) Tween.removeTweens(this.list);
    this.list = undefined;
  }
}
