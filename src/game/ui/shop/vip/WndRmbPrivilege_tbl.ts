import { strFormat, strGet, strHtmlParse } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { priceOfPack } from '#game/ui/activity/frame/page/packs';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { DAY_S } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { openInfoOf, type PrivilegeCard } from './privilegeCards';

const DAYS_LEFT = 21002069;
const SLOTS = 4;

const parts = {
  icon: Image,
  title: Label,
  desc: Label,
  item: each(Component, 0, SLOTS - 1),
  g_lock: UIComponent,
  txt_lock: Label,
  g_open: UIComponent,
  btnBuy: Button,
  img_diamond: UIComponent,
  txt_needs: Label,
  g_owned: UIComponent,
  g_timed: UIComponent,
  txt_days: Label,
  g_forever: UIComponent,
};

/** One privilege card: what it gives, and its price or, if the player owns it, how long it is valid. */
export class WndRmbPrivilege_tbl extends BaseItemRenderer<typeof parts, PrivilegeCard> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnBuy, () => getWnd('WndRmbPrivilege').Buy(this.data));
  }

  OnDataChg(): void {
    const { ui, data: card } = this;
    ui.icon.source = card.icon;
    ui.title.text = card.title;
    ui.desc.textFlow = strHtmlParse(strGet(card.descId));
    item.SetArrItemBase(card.gifts, 'item', SLOTS, this);

    const { bOpen, desc } = openInfoOf(card.actID);
    MainCommon.setComponentGray(this, !bOpen);
    visible(ui.g_open, bOpen);
    visible(ui.g_lock, !bOpen);
    ui.txt_lock.text = desc;

    visible(ui.g_owned, card.isBuy);
    visible(ui.g_timed, !!card.endTime);
    visible(ui.g_forever, !card.endTime);
    ui.txt_days.text = strFormat(DAYS_LEFT, Math.floor((card.endTime - TimeSeviceGet.Ins.NowSec) / DAY_S));

    visible(ui.btnBuy, !card.isBuy && !card.extaDesc);
    visible(ui.txt_needs, !card.isBuy && !!card.extaDesc);
    ui.txt_needs.text = card.extaDesc;
    ui.btnBuy.label = card.sacType ? String(s_sacrifice_price.Ins.QueryPrice(card.sacType, 0)) : priceOfPack(card.rmbPackage);
    visible(ui.img_diamond, ui.btnBuy.visible && !!card.sacType);
  }
}

registerView('WndRmbPrivilege_tbl', WndRmbPrivilege_tbl, parts, 'RmbPrivilege_tblSkin');
