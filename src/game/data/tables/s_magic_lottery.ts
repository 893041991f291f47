import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_magic_lottery_item {
  sk_id = 0;
  sk_package_id = 0;
  /** How many draws on the same day the wish needs. */
  sk_need_num = 0;
  /** The condition for the wish. 1: a VIP level. */
  sk_unlock_type = 0;
  sk_unlock_val = 0;
}

/** The packages for which the player can wish in the magic draw. */
export class s_magic_lottery extends BaseDataJsonReader<s_magic_lottery_item> {
  declare static readonly Ins: s_magic_lottery;
  protected override readonly rowCls = s_magic_lottery_item;
  private readonly all = this.list();

  Query(id: number): s_magic_lottery_item | undefined {
    return this.getItem(id);
  }

  /** In the order of the table. */
  QueryAll(): s_magic_lottery_item[] {
    return this.all.get();
  }
}
TBDataMgr.DclIns(s_magic_lottery, 's_magic_lottery');
