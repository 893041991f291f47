import { strGet } from '#core/base/strings';
import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';

const PRICES_FAILED = 440000710;
/** With a package's id behind it, the key of its price. */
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

/** A regional price list of recharge packages. Whoever has the prices hands them to `OnSendGoodsRet`. */
export class ZxRussianGoodInfoMgr {
  static get Ins(): ZxRussianGoodInfoMgr {
    return singleton(this);
  }

  private readonly GoodDic = new Map<string, RuGoodInfo>();

  /** No channel is asked for its prices yet. */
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
