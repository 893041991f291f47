import { strHtmlParse } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_skill } from '#game/data/tables/s_skill';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { skillPictures } from './expeditionWindows';

export interface SkillOffer {
  readonly skill: number;
  /** The skill's index among those on offer. */
  readonly index: number;
}

const parts = { buff_icon: Image, camp: Image, buff_name: Label, buff_desc: Label, btnSelect: Button };

/** One of the skills on offer. */
export class WndMSExpeditionBuff_Tbl extends BaseItemRenderer<typeof parts, SkillOffer> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnSelect, () => getWnd('WndMSExpeditionBuff').OnBtnSelect(this.data.index));
  }

  OnDataChg(): void {
    const { ui } = this;
    const skill = s_skill.Ins.QueryItem(this.data.skill);
    const { icon, camp } = skillPictures(this.data.skill);
    ui.buff_icon.source = icon;
    ui.camp.source = camp;
    ui.buff_name.text = skill?.sk_name ?? '';
    ui.buff_desc.textFlow = strHtmlParse(skill?.sk_real_desc ?? '');
  }
}

registerView('WndMSExpeditionBuff_Tbl', WndMSExpeditionBuff_Tbl, parts, 'ms_Expedition_BuffSkinTbl');
