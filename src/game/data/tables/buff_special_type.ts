import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class buff_special_type_item {
  /** 225 transforms the fighter, 228 calls another one. */
  sk_type = 0;
  /** Its damage is shared and counts for the attacker. */
  sk_share = 0;
  /** What it causes belongs to the skill of the same place only. */
  sk_need_equal = 0;
}

/** Buffs that do more than change an attribute, by their type. */
export class buff_special_type extends KeyedTable<buff_special_type_item> {
  declare static readonly Ins: buff_special_type;
  protected override readonly rowCls = buff_special_type_item;

  // These two also take a buff's id: its type × 1000 + its level.

  IsShare(buff: number): boolean {
    return !!this.getItem(typeOf(buff))?.sk_share;
  }

  NeedEqual(buff: number): boolean {
    return !!this.getItem(typeOf(buff))?.sk_need_equal;
  }
}
TBDataMgr.DclIns(buff_special_type, 'buff_special_type');

const typeOf = (buff: number) => (buff >= 100_000_000 ? Math.floor(buff / 1000) : buff);
