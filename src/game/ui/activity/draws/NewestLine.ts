import { fillList } from '#core/ui/lists';
import { Tween } from '#platform/tween/Tween';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { LOG_LINE_HEIGHT } from './publicLog';

const SLIDE_MS = 700;

/** The newest line of a log, in a list that is one line high (`t:NewestLine`). A new line pushes the old one out at the top. */
export class NewestLine {
  private list?: DataGroup;
  private shown: unknown;

  /** Shows a line without any movement. Without a line the list is empty. */
  show(list: DataGroup, line: unknown): void {
    Tween.removeTweens(list);
    this.list = list;
    this.shown = line;
    fillList(list, line ? [line] : []);
    list.scrollV = 0;
  }

  slideIn(list: DataGroup, line: unknown): void {
    const { shown } = this;
    this.show(list, line);
    if (!shown || !line) return;
    fillList(list, [shown, line]);
    Tween.get(list)
      .to({ scrollV: LOG_LINE_HEIGHT }, SLIDE_MS)
      .call(() => this.show(list, line));
  }

  /** Call when the window hides. */
  clear(): void {
    if (this.list) this.show(this.list, undefined);
    this.list = undefined;
  }
}
