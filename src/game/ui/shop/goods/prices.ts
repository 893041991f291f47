/** Shows prices and the costs of refreshes in all shops, and asks the player before a refresh. */

import { strFormat } from '#core/base/strings';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import type { RefreshCost } from '#game/data/constants/shops';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_item_type } from '#game/data/tables/s_item_type';
import { neededText } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { show } from '#game/ui/common/fill';
import { setComponentGray } from '#game/ui/common/main/colours';
import { whenSkinned } from '#game/ui/common/wearSkin';
import type { Button } from '#platform/ui/controls/Button';
import { Item } from '#wire/Item';
import type { S_SHOP_ITEM } from './S_SHOP_ITEM';

const DISCOUNT = 30000175;
const REFRESH_FOR = 320000027;
const REALLY_REFRESH = 20007999;
/** The index in `SHOP_REFRESH_COST` of the price that is asked for. */
const PRICE = 2;

/** Sets the label of a button with the skin "btn_priceSkin". `itemType`: the currency, whose picture is shown; 0 for none. */
export function showPrice(button: Button, label: string | number, itemType = 0): void {
  button.label = String(label);
  if (itemType) button.icon = IconInfoMgr.Ins.QueryItem(itemType);
  whenSkinned(button, () => show(button, 'iconDisplay', !!itemType));
}

/**
 * A discount, for example "20% off", which never promises more than is given. `tenths`: the part of the full price that remains, in tenths;
 * here 8. `percent`: the same part, if the tenths are rounded.
 */
export const discountText = (tenths: number, percent = 10 * tenths): string => strFormat(DISCOUNT, tenths, 100 - Math.ceil(percent));

/** The price on a button, which is grey when the article is sold out. Only for shops in which every article has a limit. */
export function showGoodsPrice(button: Button, goods: S_SHOP_ITEM): void {
  showPrice(button, neededText(goods.PriceNum1), goods.PriceType1);
  setComponentGray(button, !goods.hasBuysLeft);
}

export const refreshCostOf = (shopType: number): RefreshCost | undefined => ZX_GLOBAL.SHOP_REFRESH_COST[shopType]?.[PRICE];

export function showRefreshCost(button: Button, cost: RefreshCost | undefined): void {
  if (cost) showPrice(button, strFormat(REFRESH_FOR, cost.num), cost.item);
}

/** `checkType`: the number under which the player can switch off the question. `more` is added to the question. */
export function confirmRefresh({ item, num }: RefreshCost, checkType: number, onYes: () => void, more = ''): void {
  const question = tmpConfirmInfo.get().SetBtnNum(2);
  question.SetContent(strFormat(REALLY_REFRESH, s_item_type.Ins.QueryName(item), num) + more);
  question
    .SetCheckType(checkType)
    .SetCostWarn(item === Item.diamonds)
    .SetCbFunc(onYes)
    .OpenWnd();
}
