import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_vip_treasure_item {
  sk_lev: number;
  /** The recharge package. */
  sk_goods_type: number;
  sk_package_id: number;
  /** Seconds. */
  sk_valid_time: number;
  sk_desc: string;
  sk_img: string;
}

/** Offers that come with a VIP level, for a while. */
export class s_vip_treasure extends BaseDataJsonReader<s_vip_treasure_item> {
  declare static readonly Ins: s_vip_treasure;
  private readonly byLevel = this.list('sk_lev');

  QueryByLev(vipLevel: number): s_vip_treasure_item[] {
    return this.byLevel.get(vipLevel);
  }
}
TBDataMgr.DclIns(s_vip_treasure, 's_vip_treasure');
