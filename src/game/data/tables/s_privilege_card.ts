/*
 * Links a privilege card to its recharge package by looking up the card's row.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_privilege_card_item {
  /** The recharge package. */
  sk_rmb_lev = 0;
}

/** Privilege cards that players can buy. */
export class s_privilege_card extends BaseDataJsonReader<s_privilege_card_item> {
  declare static readonly Ins: s_privilege_card;
  protected override readonly rowCls = s_privilege_card_item;

  /**
   * A card without a row gives 0, the same as a row whose package is 0.
   */
  QueryRmbLev(card: number): number {
    return this.getItem(card)?.sk_rmb_lev ?? 0;
  }
}
TBDataMgr.DclIns(s_privilege_card, 's_privilege_card');
