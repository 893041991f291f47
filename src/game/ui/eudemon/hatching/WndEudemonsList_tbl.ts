import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_eudemon_skillshow } from '#game/data/tables/s_eudemon_skillshow';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import { ActData_EudemonArena } from '#game/model/ActData_EudemonArena';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { gradePicture, typePicture } from '../store/display';
import type { EudemonInfo } from '../store/EudemonInfo';

const BEST_GRADE = 7;

const parts = {
  imgFrame: Image,
  imgEudemon: Image,
  imgQuaBg: Image,
  imgQua: Image,
  eName: Label,
  imgType: Image,
  imgInt: Image,
  skillNum: Label,
  wake: Image,
  battle: Group,
  eudemonArena: Button,
  flag: Image,
};

/** The card of a eudemon: one of the player's, or a preview of the handbook. */
export class WndEudemonsList_tbl extends BaseItemRenderer<typeof parts, EudemonInfo> {
  override OnCreateTbl(): void {
    this.touchChildren = false;
    this.tap(this, () => getWnd('WndEudemonsList').OpenDetail(this.data));
  }

  OnDataChg(): void {
    const { ui, data: eudemon } = this;
    const { row, idEudemon: id } = eudemon;
    ui.imgEudemon.source = IconInfoMgr.Ins.QueryCardPic(eudemon.nType);
    ui.eName.text = eudemon.GetName();
    if (!row) return;
    ui.imgType.source = typePicture(row.sk_type);
    ui.imgFrame.source = `ywtybg020_${row.sk_quality}_png`;
    ui.imgQuaBg.source = `ywtybg035_1_${eudemon.GetQua()}_png`;
    ui.imgQua.source = `ywtybg035_2_${eudemon.GetQua()}_png`;
    ui.imgInt.source = gradePicture(id ? eudemon.TotalInt : BEST_GRADE);
    ui.skillNum.text = String(id ? eudemon.GetSkillNum() : row.SkillNum + Number(!!s_eudemon_skillshow.Ins.QueryType(row.sk_id)));
    visible(ui.wake, eudemon.IsAwake());
    visible(ui.battle, ZxFormMgr.Ins.CheckEudemonInForm(id));
    visible(ui.flag, !!id && hasDot(id));
    ActData_EudemonArena.SetButton(ui.eudemonArena, id);
  }
}

function hasDot(id: number): boolean {
  const { Ins: flag } = EudemonFlag;
  return flag.GetEudemonFlag(id) || flag.GetAwakeFlag(id) || flag.GetPowerMagFlag(id) || flag.GetHeartFlag(id);
}

registerView('WndEudemonsList_tbl', WndEudemonsList_tbl, parts, 'EudemonsList_tblSkin');
