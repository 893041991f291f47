/*
 * Draws one reward in the list of the choice window and reports taps back to it. The row holds no
 * choice itself: it compares its index with the window's `mSelectIndex` on each redraw, so a tap
 * shows once `select` has redrawn the list.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { isNeedless } from '#game/ui/shop/goods/needless';
import { Component } from '#platform/ui/Component';
import { UIComponent } from '#platform/ui/UIComponent';

export interface Choice {
  readonly itemBase: ItemBase;
  readonly index: number;
}

/**
 * List indices start at 0, so this matches no row.
 */
export const NO_CHOICE = -1;

const parts = { item: Component, gSel: UIComponent, hasGet: UIComponent };

/**
 * Looked up by name on each use: the window's file imports this one, and importing it back would
 * make a cycle.
 */
const popup = () => getWnd('WndBackGift_UpDown');

/** One of the rewards to choose from. The mark of the chosen one lies over it, and a tap on that takes the choice back. */
export class ChoiceTbl extends BaseItemRenderer<typeof parts, Choice> {
  override OnCreateTbl(): void {
    this.tap(this.ui.item, () => popup().select(this.data.index));
    this.tap(this.ui.gSel, () => popup().select(NO_CHOICE));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { itemBase, index } = this.data;
    item.SetType(ui.item, itemBase.itemType, itemBase.itemNum);
    visible(ui.gSel, index === popup().mSelectIndex);
    visible(ui.hasGet, isNeedless(itemBase.itemType));
  }
}

registerView('WndBackGift_UpDown.ChoiceTbl', ChoiceTbl, parts, 'backgift_updown_tbl');
