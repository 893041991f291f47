import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIMgr } from '#core/window/UIMgr';
import type { WndActMain } from '#game/ui/activity/frame/WndActMain';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { LocalAct } from '#wire/LocalAct';
import { E_GOODS_UNLOCK_TYPE as Unlock } from '../goods/E_GOODS_UNLOCK_TYPE';
import { lockOf } from '../goods/goodsLocks';
import type { S_SHOP_ITEM } from '../goods/S_SHOP_ITEM';
import { ShopTill, tellSoldOut } from '../goods/ShopTill';
import type { WndVipPrivilege } from '../growthVip/WndVipPrivilege';
import type { WndTipVipup } from '../vip/WndTipVipup';
import { showVipGift, vipGiftParts } from './vipGifts';
import { BUYS_LEFT } from './vipShopOffers';

const TO_GROWTH_VIP = 22000230;
const TO_MONTH_CARD = 22000231;
const TO_GREAT_MONTH_CARD = 22000232;
const NEEDS_HIGHER_VIP = 410000053;
const LOCKED = 310000047;

const parts = { ...vipGiftParts, title: Label, desc: Label, flag: Image, p: each(Component, 1, 4) };

/** One VIP gift. A locked one leads to whatever opens it. */
export class WndAct_VipGift_tbl extends BaseItemRenderer<typeof parts, S_SHOP_ITEM> {
  OnCreateTbl(): void {
    this.tap(this.ui.btn, () => this.OnBtnBuy());
  }

  OnDataChg(): void {
    const { ui, data: goods } = this;
    showVipGift(ui, ui.p, goods);
    ui.title.text = goods.title;
    ui.desc.text = strFormat(BUYS_LEFT, goods.maxBuyNum - goods.hasBuyNum);
    visible(ui.flag, goods.PriceType1 === Attr.diamonds && goods.PriceNum1 === 1 && goods.hasBuysLeft && !lockOf(goods).bLock);
  }

  private OnBtnBuy(): void {
    const { data: goods } = this;
    if (!goods.canBuy) tellSoldOut();
    else if (lockOf(goods).bLock) leadToUnlock(goods);
    else if (CheckItemNum(goods.PriceType1, goods.PriceNum1, true)) ShopTill.Ins.buy(goods.shopType, goods);
  }
}

function leadToUnlock({ unlockType, u8Unlock: needed }: S_SHOP_ITEM): void {
  if (unlockType === Unlock.GOODS_UNLOCK_TYPE_GROWTH_VIP)
    offerToLeave(TO_GROWTH_VIP, () => getWnd<WndVipPrivilege>('WndVipPrivilege').OpenWindow());
  else if (unlockType === Unlock.GOODS_UNLOCK_TYPE_MONTH_CARD)
    offerToLeave(needed === 1 ? TO_MONTH_CARD : TO_GREAT_MONTH_CARD, () => getWnd<WndActMain>('WndActMain').OpenForAct(LocalAct.monthCard));
  else if (unlockType === Unlock.GOODS_UNLOCK_TYPE_VIP_LEVEL)
    getWnd<WndTipVipup>('WndTipVipup').OpenFor(strFormat(NEEDS_HIGHER_VIP, needed), needed);
  else errorTip_strGet(LOCKED);
}

function offerToLeave(question: number, go: () => void): void {
  const leave = () => {
    go();
    UIMgr.Ins.CloseWindow(WND.WndAct_VipGift);
  };
  askThen(strGet(question), leave);
}

registerView('WndAct_VipGift_tbl', WndAct_VipGift_tbl, parts, 'Activity_VipGift_tblSkin');
