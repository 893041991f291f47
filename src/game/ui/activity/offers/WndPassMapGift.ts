import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { numFixed } from '#game/data/text/numberTexts';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { priceOfPack } from '../frame/page/packs';
import { buyOffer } from './OfferPage';
import { goodsOfOffer, isBoughtOut, Offers, packageOfOffer } from './offerKinds';

const TIME_LEFT = 10000342;
const BOUGHT = 10000343;
const TIMES_THE_DIAMONDS = 440000049;

const parts = { title: Label, item: each(Component, 1, 4), gDesc: UIComponent, desc: Label, leftTime: Label, btnBuy: Button };

/** A pack that has just come on offer. It closes when the pack is bought or its time is over. */
export class WndPassMapGift extends ActPage<typeof parts> {
  static get Ins(): WndPassMapGift {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndPassMapGift,
    countdown: {
      to: (info) => (info && !isBoughtOut(info) ? msUntil(info.endTime) : 0),
      label: 'leftTime',
      form: (left) => strFormat(TIME_LEFT, getTimeLeft2Str(left)),
    },
  };

  /** Does nothing for an offer that the player does not have, or has bought. */
  OpenWindow(actId: number): void {
    const info = ActInfoMgr.Ins.QueryActInfo(actId);
    if (info && !isBoughtOut(info)) this.OpenWnd(actId);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => buyOffer(this.info));
  }

  override OnUpdateUI(): void {
    const { ui, info } = this;
    const packageId = info ? packageOfOffer(info) : 0;
    const sold = s_rmbpackage_lev.Ins.Query(packageId);
    if (!info || !sold) return;
    const goods = goodsOfOffer(info);
    const diamonds = goods.find(({ itemType }) => itemType === Item.diamonds)?.itemNum ?? 0;
    const hasBonus = Offers.surpriseOrder.includes(info.ActID) && sold.sk_emoney > 0;
    ui.title.text = sold.sk_emoney_desc || sold.sk_name;
    showRewards(ui.item, goods);
    visible(ui.gDesc, hasBonus);
    if (hasBonus) {
      ui.desc.text = strFormat(TIMES_THE_DIAMONDS, numFixed(diamonds / sold.sk_emoney, 1));
      // A slot would shorten the amount, which is what this offer is about.
      const amount = [...ui.item][goods.findIndex(({ itemType }) => itemType === Item.diamonds)]?.parts.num;
      if (amount instanceof Label) amount.text = String(diamonds);
    }
    ui.btnBuy.label = isBoughtOut(info) ? strGet(BOUGHT) : priceOfPack(packageId);
  }
}

registerWindow('WndPassMapGift', WndPassMapGift, parts, { need_black: true, ani: true, opensByItself: true });
