import type { Point } from '#core/base/geometry';
import type { ItemBase } from '#game/data/ItemBase';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { FlyOfflineMgr, type OfflinePars } from '../../common/flights/FlyOfflineMgr';

/** The width and height of a cell in the list. */
export const CELL = 108;

/**
 * The icons that fly out of a list whose top left corner is `from`. Some item types fly as several icons. The others fly as one each,
 * and only a limited number of them do.
 */
export function flightsOf(items: readonly ItemBase[], from: Point): OfflinePars[] {
  const totals = new Map<number, number>();
  for (const { itemType, itemNum } of items) totals.set(itemType, (totals.get(itemType) ?? 0) + (itemNum || 1));
  if (!FuncOpen(Func.voyages)) totals.delete(Item.information);
  const { FlY_OFFLINE_MULTIPLY_MAP: many, FLY_OFFLINE_MAX_ITEMTYPE: most, OFFLINE_LIST_ROW_ITEM_NUM: inRow } = ZX_GLOBAL;
  const flights: OfflinePars[] = [];
  let single = 0;
  for (const [n, [itemType, itemNum]] of [...totals].sort(([a], [b]) => a - b).entries()) {
    if (single > most) break;
    const bornX = from.x + ((n % inRow) + 0.5) * CELL + ZX_GLOBAL.FLY_OFFLINE_BORN_X;
    const bornY = from.y + Math.floor(n / inRow) * CELL + ZX_GLOBAL.FLY_OFFLINE_BORN_Y;
    if (!many[itemType]) single++;
    for (let i = 0; i < (many[itemType] ?? 1); i++) flights.push({ itemType, itemNum, bornX, bornY, scaleX: 1, scaleY: 1 });
  }
  return flights;
}

export function flyHome(items: readonly ItemBase[], from: Point): void {
  for (const flight of flightsOf(items, from)) FlyOfflineMgr.Ins.AddItem(flight);
}
