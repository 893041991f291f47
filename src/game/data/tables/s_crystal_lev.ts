import { type ItemBase, itemsOf } from '../ItemBase';
import { KeyedTable } from '../reader/KeyedTable';
import { type KeyMap, keyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_crystal_lev_item {
  sk_id = 0;
  /** How many heroes the next level needs, and the least star of each. */
  sk_need_num = 0;
  sk_need_star = 0;

  private items?: ItemBase[];

  get Cost(): ItemBase[] {
    return (this.items ??= itemsOf(this, 'sk_item_type', 'sk_item_num'));
  }
}

/** The levels of the crystal, and what the next one needs. */
export class s_crystal_lev extends KeyedTable<s_crystal_lev_item> {
  declare static readonly Ins: s_crystal_lev;
  protected override readonly rowCls = s_crystal_lev_item;

  /** The highest level for each needed star and number of heroes. */
  readonly MaxData: KeyMap<KeyMap<number>> = keyMap();
  private readonly lowestLevel = this.lowest('sk_id');

  protected override onRow({ sk_id, sk_need_star, sk_need_num }: s_crystal_lev_item): void {
    const levels = (this.MaxData[sk_need_star] ??= keyMap());
    levels[sk_need_num] = Math.max(levels[sk_need_num] ?? 0, sk_id);
  }

  get MinLev(): number {
    return this.lowestLevel.get();
  }
}
TBDataMgr.DclIns(s_crystal_lev, 's_crystal_lev');
