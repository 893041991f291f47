import { Component } from '#platform/ui/Component';
import type { NoParts, Parts, Ui } from './parts';
import { StageView } from './StageView';
import { showsSomethingAt } from './showsSomethingAt';

/**
 * A view with its own skin inside the skin of a window.
 *
 * ```ts
 * const parts = { txt_name: Label, btnAdd: Button };
 *
 * export class FriendCard extends ComponentEx<typeof parts> {
 *   override OnCreate(): void { this.tap(this.ui.btnAdd, () => this.OnBtnAdd()); }
 * }
 * registerView('FriendCard', FriendCard, parts, 'friend_cardSkin');
 * ```
 */
export class ComponentEx<P extends Parts = NoParts> extends StageView(Component) {
  get ui(): Ui<P> {
    return this.boundParts() as Ui<P>;
  }

  /** Called when the skin is complete, and after each return to the stage. */
  OnCreate(): void {}

  protected createView(): void {
    this.OnCreate();
  }

  /** Sets up the view even if it is filled before it is put on the stage. */
  protected override onSkinComplete(): void {
    if (this.skin && !this.stage) this.OnCreate();
    super.onSkinComplete();
  }

  /** Touches only count where the view shows something, because it can be larger than its content. */
  override covers(x: number, y: number): boolean {
    return showsSomethingAt(this, x, y);
  }
}
