/** What asks the player, or checks his purse, before something is spent. */

import { strFormat, strGet } from '#core/base/strings';
import { countAsTip, errorTip_strGet } from '#core/base/tips';
import { IsPayClosed } from '#core/host/ZXGameAdp';
import { askThen } from '#core/window/askThen';
import { ConfirmInfo } from '#core/window/ConfirmInfo';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import type { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_team } from '#game/data/tables/s_team';
import { Answers } from '#game/flag/Answers';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { leadTo } from '#game/ui/leadTo';
import type { S_SHOP_ITEM } from '#game/ui/shop/goods/S_SHOP_ITEM';
import { Attr } from '#wire/Attr';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Item } from '#wire/Item';
import { openWaysTo } from '../openTips';

const NOT_ENOUGH_DIAMONDS = 10100002;
const GET_DIAMONDS = 20001001;
const NOT_ENOUGH = 10100038;
const NEED_DIAMONDS = 22000031;
const REALLY_PAY = 22000030;
const WOULD_BE_LOST = 320000018;

/** Activities that double the information gained. If both run, it is doubled twice. */
const DOUBLE_INFORMATION = [2581, 656];

/** Whether the player has this amount. If not, `tip` tells him how to get more. */
export function CheckItemNum(itemType: number, amount: number, tip = false): boolean {
  const enough = amountHeld(itemType) >= amount;
  Answers.note(itemType, amount, enough);
  if (!enough && tip) ItemUnEnoughTips(itemType);
  return enough;
}

/** Whether the player has all these items. With `tip` he is told the first one that he lacks. */
export function CheckItemArr(items: readonly ItemBase[], tip = false): boolean {
  return items.every(({ itemType, itemNum }) => CheckItemNum(itemType, itemNum, tip));
}

/** Shows how to get more of something. */
export function ItemUnEnoughTips(itemType: number): void {
  countAsTip();
  if (itemType === Item.diamonds) {
    if (IsPayClosed()) errorTip_strGet(NOT_ENOUGH_DIAMONDS);
    else askThen(strGet(GET_DIAMONDS), OpenAddRmb);
  } else if (itemType === Item.gold || s_item_type.Ins.Query(itemType)) openWaysTo(itemType);
  else errorTip_strGet(NOT_ENOUGH);
}

export function OpenAddRmb(): void {
  leadTo(() => getWnd('WndAddrmb').OpenAddrmb());
}

export function OpenVipLevWnd(): void {
  getWnd('WndAddrmb').OpenIntro();
}

/** Resolves only if the cost can be paid. If bound diamonds are missing, the player must agree to pay the rest with ordinary ones. */
export function CheckCostBindMoney(cost: number, tip = true): Promise<true> {
  const bound = amountHeld(Item.boundDiamonds);
  return new Promise((goOn) => {
    if (bound >= cost) {
      goOn(true);
      return;
    }
    const onAgreed = () => {
      if (bound + amountHeld(Item.diamonds) >= cost) goOn(true);
      else if (tip) errorTip_strGet(NEED_DIAMONDS);
    };
    const question = new ConfirmInfo().SetContent(strFormat(REALLY_PAY, cost)).SetBtnNum(2);
    question.SetCostWarn(true).SetCheckType(ConfirmKey.payWithDiamonds).SetCbFunc(onAgreed).OpenWnd();
  });
}

/** How much information the player can hold at his level. Without a number there is no limit. */
export const mostInformation = (): number | undefined =>
  s_team.Ins.Query(ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0))?.sk_info_val_max || undefined;

/** Asks the player before he gains more information than he can hold, as the rest would be lost. */
export function CheckInfoMax(gain: number, _flag: boolean, goOn: () => void, owner?: unknown): void {
  const factor = 2 ** DOUBLE_INFORMATION.filter((activity) => ActInfoMgr.Ins.IsOpen(activity)).length;
  const most = mostInformation();
  const now = amountHeld(Item.information);
  const lost = now + gain * factor - (most ?? Number.POSITIVE_INFINITY);
  if (lost > 0)
    tmpConfirmInfo
      .get()
      .SetBtnNum(2)
      .SetContent(strFormat(WOULD_BE_LOST, now, most, lost))
      .SetCbFunc(goOn, owner)
      .OpenWnd();
  else goOn.call(owner);
}

/** Opens the dialog that sells these goods. The shop has already checked that they can be bought. */
export function BuyShopItem(shopType: number, goods: S_SHOP_ITEM): void {
  if (goods.isChooseOne) getWnd('WndOpenBox4in1').OpenForShop(shopType, goods);
  else if (goods.ArrItem.length > 1) getWnd('WndBuyPackage').Open(shopType, goods);
  else getWnd('WndBuyCheck').BuyItem(shopType, goods);
}
