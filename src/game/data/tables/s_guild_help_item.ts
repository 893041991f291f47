/*
 * Reduces the table to a plain list of item types, since a row holds nothing else that callers
 * need.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_guild_help_item_item {
  sk_item_type = 0;
}

/** The items for which guild members can ask each other. */
export class s_guild_help_item extends BaseDataJsonReader<s_guild_help_item_item> {
  declare static readonly Ins: s_guild_help_item;
  protected override readonly rowCls = s_guild_help_item_item;
  private readonly all = this.listOf((row) => row.sk_item_type);

  /**
   * Gives item types rather than rows, so callers can compare the entries directly with an item's
   * type.
   */
  Query(): number[] {
    return this.all.get();
  }
}
TBDataMgr.DclIns(s_guild_help_item, 's_guild_help_item');
