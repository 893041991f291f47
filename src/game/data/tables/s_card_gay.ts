/*
 * Joins the card types of a bond, gathered from the row's own columns, with the effects that the
 * row inherits from EffectRow.
 */
import { EffectRow } from '../bases/EffectRow';
import type { EffectBase } from '../EffectBase';
import { filledColumns } from '../reader/columns';
import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_card_gay_item extends EffectRow {
  get sk_arrCard(): number[] {
    return filledColumns(this, 'sk_card_type');
  }

  /**
   * Hands on the inherited arrEft under a second name.
   */
  get sk_arrEft(): EffectBase[] {
    return this.arrEft;
  }
}

/** Heroes that strengthen each other. */
export class s_card_gay extends KeyedTable<s_card_gay_item> {
  declare static readonly Ins: s_card_gay;
  protected override readonly rowCls = s_card_gay_item;
}
TBDataMgr.DclIns(s_card_gay, 's_card_gay');
