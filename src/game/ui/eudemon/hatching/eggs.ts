/** What the windows of eggs share. */

import { strFormat } from '#core/base/strings';
import { FuncOpen } from '#game/flag/check';
import { getWnd } from '#game/ui/getWnd';
import { HOUR_S, MINUTE_S } from '#platform/time/durations';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';

/** The four hammers are this item type and the next three. */
export const FIRST_HAMMER = Item.smithsHammer;

const HOURS = 410000508;
const HOURS_AND_MINUTES = 410000509;

export function hatchTimeText(seconds: number): string {
  const [hours, minutes] = [Math.floor(seconds / HOUR_S), Math.floor((seconds % HOUR_S) / MINUTE_S)];
  return minutes ? strFormat(HOURS_AND_MINUTES, hours, minutes) : strFormat(HOURS, hours);
}

export function openEggShop(): void {
  if (FuncOpen(Func.eudemonShop, true)) getWnd('WndShopEudemon').Open();
}
