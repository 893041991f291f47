import { numberedPairs } from './reader/columns';

/** An item and how many of it: one entry of any reward, cost or gift. */
export class ItemBase {
  constructor(
    public itemType: number,
    public itemNum: number,
    /** What can be chosen together; windows also keep a star or an id in it. */
    public groupIndex = 0,
    /** The owned thing that is meant, 0 for none. */
    public ID = 0,
  ) {}
}

/** The items that a row names in numbered pairs of columns. */
export function itemsOf(row: object, type: string, num: string): ItemBase[] {
  return numberedPairs(row, type, num).map(([itemType, itemNum]) => new ItemBase(itemType, itemNum));
}
