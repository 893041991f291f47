import type { ItemBase } from '#game/data/ItemBase';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import type { Component } from '#platform/ui/Component';
import type { UIComponent } from '#platform/ui/UIComponent';

const SHINE = 'ui_lingqu';

interface GiftLook {
  readonly shines: boolean;
  /** Whether a tap opens the item's tip. Without a tip, the window can use the tap to claim the gift. */
  readonly hasTip: boolean;
  /** The control that shines, if it is not the slot itself. */
  readonly holder?: UIComponent;
}

/** A gift that is claimed by a tap on its own slot. */
export function showGiftSlot(slot: Component, gift: ItemBase | undefined, { shines, hasTip, holder = slot }: GiftLook): void {
  if (gift && hasTip) item.SetBase(slot, gift);
  else if (gift) item.SetType(slot, gift.itemType, gift.itemNum);
  loopWhile(shines, holder, SHINE);
}
