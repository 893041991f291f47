import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { MainCommon } from '#game/ui/common/MainCommon';
import { sk_relRmb } from '#game/ui/common/money';
import { showRewards } from '#game/ui/common/showRewards';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { type ActPack, itemsOf, purchasesLeft, takePack } from './actPacks';

const LEFT_TODAY = 10100088;
const FREE = 10000189;
const NONE_LEFT = 22000228;

const parts = { title: Label, desc: Label, p: each(Component, 1, 4), btn_do: Button, flag: UIComponent };

/** One of the daily essence packs. */
export class WndActEssenseDayTbl extends BaseItemRenderer<typeof parts, ActPack> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btn_do, () => (purchasesLeft(this.data) ? takePack(this.data) : errorTip_strGet(NONE_LEFT)));
  }

  OnDataChg(): void {
    const { ui, data: pack } = this;
    const left = purchasesLeft(pack);
    const row = s_rmbpackage_lev.Ins.Query(pack.packageId);
    ui.title.text = pack.info.desc;
    ui.desc.text = strFormat(LEFT_TODAY, left);
    showRewards(ui.p, itemsOf(pack));
    ui.btn_do.label = row?.sk_emoney ? sk_relRmb(row) : strGet(FREE);
    ui.btn_do.enabled = left > 0;
    MainCommon.setComponentGray(ui.btn_do, !left);
    visible(ui.flag, left > 0 && !row?.sk_emoney);
  }
}

registerView('WndActEssenseDayTbl', WndActEssenseDayTbl, parts, 'Money_Daygift_tblSkin');
