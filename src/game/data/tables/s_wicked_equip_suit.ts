import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { type KeyMap, keyMap } from '../reader/KeyMap';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_wicked_equip_suit_item {
  sk_id = 0;
  sk_suit_type = 0;
  sk_suit_name = '';
  sk_lev = 0;
  /** How many pieces the bonus needs. */
  sk_num = 0;
  sk_profession = 0;
  sk_attr_type = 0;
  sk_attr_val = 0;
  sk_skill = 0;
}

/** The bonus for wearing several pieces of a suit of wicked equipment. */
export class s_wicked_equip_suit extends BaseDataJsonReader<s_wicked_equip_suit_item> {
  declare static readonly Ins: s_wicked_equip_suit;
  protected override readonly rowCls = s_wicked_equip_suit_item;
  private readonly mName = this.first('sk_suit_type');

  /** The matching rows, by suit. An argument of 0 matches everything. */
  Query(suitType: number, level: number, count: number, profession: number): KeyMap<s_wicked_equip_suit_item[]> {
    const fits = (asked: number, value: number) => !asked || asked === value;
    const suits: KeyMap<s_wicked_equip_suit_item[]> = keyMap();
    for (const row of this.rows())
      if (fits(suitType, row.sk_suit_type) && fits(level, row.sk_lev) && fits(count, row.sk_num) && fits(profession, row.sk_profession))
        (suits[row.sk_suit_type] ??= []).push(row);
    return suits;
  }

  QueryAll(): KeyMap<s_wicked_equip_suit_item> {
    return this.map();
  }

  QueryName(suitType: number): string {
    return this.mName.get(suitType)?.sk_suit_name ?? '';
  }
}
TBDataMgr.DclIns(s_wicked_equip_suit, 's_wicked_equip_suit');
