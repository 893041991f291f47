import { strGet } from '#core/base/strings';
import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';

const PRICES_FAILED = 440000710;
/** The key of a price is this text plus the package's id. */
const KEY = 'vrosepack';

export interface RuGoodInfo {
  readonly packId: string;
  readonly amount: number;
  readonly currency: string;
}

export interface PriceListAnswer {
  readonly code: unknown;
  readonly data?: readonly { readonly packId?: string; readonly price?: { readonly amount: number; readonly currency: unknown } }[];
}

/** Regional prices of recharge packages. `OnSendGoodsRet` must be called with them. */
export class ZxRussianGoodInfoMgr {
  static get Ins(): ZxRussianGoodInfoMgr {
    return singleton(this);
  }

  private readonly GoodDic = new Map<string, RuGoodInfo>();

  /** Does nothing, because no channel has regional prices yet. */
  ReqRussianGoodsInfo(): void {}

  OnSendGoodsRet(answer?: PriceListAnswer): void {
    if (!answer) return;
    if (!answer.code) {
      this.ReqRussianGoodsInfo();
      log.Print(strGet(PRICES_FAILED));
      return;
    }
    for (const { packId, price } of answer.data ?? [])
      if (packId && price) this.GoodDic.set(packId, { packId, amount: price.amount, currency: String(price.currency) });
  }

  GetGoodInfoBylev(packageId: number): RuGoodInfo | undefined {
    return this.GoodDic.get(KEY + packageId);
  }

  GetCurrencyBylev(packageId: number): string {
    return this.GetGoodInfoBylev(packageId)?.currency ?? '';
  }

  GetAmountBylev(packageId: number): number {
    return this.GetGoodInfoBylev(packageId)?.amount ?? 0;
  }

  ReloginClearData(): void {
    this.GoodDic.clear();
  }
}
