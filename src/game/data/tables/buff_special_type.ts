import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class buff_special_type_item {
  /** 225: the buff transforms the fighter; 228: it calls another one. */
  sk_type = 0;
  /** Whether the buff shares damage among fighters. It counts as the attacker's damage. */
  sk_share = 0;
  /** Whether the buff's results belong only to a skill that gave the buff to the same position. */
  sk_need_equal = 0;
}

/** The `sk_type` of buffs that transform their fighter. */
export const TRANSFORMED = 225;

/** Buffs that do more than change an attribute, by their type. */
export class buff_special_type extends KeyedTable<buff_special_type_item> {
  declare static readonly Ins: buff_special_type;
  protected override readonly rowCls = buff_special_type_item;

  // All of these take a buff's type or its id (type × 1000 + level).

  IsShare(buff: number): boolean {
    return !!this.getItem(typeOf(buff))?.sk_share;
  }

  NeedEqual(buff: number): boolean {
    return !!this.getItem(typeOf(buff))?.sk_need_equal;
  }

  /** Whether the buff gives the fighter another shape, in which he stands without HP. */
  IsTransformation(buff: number): boolean {
    return this.getItem(typeOf(buff))?.sk_type === TRANSFORMED;
  }
}
TBDataMgr.DclIns(buff_special_type, 'buff_special_type');

const typeOf = (buff: number) => (buff >= 100_000_000 ? Math.floor(buff / 1000) : buff);
