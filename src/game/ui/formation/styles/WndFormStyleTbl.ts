import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { TeamLev } from '#game/flag/check';
import { getWnd } from '#game/ui/getWnd';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const OPENS_AT_LEVEL = 320000005;

const parts = { style_name: Label, img_style: Image, open_lev: Label, g_lock: UIComponent, img_sel: UIComponent, img_using: UIComponent };

const chooser = () => getWnd('WndFormStyle');

/** One style, by its number. */
export class WndFormStyleTbl extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.touchChildren = false;
    this.tap(this, () => this.OnTap());
  }

  OnDataChg(): void {
    const { ui } = this;
    const style = ZX_GLOBAL.GET_FORM_STYLE_DATA(this.data);
    if (!style) return;
    ui.style_name.text = style.name;
    ui.img_style.source = style.img;
    ui.open_lev.text = strFormat(OPENS_AT_LEVEL, style.lev);
    visible(ui.g_lock, !TeamLev(style.lev).bOpen);
    visible(ui.img_sel, chooser().CheckSel(this.data));
    visible(ui.img_using, chooser().GetStyle(this.data));
  }

  private OnTap(): void {
    const style = ZX_GLOBAL.GET_FORM_STYLE_DATA(this.data);
    if (style && TeamLev(style.lev, true).bOpen) chooser().SetSek(this.data);
  }
}

registerView('WndFormStyleTbl', WndFormStyleTbl, parts, 'FormationStyle_tblSkin');
