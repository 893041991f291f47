import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgGuild } from '#game/msg/MsgGuild';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { closeWithGuild } from '../home/guildWindows';
import { hasRight } from '../home/membership';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { JoinRuleForm, joinRuleParts } from './JoinRuleForm';

const NOT_YOURS_TO_SET = 320000397;

const parts = { ...joinRuleParts, btnOK: Button };

/** Sets who may join the guild. */
export class WndGuildRecruitSetUp extends UIBase<typeof parts> {
  static get Ins(): WndGuildRecruitSetUp {
    return singleton(this);
  }

  private readonly form: JoinRuleForm = new JoinRuleForm(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildRecruitSetUp);
  }

  override OnCreateWindow(): void {
    this.form.bind();
    this.tap(this.ui.btnOK, () => this.OnBtnOK());
  }

  override OnInit(): void {
    closeWithGuild(this);
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    this.form.show({ power: guild?.joinNeedPower ?? 0, needsApproval: !!guild?.leaderAllow });
  }

  private OnBtnOK(): void {
    const rule = this.form.read();
    if (!rule) return;
    if (!hasRight('sk_set_allow_power')) {
      errorTip_strGet(NOT_YOURS_TO_SET);
      return;
    }
    MsgGuild.CreateSetAutoAllowPowerReq(rule.power).send();
    MsgGuild.CreateSetLeaderAllowReq(Number(rule.needsApproval)).send();
    this.SimpleClose();
  }
}

registerWindow('WndGuildRecruitSetUp', WndGuildRecruitSetUp, parts, DIALOG);
