import type { ZXItemInfo } from './ZXItemInfo';

type Items = Map<number, ZXItemInfo>;

/** Everything that the player holds: item type → object id → record. Loops go through the types in ascending order. */
export class Bag extends Map<number, Items> {
  /** The types in ascending order; undefined when one has been added or removed. */
  private order?: readonly number[];

  override set(type: number, items: Items): this {
    this.order = undefined;
    return super.set(type, items);
  }

  override delete(type: number): boolean {
    this.order = undefined;
    return super.delete(type);
  }

  /** Replaces a record with the same id and type. */
  Put(item: ZXItemInfo): void {
    let items = this.get(item.TypeID);
    if (!items) this.set(item.TypeID, (items = new Map()));
    items.set(item.ID, item);
  }

  Remove(id: number, type: number): void {
    this.get(type)?.delete(id);
  }

  /** Without a type it searches all of them. */
  Find(id: number, type = 0): ZXItemInfo | undefined {
    if (type) return this.get(type)?.get(id);
    for (const each of this.types()) {
      const item = this.get(each)?.get(id);
      if (item) return item;
    }
    return undefined;
  }

  OfType(type: number): Iterable<ZXItemInfo> {
    return this.get(type)?.values() ?? [];
  }

  *All(): Iterable<ZXItemInfo> {
    for (const type of this.types()) yield* this.OfType(type);
  }

  private types(): readonly number[] {
    return (this.order ??= [...this.keys()].sort((a, b) => a - b));
  }
}
