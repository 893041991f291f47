import { ResetAnimationGroup } from '#core/ui/animations';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';

const parts = { cItem: Component, imgGolden: UIComponent, bT: TweenGroup };

/** One of the three boxes in a golden chest. */
export class GoldenBox extends ComponentEx<typeof parts> {
  private onPicked?: () => void;

  Close(): void {
    this.onPicked = undefined;
    ResetAnimationGroup(this.ui.bT);
    this.ui.imgGolden.visible = this.ui.cItem.visible = false;
  }

  /** `onPicked` is set only for the box that the player has picked. Once open, it gets a golden frame, and `onPicked` is called. */
  Open(content: ItemBase | undefined, onPicked?: () => void): void {
    this.onPicked = onPicked;
    this.ui.cItem.visible = !!content;
    if (content) item.SetBase(this.ui.cItem, content);
    this.AddCtrlLsn(this.ui.bT, this.OnOpened, Events.COMPLETE);
    this.PlayUITween(this.ui.bT, 0);
  }

  private OnOpened(): void {
    this.ui.imgGolden.visible = !!this.onPicked;
    this.onPicked?.();
  }
}

registerView('GoldenBox', GoldenBox, parts, 'Roguelike_Obtain_boxSkin');
