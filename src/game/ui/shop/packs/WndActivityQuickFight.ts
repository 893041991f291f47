import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { sk_relRmb } from '#game/ui/common/money';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { DoAddRmb } from '../pay/DoAddRmb';

const PACKAGE = 65;
const ACTIVE = 320000262;

const parts = { item: each(Component, 0, 3), btnBuy: Button };

/** Sells the privilege card for quick fights. */
export class WndActivityQuickFight extends UIBase<typeof parts> {
  static get Ins(): WndActivityQuickFight {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndActivityQuickFight);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, () => DoAddRmb(PACKAGE));
  }

  override OnInit(): void {
    AttrObser.addEventListener(Attr.quickFightCard2Expiry, this.OnUpdateUI, this);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const sold = s_rmbpackage_lev.Ins.Query(PACKAGE);
    if (!sold) return;
    const isActive = ZXComAttrMgr.Ins.Query(Attr.quickFightCard2Expiry, 0) > TimeSeviceGet.Ins.NowSec;
    // If the gift begins with diamonds, their number is replaced by that of the package.
    const gift = s_gift.Ins.Query(sold.sk_package);
    const diamonds = new ItemBase(Item.diamonds, sold.sk_emoney + sold.sk_extra_emoney);
    showRewards(ui.item, gift[0]?.itemType === Item.diamonds ? gift.with(0, diamonds) : gift);
    ui.btnBuy.enabled = !isActive;
    ui.btnBuy.label = isActive ? strGet(ACTIVE) : sk_relRmb(sold);
  }

  override OnHideWindow(): void {
    AttrObser.removeEventListener(Attr.quickFightCard2Expiry, this.OnUpdateUI, this);
  }
}

registerWindow('WndActivityQuickFight', WndActivityQuickFight, parts, DIALOG);
