import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_skill } from '#game/data/tables/s_skill';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ServerBattleMgr } from '../ServerBattleMgr';

const parts = { buff_icon: Image, buff_name: Label, buff_desc: Label, btnSelect: Button };

/** A skill that the leader can choose, by its id. */
export class OfferedSkillRow extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnSelect, () => getWnd('WndServerBattleBuff').OnBtnSelect(this.data));
  }

  OnDataChg(): void {
    const { ui } = this;
    const row = s_skill.Ins.Query(this.data);
    ui.buff_icon.source = s_skill.Ins.Query(this.data)?.picture;
    ui.buff_name.text = row?.sk_name ?? '';
    ui.buff_desc.text = row?.sk_real_desc ?? '';
    visible(ui.btnSelect, ServerBattleMgr.Ins.GetSelfInfo().bLeader);
  }
}

registerView('OfferedSkillRow', OfferedSkillRow, parts, 'ServerBattle_Buff_tblSkin');
