import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export interface s_wish_lottery_award_item {
  sk_id: number;
  sk_item_type: number;
  sk_item_num: number;
  sk_group: number;
}

export enum WISH_LOTTERY_GROUP_TYPE {
  normal = 0,
  main = 1,
}

/** The prizes of the wishing draw. */
export class s_wish_lottery_award extends KeyedTable<s_wish_lottery_award_item> {
  declare static readonly Ins: s_wish_lottery_award;

  GetAwardType(prize: s_wish_lottery_award_item): WISH_LOTTERY_GROUP_TYPE {
    return prize.sk_group;
  }
}
TBDataMgr.DclIns(s_wish_lottery_award, 's_wish_lottery_award');
