import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { priceOfPack } from '#game/ui/activity/frame/page/packs';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { showRewards } from '#game/ui/common/showRewards';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';
import { vipLevel } from '../vip/vipLadder';
import { type ActPack, itemsOf, purchasesLeft, takePack } from './actPacks';

const PURCHASES_LEFT = 22000300;
const FROM_VIP = 22000227;
const FREE = 10000189;
const NONE_LEFT = 22000228;
const VIP_TOO_LOW = 22000229;

/** Only packs in this range of activities can require a VIP level. */
const DAILY_PACKS = { first: 20001, last: 20099 };

const parts = {
  desc: Label,
  title: Label,
  p: Component,
  others: each(Component, 0, 2, 'p#'),
  btn_do: Button,
  new: UIComponent,
};

/** One gift package. Once it was shown, it is no longer marked as new. */
export class WndRmbGiftPackage_tbl extends BaseItemRenderer<typeof parts, ActPack> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btn_do, () => {
      if (!purchasesLeft(this.data)) errorTip_strGet(NONE_LEFT);
      else if (this.missingVipLevel) errorTip_strGet(VIP_TOO_LOW);
      else takePack(this.data);
    });
  }

  OnDataChg(): void {
    const { ui, data: pack, missingVipLevel } = this;
    const left = purchasesLeft(pack);
    ui.desc.text = pack.info.title;
    ui.title.text = missingVipLevel ? strFormat(FROM_VIP, missingVipLevel) : strFormat(PURCHASES_LEFT, left);
    ui.btn_do.label = priceOfPack(pack.packageId) || strGet(FREE);
    MainCommon.setComponentGray(ui.btn_do, !left || !!missingVipLevel);

    const items = itemsOf(pack);
    const diamonds = items[0]?.itemType === Item.diamonds ? items[0] : undefined;
    visible(ui.p, !!diamonds);
    if (diamonds) item.SetBase(ui.p, diamonds);
    showRewards(ui.others, diamonds ? items.slice(1) : items);

    const page = getWnd('WndRmbGiftPackage');
    const isNew = page.CheckShowNewflag(pack.info.ActID);
    visible(ui.new, isNew);
    if (isNew) page.SetReadNewflag(pack.info.ActID);
  }

  /** The VIP level that the pack requires, if the player has not reached it; otherwise 0. */
  private get missingVipLevel(): number {
    const { ActID, u32Param2: needed } = this.data.info;
    return ActID >= DAILY_PACKS.first && ActID <= DAILY_PACKS.last && vipLevel() < needed ? needed : 0;
  }
}

registerView('WndRmbGiftPackage_tbl', WndRmbGiftPackage_tbl, parts, 'Activity_Weeklypackage_tblSkin');
