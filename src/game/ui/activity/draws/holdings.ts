/** What the player holds of the things that draws and their shops take. */
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import type { WndTipItemGetway } from '#game/ui/hub/tips/WndTipItemGetway';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';

export const heldOf = (itemType: number): number => ZXComAttrMgr.Ins.QueryAmount(itemType);

/** Fills a `t:Purse`. */
export function showHeld(icon: Image | undefined, amount: Label | undefined, itemType: number): void {
  if (icon) icon.source = IconInfoMgr.Ins.QueryItem(itemType);
  if (amount) amount.text = String(heldOf(itemType));
}

export const showWaysTo = (itemType: number): void => getWnd<WndTipItemGetway>('WndTipItemGetway').Open(itemType);
