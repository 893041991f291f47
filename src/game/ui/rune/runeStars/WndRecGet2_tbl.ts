import { registerView } from '#core/ui/views';
import { item } from '#game/ui/common/item';
import { WndRecMainTbl } from '#game/ui/hero/recovery/WndRecMainTbl';

/** Something that the player gets back for a rune. The amount is shown on the icon. */
export class WndRecGet2_tbl extends WndRecMainTbl {
  override OnDataChg(): void {
    item.SetBase(this.ui.item, this.data);
    this.ui.item_num.visible = false;
  }
}

registerView('WndRecGet2_tbl', WndRecGet2_tbl, {}, 'Recovery_Get_tblSkin');
