import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_talent_fetter_attr } from '#game/data/tables/s_talent_fetter_attr';
import { getWnd } from '#game/ui/getWnd';
import { Image } from '#platform/ui/Image';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { WndTalentMasterLevTbl } from './WndTalentMasterLevTbl';

const parts = { tiers: rows(WndTalentMasterLevTbl), img_buttom: Image };

/** All tiers of one quality. The row is as high as its tiers together. */
export class WndTalentMasterQuaTbl extends BaseItemRenderer<typeof parts, number> {
  OnDataChg(): void {
    const { ui, data: quality } = this;
    const fetter = getWnd('WndTalentMaster').TalentMasterId;
    ui.tiers.dataProvider = new ArrayCollection(Object.values(s_talent_fetter_attr.Ins.QueryByQua(fetter, quality) ?? {}));
    ui.img_buttom.visible = quality < Math.max(...s_talent_fetter_attr.Ins.QueryQua(fetter));
  }
}

registerView('WndTalentMasterQuaTbl', WndTalentMasterQuaTbl, parts, 'TalentMaster_tblSkin');
