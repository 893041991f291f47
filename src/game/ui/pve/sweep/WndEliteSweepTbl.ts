import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { ctr } from '#core/ui/controls';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { SortItemBase } from '#game/flag/sort';
import { labelOf } from '#game/ui/common/fill';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { SWEEP_NUMBER, SWEEP_TOTAL } from './sweepRows';

export interface EliteSweepRow {
  /** The rewards, with one entry for each item type. */
  readonly info: readonly ItemBase[];
  readonly isTotal: boolean;
}

const parts = { sweepTimes: Label, Item: each(Component, 1, 8) };

/** The rewards of one sweep on an elite map, or the total. */
export class WndEliteSweepTbl extends BaseItemRenderer<typeof parts, EliteSweepRow> {
  OnDataChg(): void {
    const { info, isTotal } = this.data;
    this.ui.sweepTimes.text = isTotal ? strGet(SWEEP_TOTAL) : strFormat(SWEEP_NUMBER, this.itemIndex + 1);
    const items = info.filter(({ itemType, itemNum }) => itemNum > 0 && s_item_type.Ins.Query(itemType)).sort(SortItemBase);
    for (const [n, slot] of this.ui.Item.entries()) {
      const entry = items[n - 1];
      visible(slot, !!entry);
      if (!entry) continue;
      item.SetType(ctr(slot, 'Item') as Component | undefined, entry.itemType, entry.itemNum);
      item.SetTypeName(labelOf(slot, 'ItemName'), entry.itemType, entry.itemNum);
    }
  }
}

registerView('WndEliteSweepTbl', WndEliteSweepTbl, parts, 'EliteSweep_tblSkin');
