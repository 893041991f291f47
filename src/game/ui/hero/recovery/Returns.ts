import { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';

/**
 * Adds up what comes back for something that is given away. Its `rows` are for a list of `WndRecMainTbl`.
 *
 * ```ts
 * list.source = new Returns().addPackage(row.sk_recycle_package).add(Attr.gold, 500).rows;
 * ```
 */
export class Returns {
  private readonly entries = new Map<string, ItemBase>();

  /** Things of one type but of another `group` are counted apart: the id of a rune or talent, or the star of a hero. */
  add(itemType: number, amount: number, group = 0): this {
    if (!itemType || !amount) return this;
    const key = `${itemType} ${group}`;
    this.entries.set(key, new ItemBase(itemType, amount + (this.entries.get(key)?.itemNum ?? 0), group));
    return this;
  }

  addPackage(packageId: number): this {
    for (const { itemType, itemNum } of s_gift.Ins.Query(packageId)) this.add(itemType, itemNum);
    return this;
  }

  /** The returned items, in the order in which they were first added. */
  get rowsAsAdded(): ItemBase[] {
    return [...this.entries.values()];
  }

  get rows(): ItemBase[] {
    return [...this.entries.values()].sort((a, b) => a.itemType - b.itemType || a.groupIndex - b.groupIndex);
  }
}
