import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_kata_card_star_item {
  /** 1: the star costs copies of the same card; 0: any cards of the same quality and star. */
  sk_cost_self = 0;
  sk_cost_num = 0;
}

/** The cost of each star of kata cards, by quality. */
export class s_kata_card_star extends BaseDataJsonReader<s_kata_card_star_item> {
  declare static readonly Ins: s_kata_card_star;
  protected override readonly rowCls = s_kata_card_star_item;

  Query(quality: number, star: number): s_kata_card_star_item | undefined {
    return this.row(quality, star);
  }
}
TBDataMgr.DclIns(s_kata_card_star, 's_kata_card_star');
