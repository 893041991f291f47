import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_wicked_equip_word_item {
  sk_equip = 0;
  sk_skill_desc = '';
  /** The type, which decides the icon. */
  sk_type = 0;
}

/** The skills that wicked equipment can have, by recipe and by item type. */
export class s_wicked_equip_word extends BaseDataJsonReader<s_wicked_equip_word_item> {
  declare static readonly Ins: s_wicked_equip_word;
  protected override readonly rowCls = s_wicked_equip_word_item;
  private readonly byEquip = this.list('sk_equip');

  Query(id: number): s_wicked_equip_word_item[] {
    return this.byEquip.get(id);
  }
}
TBDataMgr.DclIns(s_wicked_equip_word, 's_wicked_equip_word');
