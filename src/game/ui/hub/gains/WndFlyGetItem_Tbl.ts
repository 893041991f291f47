import { ImmUITween2End, ResetAnimationGroup } from '#core/ui/animations';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import type { Reveal } from './reveal';
import { fillReward, rewardParam } from './rewardSlot';

const parts = { item: Component, item_name: Label, ani: TweenGroup };

export interface RewardEntry {
  readonly itemBase: ItemBase;
  /** The item's index in the list. */
  readonly idx: number;
  readonly reveal: Reveal;
}

/** A reward in the popup's list. If it is scrolled into view late, its animation starts at the point that it should have reached by now. */
export class WndFlyGetItem_Tbl extends BaseItemRenderer<typeof parts, RewardEntry> {
  private waiting = 0;

  OnDataChg(): void {
    fillReward(this, rewardParam(this.data.itemBase));
    this.appear();
  }

  private appear(): void {
    const { reveal, idx } = this.data;
    const { ani } = this.ui;
    clearTimeOut(this.waiting);
    if (reveal.isStopped) {
      ImmUITween2End(ani);
      return;
    }
    const since = reveal.sinceStartOf(idx);
    ResetAnimationGroup(ani);
    if (since >= 0) ani.play(since);
    else this.waiting = setTimeOut(() => ani.play(0), this, -since);
  }

  /** Ends the animation at once. Called when the player touches the list. */
  ShowEnd(): void {
    clearTimeOut(this.waiting);
    ImmUITween2End(this.ui.ani);
  }

  protected override removedFromStage(): void {
    clearTimeOut(this.waiting);
    ResetAnimationGroup(this.ui.ani);
    super.removedFromStage();
  }
}
registerView('WndFlyGetItem_Tbl', WndFlyGetItem_Tbl, parts, 'FlyGetItem2_tblSkin');
