import { EffectRow } from '../bases/EffectRow';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** A hero's skin. `sk_id` is also its item type and the look of a hero who wears it. */
export class s_card_skin_item extends EffectRow {
  sk_id = 0;
  sk_card_type = 0;
  sk_name = '';
  sk_quality = 0;
  sk_skill = 0;
  /** The item that activates the skin, and the one that may replace it. */
  sk_active_item_type = 0;
  sk_active_item_num = 0;
  sk_active_replace_item_type = 0;
  sk_active_replace_item_num = 0;
}

/** Skins of heroes. */
export class s_card_skin extends KeyedTable<s_card_skin_item> {
  declare static readonly Ins: s_card_skin;
  protected override readonly rowCls = s_card_skin_item;
  private readonly byCard = this.distinct((row) => row.sk_id, 'sk_card_type');

  /** The ids of a hero's skins. */
  QueryCard(cardType: number): number[] {
    return this.byCard.get(cardType);
  }
}
TBDataMgr.DclIns(s_card_skin, 's_card_skin');
