/** How much the player has of the items that draws and their shops cost. */
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { NumValFormate } from '#game/data/text/numberTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';

/** Fills a `t:Purse`. */
export function showHeld(icon: Image | undefined, amount: Label | undefined, itemType: number): void {
  if (icon) icon.source = IconInfoMgr.Ins.QueryItem(itemType);
  if (amount) amount.text = NumValFormate(amountHeld(itemType));
}
