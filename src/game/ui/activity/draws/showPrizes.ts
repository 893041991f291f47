import { ItemBase } from '#game/data/ItemBase';
import { getWnd } from '#game/ui/getWnd';
import type { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';

/** Opens the reward window with what a draw has brought. The window changes its entries when it adds up equal ones, so it gets copies. */
export function showPrizes(prizes: readonly Pick<ItemBase, 'itemType' | 'itemNum'>[]): void {
  getWnd<WndFlyGetItem2>('WndFlyGetItem2').AddItem(prizes.map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum)));
}
