/*
 * Draws one row of the skill list: the row's SkillID leads to the skill's picture, level and name,
 * while the quality frame comes from the row itself.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_eudemon_skillshow_item } from '#game/data/tables/s_eudemon_skillshow';
import { SetSkillTarget, s_skill } from '#game/data/tables/s_skill';
import { openSkillTip } from '#game/ui/common/openTips';
import { Label } from '#platform/ui/Label';
import { EudemonSkill } from '../store/EudemonSkill';

const ACTIVE_MARK = 'ywtybg034_3_png';

const parts = { skill: EudemonSkill, sName: Label };

/** An active skill that eudemons can have. */
export class WndEudemonsSkillPre_tbl extends BaseItemRenderer<typeof parts, s_eudemon_skillshow_item> {
  override OnCreateTbl(): void {
    // The row is read at the tap, not when the handler is made, so the tip fits whatever data the
    // renderer holds by then.
    this.tap(this.ui.skill, () => openSkillTip(this.data.SkillID));
  }

  OnDataChg(): void {
    const { SkillID, sk_quality: quality } = this.data;
    const skill = s_skill.Ins.Query(SkillID);
    const icon = this.ui.skill.ui;
    if (!skill) return;
    SetSkillTarget(icon.skill_target, skill);
    icon.img.source = skill.picture;
    icon.skillLev.text = String(skill.sk_lev);
    icon.skillType.source = ACTIVE_MARK;
    // Quality 4 gives ywwd306_4_png. Quality 0 has no frame picture: the source is left alone and
    // the next line hides the image.
    if (quality) icon.imgQua.source = `ywwd306_${quality}_png`;
    visible(icon.imgQua, quality > 0);
    this.ui.sName.text = skill.sk_name;
  }
}

registerView('WndEudemonsSkillPre_tbl', WndEudemonsSkillPre_tbl, parts, 'EudemonsSkillPreview_tblSkin');
