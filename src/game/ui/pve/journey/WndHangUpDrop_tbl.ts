import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import type { s_chaptermap_item } from '#game/data/tables/s_chaptermap';
import { s_gift } from '#game/data/tables/s_gift';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { RewardKindTbl, rewardKindParts } from '../parts/RewardKindTbl';

/** One kind of reward in the current chapter. */
export class WndHangUpDrop_tblComp extends RewardKindTbl {}

const parts = { map_name: Label, list: rows(WndHangUpDrop_tblComp) };

/** A later chapter, and its rewards. */
export class WndHangUpDrop_tbl extends BaseItemRenderer<typeof parts, s_chaptermap_item> {
  OnDataChg(): void {
    this.ui.map_name.text = this.data.sk_chapter_name;
    this.ui.list.dataProvider = new ArrayCollection([...s_gift.Ins.Query(this.data.sk_chapter_gift)]);
  }
}

registerView('WndHangUpDrop_tblComp', WndHangUpDrop_tblComp, rewardKindParts, 'HangUpDrop_tblCompSkin');
registerView('WndHangUpDrop_tbl', WndHangUpDrop_tbl, parts, 'HangUpDrop_tblSkin');
