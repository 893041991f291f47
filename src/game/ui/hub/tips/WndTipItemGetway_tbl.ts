/*
 * Draws one function of the game as a way to the item and leads there on a tap. Name, picture and
 * description come from the table row, while ZXGoFuncMgr tells whether the function is open and
 * gives the text about unlocking it. A missing row leaves the texts empty instead of failing.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { isReachable } from './tipActions';

const GO = 21001564;
const LOCKED = 21001565;

const parts = { Name: Label, Icon: Image, Desc: Label, num: Label, unlock: Label, btnGo: Button };

/** A function of the game where the player can get the item. */
export class WndTipItemGetway_tbl extends BaseItemRenderer<typeof parts, { readonly getway: number }> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnGo, () => this.OnBtnGo());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { getway } = this.data;
    const row = s_getway_detail.Ins.Query(getway);
    const { bOpen, desc } = ZXGoFuncMgr.Ins.GetOpenInfo(getway);
    ui.Name.text = row?.sk_name ?? '';
    ui.Icon.source = row?.sk_img;
    ui.Desc.text = row?.sk_desc_rel ?? '';
    ui.num.text = '';
    ui.unlock.text = desc;
    ui.btnGo.label = strGet(bOpen ? GO : LOCKED);
    ui.btnGo.enabled = bOpen;
  }

  private OnBtnGo(): void {
    const { getway } = this.data;
    // Asked again at the tap, since the button's state dates from the last redraw and the
    // function's state may have changed since.
    if (isReachable(getway)) ZXGoFuncMgr.Ins.OnGoFunc(getway);
  }
}
registerView('WndTipItemGetway_tbl', WndTipItemGetway_tbl, parts, 'Tips_item_getway_tblSkin');
