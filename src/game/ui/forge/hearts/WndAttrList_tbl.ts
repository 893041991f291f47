import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { s_god_weapon_heart_attr_item } from '#game/data/tables/s_god_weapon_heart_attr';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { showHeartLine } from './heartViews';

const parts = { attr_icon1: Image, attr_value1: Label, add_value1: Label, value: Label, curbar1: ProgressBar };

/** An attribute of hearts at its best. */
export class WndAttrList_tbl extends BaseItemRenderer<typeof parts, s_god_weapon_heart_attr_item> {
  OnDataChg(): void {
    const { ui, data } = this;
    showHeartLine(
      { picture: ui.attr_icon1, name: ui.attr_value1, value: ui.add_value1, range: ui.value, bar: ui.curbar1 },
      data.sk_type,
      data.sk_max,
    );
  }
}

registerView('WndAttrList_tbl', WndAttrList_tbl, parts, 'Artifact_heart_AttrtblSkin');
