import { numberedPairs } from './reader/columns';

/** An item type and an amount: one entry of a reward, a cost or a gift. */
export class ItemBase {
  constructor(
    public itemType: number,
    public itemNum: number,
    /** Entries with the same group belong to one choice. Some windows store a star or an id here. */
    public groupIndex = 0,
    /** The id of the player's own item; 0 for none. */
    public ID = 0,
  ) {}
}

/** The items in a row's numbered pairs of columns. */
export function itemsOf(row: object, type: string, num: string): ItemBase[] {
  return numberedPairs(row, type, num).map(([itemType, itemNum]) => new ItemBase(itemType, itemNum));
}
