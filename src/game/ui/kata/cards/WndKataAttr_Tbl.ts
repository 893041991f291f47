/*
 * Fills one row with the icon, name and value of an attribute. The data is a pair: the type picks
 * icon and description, and it also goes into the formatting, so the sum isn't shown as a bare
 * number.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const parts = { icon: Image, attr_name: Label, attr_val: Label };

/** One attribute with its sum. */
export class WndKataAttr_Tbl extends BaseItemRenderer<typeof parts, readonly [type: number, value: number]> {
  OnDataChg(): void {
    const { ui } = this;
    const [type, value] = this.data;
    ui.icon.source = s_effect.Ins.QueryIcon(type);
    ui.attr_name.text = s_effect.Ins.QueryDesc(type);
    ui.attr_val.text = GetEffectVal(type, value);
  }
}

registerView('WndKataAttr_Tbl', WndKataAttr_Tbl, parts, 'KataCard_AttrTblSkin');
