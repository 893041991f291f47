import { ItemBase } from '#game/data/ItemBase';
import { getWnd } from '#game/ui/getWnd';

/** Opens the reward window with what a draw has brought. The window changes its entries when it adds up equal ones, so it gets copies. */
export function showPrizes(prizes: readonly Pick<ItemBase, 'itemType' | 'itemNum'>[]): void {
  getWnd('WndFlyGetItem2').AddItem(prizes.map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum)));
}
