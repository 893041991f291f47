import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { ChoiceItemTbl } from '#game/ui/hero/choose/ChoiceItemTbl';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { talentName, talentParam } from '#game/ui/rune/talents/talentViews';

/** A talent in a picker. One that is worn is marked and grey. */
export class WndChoiceTalentTbl extends ChoiceItemTbl<number> {
  protected override draw(idTalent: number): void {
    const { ui } = this;
    const talent = ZxTalentMgr.Ins.GetUTInfo(idTalent);
    visible(ui.g_name, true);
    visible(ui.g_card, !!talent);
    ui.tName.text = talent ? talentName(talent.nType, talent.u8Quality) : '';
    if (!talent) return;
    item.SetParam(ui.cardHead, talentParam(talent));
    visible(ui.img_battle0, !!talent.idOwner);
    MainCommon.setComponentGray(ui.cardHead, !!talent.idOwner);
  }
}

registerView('WndChoiceTalentTbl', WndChoiceTalentTbl, {}, 'ChoiceItem_tblSkin');
