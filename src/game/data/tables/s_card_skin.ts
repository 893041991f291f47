import { EffectRow } from '../EffectRow';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

/** Its id is also the skin's item type and the look of who wears it. */
export class s_card_skin_item extends EffectRow {
  declare sk_id: number;
  declare sk_card_type: number;
  declare sk_name: string;
  declare sk_quality: number;
  declare sk_skill: number;
  /** What activates it, and what does so as well. */
  declare sk_active_item_type: number;
  declare sk_active_item_num: number;
  declare sk_active_replace_item_type: number;
  declare sk_active_replace_item_num: number;
}

/** Skins of heroes. */
export class s_card_skin extends KeyedTable<s_card_skin_item> {
  declare static readonly Ins: s_card_skin;
  protected override readonly rowCls = s_card_skin_item;
  private readonly byCard = this.listOf((row) => row.sk_id, 'sk_card_type');

  /** The hero's skins, each once. */
  QueryCard(cardType: number): number[] {
    return [...new Set(this.byCard.get(cardType))];
  }
}
TBDataMgr.DclIns(s_card_skin, 's_card_skin');
