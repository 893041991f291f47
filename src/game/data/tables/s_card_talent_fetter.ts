/*
 * Collects the `sk_fetter` numbers of each hero in an index by `sk_card_type`, which the one query
 * reads.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_card_talent_fetter_item {
  sk_card_type = 0;
  sk_fetter = 0;
}

/** The sets of talents that suit a hero. */
export class s_card_talent_fetter extends BaseDataJsonReader<s_card_talent_fetter_item> {
  declare static readonly Ins: s_card_talent_fetter;
  protected override readonly rowCls = s_card_talent_fetter_item;
  /**
   * Several rows may share a hero; each adds its number to that hero's list.
   */
  private readonly byCard = this.listOf((row) => row.sk_fetter, 'sk_card_type');

  QueryArrMaster(cardType: number): number[] {
    return this.byCard.get(cardType);
  }
}
TBDataMgr.DclIns(s_card_talent_fetter, 's_card_talent_fetter');
