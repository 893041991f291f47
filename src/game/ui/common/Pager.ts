import type { Button } from '#platform/ui/controls/Button';
import type { Label } from '#platform/ui/Label';
import { setComponentGray } from './main/colours';

/**
 * Shows a long list a page at a time.
 *
 * ```ts
 * private readonly pager = new Pager<Heart>(25);
 *
 * this.pager.items = hearts;
 * this.rows.source = this.pager.shown;
 * this.pager.draw(ui.btnDec, ui.lbl_page, ui.btnAdd);
 * ```
 */
export class Pager<T> {
  items: readonly T[] = [];
  private wanted = 1;

  constructor(private readonly size: number) {}

  /** An empty list has one page. */
  get count(): number {
    return Math.max(1, Math.ceil(this.items.length / this.size));
  }

  /** Counts from 1. If the list has become shorter, this is its last page. */
  get page(): number {
    return Math.min(this.wanted, this.count);
  }

  get shown(): T[] {
    return this.items.slice((this.page - 1) * this.size, this.page * this.size);
  }

  /** "2/5" */
  get text(): string {
    return `${this.page}/${this.count}`;
  }

  /** Turns this many pages on, or back. Returns false and stays if there is no such page. */
  turn(by: number): boolean {
    const page = this.page + by;
    if (page < 1 || page > this.count) return false;
    this.wanted = page;
    return true;
  }

  /** Empties the list and goes back to the first page. */
  reset(): void {
    this.items = [];
    this.wanted = 1;
  }

  /** Disables and greys the button that leads nowhere. */
  draw(back: Button, label: Label, forward: Button): void {
    label.text = this.text;
    back.enabled = this.page > 1;
    forward.enabled = this.page < this.count;
    for (const button of [back, forward]) setComponentGray(button, !button.enabled);
  }
}
