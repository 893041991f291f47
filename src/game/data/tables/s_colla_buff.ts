import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_colla_buff_item {
  /** The effect keys for the fighter itself and for its two bodies. */
  sk_effect = 0;
  sk_effect1 = 0;
  sk_effect2 = 0;
}

/** The effects of buffs on fighters with two bodies. */
export class s_colla_buff extends BaseDataJsonReader<s_colla_buff_item> {
  declare static readonly Ins: s_colla_buff;
  protected override readonly rowCls = s_colla_buff_item;

  /** An effect key for each body. The list is empty if the buff has no row. */
  GetCardCollaBuff(cardType: number, buffType: number): number[] {
    const row = this.row(cardType, buffType);
    return row ? [row.sk_effect1, row.sk_effect2] : [];
  }

  GetCardMainCollaBuff(cardType: number, buffType: number): number {
    return this.row(cardType, buffType)?.sk_effect ?? 0;
  }
}
TBDataMgr.DclIns(s_colla_buff, 's_colla_buff');
