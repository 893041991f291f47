import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { MsgShop2 } from '#game/msg/MsgShop2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { OnBuyItemRet } from '#wire/MsgShop2';
import type { S_SHOP_ITEM } from './S_SHOP_ITEM';

const SOLD_OUT = 10100062;
const REALLY_BUY = 20008001;

/** Sends the purchases of all shop windows, one at a time. */
export class ShopTill {
  static get Ins(): ShopTill {
    return singleton(this);
  }

  /** This waits for the answer itself, because a refusal raises no event. */
  private readonly buying = new RequestGuard(OnBuyItemRet);

  /** Returns whether the request was sent. */
  buy(shopType: number, { goodsID, SN }: Pick<S_SHOP_ITEM, 'goodsID' | 'SN'>, count = 1, choice = 0): boolean {
    return this.buying.send(MsgShop2.CreateBuyItemReq(shopType, goodsID, count, SN, choice));
  }
}

export const tellSoldOut = (): void => errorTip_strGet(SOLD_OUT);

/** Asks the player whether he really wants to buy an article. */
export function confirmPurchase({ title }: S_SHOP_ITEM, onYes: () => void): void {
  tmpConfirmInfo.get().SetBtnNum(2).SetContent(strFormat(REALLY_BUY, title)).SetCostWarn(true).SetCbFunc(onYes).OpenWnd();
}
