import { registerView } from '#core/ui/views';
import { item } from '#game/ui/common/item';
import { WndRecMainTbl } from '#game/ui/hero/recovery/WndRecMainTbl';

/** One of the things that come back for a rune; its amount stands on the icon. */
export class WndRecGet2_tbl extends WndRecMainTbl {
  override OnDataChg(): void {
    item.SetBase(this.ui.item, this.data);
    this.ui.item_num.visible = false;
  }
}

registerView('WndRecGet2_tbl', WndRecGet2_tbl, {}, 'Recovery_Get_tblSkin');
