import { EffectRow } from '../bases/EffectRow';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_equip_suit_item extends EffectRow {
  sk_suit_id = 0;
}

/** The bonus for wearing several pieces of a suit. The first row is for two pieces. */
export class s_equip_suit extends BaseDataJsonReader<s_equip_suit_item> {
  declare static readonly Ins: s_equip_suit;
  protected override readonly rowCls = s_equip_suit_item;
  private readonly bySuit = this.list('sk_suit_id');

  QuerySuit(suit: number): s_equip_suit_item[] {
    return this.bySuit.get(suit);
  }
}
TBDataMgr.DclIns(s_equip_suit, 's_equip_suit');
