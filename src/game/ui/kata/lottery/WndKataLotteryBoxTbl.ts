/*
 * Draws one reward of the box with a button to choose it. The row does not store the choice: a tap
 * reports its group index to the box window, which refreshes its rows, and OnDataChg then sets the
 * button.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';

const parts = { item: Component, item_name: Label, btnSel: ToggleButton };

/**
 * Looked up by name at each use. The box window imports this row for its list, so importing it
 * back would make a cycle.
 */
const box = () => getWnd('WndKataLotteryBox');

/** One reward of the box. */
export class WndKataLotteryBoxTbl extends BaseItemRenderer<typeof parts, ItemBase> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnSel, () => box().SetSel(this.data.groupIndex));
  }

  OnDataChg(): void {
    const { ui, data } = this;
    item.SetBase(ui.item, data);
    item.SetBaseName(ui.item_name, data);
    // Overrides the state that the tap itself gave the toggle button, so the button follows the
    // window's choice.
    ui.btnSel.selected = data.groupIndex === box().GetSel();
  }
}

registerView('WndKataLotteryBoxTbl', WndKataLotteryBoxTbl, parts, 'KataCard_LotteryBoxTblSkin');
