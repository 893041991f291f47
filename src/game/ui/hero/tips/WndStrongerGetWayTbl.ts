import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const parts = { Icon: Image, Name: Label, Desc: Label, unlock: Label, btnGo: Button };

/** One way to grow stronger, by its function. */
export class WndStrongerGetWayTbl extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnGo, () => ZXGoFuncMgr.Ins.OnGoFunc(this.data, [WND.WndStrongerGetWay], 0));
  }

  OnDataChg(): void {
    const { ui } = this;
    const row = s_getway_detail.Ins.Query(this.data);
    ui.Icon.source = row?.sk_img;
    ui.Name.text = row?.sk_name ?? '';
    ui.Desc.text = row?.sk_desc_rel ?? '';
    ui.unlock.text = row ? ZXGoFuncMgr.Ins.GetOpenInfo(this.data).desc : '';
  }
}

registerView('WndStrongerGetWayTbl', WndStrongerGetWayTbl, parts, 'stronger_getway_tblSkin');
