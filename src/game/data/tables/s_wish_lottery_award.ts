import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_wish_lottery_award_item {
  sk_id = 0;
  sk_item_type = 0;
  sk_item_num = 0;
  sk_group = 0;
}

export enum WISH_LOTTERY_GROUP_TYPE {
  normal = 0,
  main = 1,
}

/** The prizes of the wishing draw. */
export class s_wish_lottery_award extends KeyedTable<s_wish_lottery_award_item> {
  declare static readonly Ins: s_wish_lottery_award;
  protected override readonly rowCls = s_wish_lottery_award_item;

  GetAwardType(prize: s_wish_lottery_award_item): WISH_LOTTERY_GROUP_TYPE {
    return prize.sk_group;
  }
}
TBDataMgr.DclIns(s_wish_lottery_award, 's_wish_lottery_award');
