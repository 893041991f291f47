import { singleton } from '#core/host/singleton';
import { BaseDataJsonReader } from '../reader/BaseDataJsonReader';
import { TBDataMgr } from '../reader/TBDataMgr';

export class s_en_rmb_item {
  declare sk_rmb: number;
  /** As the player sees it. */
  declare sk_rmb_show: number;
}

/** Prices of recharge packages in other currencies. */
export class s_en_rmb extends BaseDataJsonReader<s_en_rmb_item> {
  static get Ins(): s_en_rmb {
    return singleton(this);
  }
  protected override readonly rowCls = s_en_rmb_item;

  QueryRmbByCurrency(packageId: number, currency: string): number {
    return this.row(packageId, currency)?.sk_rmb ?? 0;
  }

  QueryRmbShowByCurrency(packageId: number, currency: string): number {
    return this.row(packageId, currency)?.sk_rmb_show ?? 0;
  }
}
TBDataMgr.DclIns(s_en_rmb, 's_en_rmb');
