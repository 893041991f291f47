/*
 * Looks up what a recharge package costs in a currency, by package id first and currency second.
 */
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_en_rmb_item {
  sk_rmb = 0;
  /** The price that the player sees. */
  sk_rmb_show = 0;
}

/** Prices of recharge packages in other currencies. */
export class s_en_rmb extends BaseDataJsonReader<s_en_rmb_item> {
  declare static readonly Ins: s_en_rmb;
  protected override readonly rowCls = s_en_rmb_item;

  QueryRmbByCurrency(packageId: number, currency: string): number {
    // A result of 0 can also mean that the pair has no row, so it alone does not prove a price of
    // zero.
    return this.row(packageId, currency)?.sk_rmb ?? 0;
  }

  QueryRmbShowByCurrency(packageId: number, currency: string): number {
    return this.row(packageId, currency)?.sk_rmb_show ?? 0;
  }
}
TBDataMgr.DclIns(s_en_rmb, 's_en_rmb');
