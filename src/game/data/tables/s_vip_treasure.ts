import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_vip_treasure_item {
  sk_lev = 0;
  /** The recharge package. */
  sk_goods_type = 0;
  sk_package_id = 0;
  /** How many seconds the offer lasts. */
  sk_valid_time = 0;
  sk_desc = '';
  sk_img = '';
}

/** Offers that a player gets for a while when he reaches a VIP level. */
export class s_vip_treasure extends BaseDataJsonReader<s_vip_treasure_item> {
  declare static readonly Ins: s_vip_treasure;
  protected override readonly rowCls = s_vip_treasure_item;
  private readonly byLevel = this.list('sk_lev');

  QueryByLev(vipLevel: number): s_vip_treasure_item[] {
    return this.byLevel.get(vipLevel);
  }
}
TBDataMgr.DclIns(s_vip_treasure, 's_vip_treasure');
