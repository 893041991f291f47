import { ImmUITween2End, ResetAnimationGroup } from '#core/ui/animations';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { TweenGroup } from '#platform/ui/TweenGroup';

const parts = { item: Component, ani: TweenGroup };

export interface IncomeEntry {
  readonly itemB: ItemBase;
  /** The item's place in the list, from 0. */
  readonly index: number;
  /** Whether it has appeared yet. */
  show: boolean;
}

/** One reward in the list. */
export class WndOfflineIncome_Tbl extends BaseItemRenderer<typeof parts, IncomeEntry> {
  OnDataChg(): void {
    const { itemB, show } = this.data;
    item.SetBase(this.ui.item, itemB);
    if (show) this.ShowEnd();
    else ResetAnimationGroup(this.ui.ani);
  }

  PlayGet(): void {
    ResetAnimationGroup(this.ui.ani);
    this.ui.ani.play(0);
  }

  ShowEnd(): void {
    ImmUITween2End(this.ui.ani);
  }
}
registerView('WndOfflineIncome_Tbl', WndOfflineIncome_Tbl, parts, 'Offline_income_tblSkin');
