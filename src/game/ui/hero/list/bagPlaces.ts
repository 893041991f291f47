/** How many heroes the bag holds, and how the player gets more room. */

import { strFormat, strGet } from '#core/base/strings';
import { askThen } from '#core/window/askThen';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIMgr } from '#core/window/UIMgr';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { GetCurCardMaxNum } from '#game/ui/common/helpers';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';

const NO_MORE_PLACES = 10100114;
const FULL_GO_AND_FUSE = 30000000005;
const BUY_PLACES = 10200033;

export const heroBagPlaces = (): number => Math.min(ZX_GLOBAL.BAG_HERO_MAX_NUM, GetCurCardMaxNum());

/** Offers more places. If all are bought and the bag is full, the player is offered the fusion temple instead. */
export function offerPlaces(): void {
  const { BAG_HERO_MAX_NUM: most, BAG_HERO_ADD_NUM: more } = ZX_GLOBAL;
  const left = most - heroBagPlaces();
  if (left > 0) {
    const price = s_sacrifice_price.Ins.QueryPrice(BuyType.heroPlaces, ZXComAttrMgr.Ins.Query(Attr.heroBagExpansions, 0));
    const content = strFormat(BUY_PLACES, price, Math.min(more, left));
    getWnd('WndKnapsack').Open({ content, costItem: Item.diamonds, costNum: price, sacType: BuyType.heroPlaces });
  } else if (ZxCardMgr.Ins.AllCardNum < most) tmpConfirmInfo.get().SetBtnNum(1).SetContent(strGet(NO_MORE_PLACES)).OpenWnd();
  else offerFusion(() => UIMgr.Ins.CloseWindow(WND.WndHeroList));
}

/** Offers the fusion temple to a player whose bag is full. When he accepts, `leave` closes the caller. */
export function offerFusion(leave: () => void): void {
  askThen(strGet(FULL_GO_AND_FUSE), () => {
    leave();
    getWnd('WndFusionTemple2').OpenWindow();
  });
}
