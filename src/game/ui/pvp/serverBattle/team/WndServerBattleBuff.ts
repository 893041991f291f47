import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_skill } from '#game/data/tables/s_skill';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { openSkillTip } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { checkBattle } from '../checkBattle';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { OfferedSkillRow } from './OfferedSkillRow';

const TOO_FEW_POINTS = 420000548;
const NO_SKILLS = 420000564;

const parts = {
  gSkill: each(UIComponent, 0, 5),
  skill_img: each(Image, 0, 5),
  skill_name: each(Label, 0, 5),
  gSpecial: each(UIComponent, 0, 2),
  skill_desc: each(Label, 0, 2),
  gChoice: UIComponent,
  list: rows(OfferedSkillRow),
};

const skills = () => ServerBattleMgr.Ins.GetSkillnfo();

/** The skills that the team has collected, and those from which its leader can choose the next one. */
export class WndServerBattleBuff extends UIBase<typeof parts> {
  static get Ins(): WndServerBattleBuff {
    return singleton(this);
  }

  private readonly choosing = new RequestGuard(Evt.serverBattleSkillsChanged);

  Open(): void {
    const { nCollectSkillNum, nRandomSkill } = skills();
    if ([...nCollectSkillNum, ...nRandomSkill].some(Boolean)) UIMgr.Ins.OpenWindow(WND.WndServerBattleBuff);
    else errorTip_strGet(NO_SKILLS);
  }

  OnBtnSelect(idSkill: number): void {
    if (!ServerBattleMgr.Ins.GetSelfInfo().bLeader || !checkBattle()) return;
    const cost = ZX_GLOBAL.SERVER_BATTLE_SKILL_NEED_POINT[skills().nSkillSelected - 1] ?? 0;
    if (cost > skills().nSkillPoint) errorTip_strFormat(TOO_FEW_POINTS, cost);
    else this.choosing.send(MsgCommon.ServerBattleLeaderSelectSkill(idSkill));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.skill_img, (slot) => openSkillTip(skills().nCollectSkillNum[slot]));
  }

  override OnInit(): void {
    this.AddObserver(Evt.serverBattleSkillsChanged, this.OnUpdateUI);
    this.AddObserver(Evt.serverBattleOwnRecordRead, this.PartUI_Choice);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    for (const [slot, group] of ui.gSkill.entries()) {
      const idSkill = skills().nCollectSkillNum[slot] ?? 0;
      const row = s_skill.Ins.Query(idSkill);
      visible(group, !!row);
      ui.skill_img[slot].source = s_skill.Ins.Query(idSkill)?.picture;
      ui.skill_name[slot].text = row?.sk_name ?? '';
    }
    const { extraSkills } = ServerBattleMgr.Ins;
    for (const [n, group] of ui.gSpecial.entries()) {
      const row = s_skill.Ins.Query(extraSkills[n] ?? 0);
      visible(group, !!row);
      ui.skill_desc[n].text = row?.sk_real_desc ?? '';
    }
    this.PartUI_Choice();
  }

  private PartUI_Choice(): void {
    const offered = skills().nRandomSkill.filter(Boolean);
    fillList(this.ui.list, offered);
    visible(this.ui.gChoice, offered.length > 0);
  }
}

registerWindow('WndServerBattleBuff', WndServerBattleBuff, parts, DIALOG);
