/*
 * Draws one row in the list of talents for sale, with its price and a check box. The row holds no
 * choice of its own: it asks the window `WndTalentSell` whether its talent is chosen, and hands
 * each change of the box back to that window.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { talentName } from './talentViews';

const parts = { check_sel: CheckBox, item: Component, item_name: Label, price_num: Label, price_icon: Image };

const owner = () => getWnd('WndTalentSell');

/** A talent for sale, with its price. */
export class WndTalentSellTbl extends BaseItemRenderer<typeof parts, UserTalentInfo> {
  override OnCreateTbl(): void {
    // `this.data` is read when the box changes, so a row that has since been given another talent
    // reports the one it shows now.
    this.AddCtrlLsn(this.ui.check_sel, () => owner().SetSel(this.data), Events.CHANGE);
  }

  OnDataChg(): void {
    const { ui } = this;
    const { idTalent, nType, u8Quality, ShowQua } = this.data;
    // A type without a row in `s_item_sell` is shown with the price 0 and without an icon.
    const price = s_item_sell.Ins.Query(nType);
    item.SetType(ui.item, nType);
    MainCommon.SetTextWithQua(ui.item_name, talentName(nType, u8Quality), ShowQua);
    ui.price_num.text = MainCommon.NumValFormate(price?.sk_item_num ?? 0);
    ui.price_icon.source = price && IconInfoMgr.Ins.QueryItem(price.sk_item_type);
    ui.check_sel.selected = owner().CheckSel(idTalent);
  }
}

registerView('WndTalentSellTbl', WndTalentSellTbl, parts, 'TalentSell_tblSkin');
