/*
 * Looks up relation rows by type and number of cards. The number can be left out to get the row
 * that needs the most cards, which an index over the same rows supplies for each type.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import type { KeyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

/**
 * Marks a count that was left out, so a caller that passes -1 gets the highest row too.
 */
const HIGHEST = -1;

export class s_kata_card_relation_item {
  sk_relation_type = 0;
  /** How many different cards the relation needs. */
  sk_relation_num = 0;
  sk_relation_icon = '';
  sk_relation_name = '';
  sk_relation_type_name = '';
  sk_desc = '';
}

/** Relations between kata cards, by type and number of cards. */
export class s_kata_card_relation extends BaseDataJsonReader<s_kata_card_relation_item> {
  declare static readonly Ins: s_kata_card_relation;
  protected override readonly rowCls = s_kata_card_relation_item;
  private readonly most = this.highest('sk_relation_num', 'sk_relation_type');

  Query(type: number, count = HIGHEST): s_kata_card_relation_item | undefined {
    // If a type has rows for 2 and 4 cards, a call without a count asks for 4. A count of 0 is
    // looked up as it is.
    return this.row(type, count === HIGHEST ? this.QueryMaxNum(type) : count);
  }

  QueryAll(): KeyMap<KeyMap<s_kata_card_relation_item>> {
    return this.map();
  }

  QueryMaxNum(type: number): number {
    return this.most.get(type);
  }

  QueryIcon(type: number): string {
    // Without a count, this is the icon of the row that needs the most cards.
    return this.Query(type)?.sk_relation_icon ?? '';
  }
}
TBDataMgr.DclIns(s_kata_card_relation, 's_kata_card_relation');
