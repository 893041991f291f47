import { strGet, strHtmlFormateParse } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_diy_gift_group_item } from '#game/data/tables/s_diy_gift_group';
import { s_item_type } from '#game/data/tables/s_item_type';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Asks, growthVipLevel, isLocked } from './diyChoices';

const FROM_TRIAL_FLOOR = 700000011;
const FROM_GROWTH_VIP = 700000012;
const RAISE_GROWTH_VIP = 700000017;
const NO_PRIVILEGE = -1;

const popup = () => getWnd('WndCustom_GiftChoose');

const offerGrowthVip = () => getWnd('WndTipVipup').OpenFor(strGet(RAISE_GROWTH_VIP), growthVipLevel() + 1, NO_PRIVILEGE, true, true);

const parts = { item: Component, img_sel: UIComponent, g_lock: UIComponent, lock_desc: Label };

/** One choice. A locked one says what it takes. */
export class WndCustom_GiftChoose_tbl extends BaseItemRenderer<typeof parts, s_diy_gift_group_item> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.touchChildren = false;
    this.tap(this, () => this.onTap());
  }

  OnDataChg(): void {
    const { ui, data } = this;
    if (!s_item_type.Ins.Query(data.sk_item_type)) return;
    const locked = isLocked(data);
    item.SetType(ui.item, data.sk_item_type, data.sk_item_num);
    visible(ui.img_sel, !locked && popup().IsSel(data));
    visible(ui.g_lock, locked);
    if (locked)
      ui.lock_desc.textFlow = strHtmlFormateParse(
        data.sk_cond_type === Asks.growthVip ? FROM_GROWTH_VIP : FROM_TRIAL_FLOOR,
        data.sk_cond_val,
      );
  }

  private onTap(): void {
    const { data } = this;
    if (!s_item_type.Ins.Query(data.sk_item_type)) return;
    if (!isLocked(data)) popup().OnSel(data);
    else if (data.sk_cond_type === Asks.growthVip) getWnd('WndTipItemInfo').OpenFor(data.sk_item_type, false, undefined, offerGrowthVip);
  }
}

registerView('WndCustom_GiftChoose_tbl', WndCustom_GiftChoose_tbl, parts, 'DiyGift_tblSkin');
