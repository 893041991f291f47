import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { item } from '#game/ui/common/item';
import type { Component } from '#platform/ui/Component';
import type { UIComponent } from '#platform/ui/UIComponent';

/** A slot whose item the player chooses, as `t:ChoiceSlot` lays it out. */
export interface ChoiceSlot {
  readonly item?: Component;
  /** The signs "choose" and "change". */
  readonly add?: UIComponent;
  readonly cho?: UIComponent;
}

/** Shows what is chosen. The item has no tip, so that a tap can be used to choose. */
export function showChoice(slot: ChoiceSlot, chosen: ItemBase | undefined, canChange = true): void {
  visible(slot.item, !!chosen);
  visible(slot.add, !chosen);
  visible(slot.cho, !!chosen && canChange);
  if (chosen) item.SetType(slot.item, chosen.itemType, chosen.itemNum);
}

export const descriptionOf = (itemType: number): string => s_item_type.Ins.Query(itemType)?.sk_desc ?? '';
