import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_magic_lottery_item } from '#game/data/tables/s_magic_lottery';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { isWishLocked } from './magicWish';

const FROM_VIP = 440000564;

const parts = { item: Component, item_name: Label, g_unlock: Group, unlock_desc: Label, img_checked: UIComponent, btn_select: Button };

const wishWindow = () => getWnd('WndActMagicCallSelect');

/** A prize that the player can wish for. */
export class WndLimitActLotterySelectTbl extends BaseItemRenderer<typeof parts, s_magic_lottery_item> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btn_select, () => wishWindow().OnBtnSelect(this.data.sk_id));
  }

  OnDataChg(): void {
    const { ui, data: wish } = this;
    const isLocked = isWishLocked(wish, amountHeld(Attr.vipLevel));
    const isChosen = wish.sk_id === wishWindow().wishId;
    const prize = s_gift.Ins.QueryFirstItem(wish.sk_package_id);
    visible(ui.g_unlock, isLocked);
    ui.unlock_desc.text = strFormat(FROM_VIP, wish.sk_unlock_val);
    visible(ui.img_checked, isChosen);
    visible(ui.btn_select, !isChosen && !isLocked);
    if (!prize) return;
    item.SetBase(ui.item, prize);
    ui.item_name.text = item.GetName(prize.itemType);
  }
}

registerView('WndLimitActLotterySelectTbl', WndLimitActLotterySelectTbl, parts, 'Activity_MagicLottery_hopetblSkin');
