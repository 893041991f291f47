import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { MsgGuild } from '#game/msg/MsgGuild';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { closeWithGuild } from '../home/guildWindows';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { JoinRuleForm, joinRuleParts } from './JoinRuleForm';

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
    MsgGuild.CreateSetAutoAllowPowerReq(rule.power).send();
    MsgGuild.CreateSetLeaderAllowReq(Number(rule.needsApproval)).send();
    this.SimpleClose();
  }
}

registerWindow('WndGuildRecruitSetUp', WndGuildRecruitSetUp, parts, DIALOG);
