import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import type { ItemBase } from '#game/data/ItemBase';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';

export const rewardKindParts = { item: Component };

/** A row with one kind of reward, without its amount. Subclasses only have another skin. */
export abstract class RewardKindTbl extends BaseItemRenderer<typeof rewardKindParts, ItemBase> {
  OnDataChg(): void {
    item.SetParam(this.ui.item, tmpItemParam.get().SetItemType(this.data.itemType));
  }
}
