/*
 * Draws one row of the list of chances: the prize with its amount, and its probability as a
 * percentage.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { s_lottery_probability_item } from '#game/data/tables/s_lottery_probability';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';

const parts = { item: Component, probability_num: Label };

/** A prize with its chance. */
export class WndTipProbability_tbl extends BaseItemRenderer<typeof parts, s_lottery_probability_item> {
  OnDataChg(): void {
    item.SetType(this.ui.item, this.data.itemType, this.data.itemNum);
    // The table counts in hundredths of a percent: 1250 gives 12.5%, and 5 gives 0.05%.
    this.ui.probability_num.text = `${this.data.probability / 100}%`;
  }
}

registerView('WndTipProbability_tbl', WndTipProbability_tbl, parts, 'Tips_probability_tblSkin');
