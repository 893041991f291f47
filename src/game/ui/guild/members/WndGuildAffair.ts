import { strGet, strHtmlFormat } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { MsgGuild } from '#game/msg/MsgGuild';
import { RequestGuard } from '#game/msg/RequestGuard';
import { IsMe } from '#game/ui/common/main/players';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { GuildJob } from '#wire/GuildJob';
import type { GuildMemberInfo } from '../home/guildRecords';
import { DONE } from '../home/guildWindows';
import { hasApplicants, hasRight, leaveHours } from '../home/membership';
import { ShowGuildErrCode } from '../home/ShowGuildErrCode';
import { WndGuildMain } from '../home/WndGuildMain';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { WndGuildList } from '../joining/WndGuildList';
import { memberParts, showMember } from './memberLooks';
import { Affair, affairsWith } from './memberRules';
import { refreshGuild } from './refreshGuild';
import { WndGuildJob } from './WndGuildJob';
import { WndGuildMember } from './WndGuildMember';
import { WndGuildMemberRatify } from './WndGuildMemberRatify';

const LABELS: Record<Affair, number> = {
  [Affair.leave]: 320000270,
  [Affair.dismiss]: 320000271,
  [Affair.fire]: 320000272,
  [Affair.makeLeader]: 320000273,
  [Affair.setJob]: 320000274,
};
const REALLY_LEAVE = 320000275;
const OTHERS_REMAIN = 320000276;
const REALLY_DISMISS = 320000277;
const REALLY_FIRE = 320000278;
const REALLY_HAND_OVER = 320000279;
const VIP_TO_LEAD = 20004052;
const JOB_SET = 20004060;
const JOB_NOT_SET = 20004061;
const UNRANKED = 20003106;

const parts = {
  ...memberParts,
  pvpPos: Label,
  btn: each(Button, 0, 2),
  G_joinGuildBtn: Group,
  joinGuildBtn: Button,
  joinGuildBtn_FlagRatify: UIComponent,
};

/** A member's card, with what the player can do about him, or about himself. */
export class WndGuildAffair extends UIBase<typeof parts> {
  static get Ins(): WndGuildAffair {
    return singleton(this);
  }

  private readonly acting = new RequestGuard(Evt.guildRemovalAnswered, Evt.guildDismissalAnswered, Evt.guildJobAnswered);
  private mGMInfo?: GuildMemberInfo;
  private mBtnType: readonly Affair[] = [];

  Open(member: GuildMemberInfo): void {
    this.mGMInfo = member;
    UIMgr.Ins.OpenWindow(WND.WndGuildAffair);
  }

  /** Gives a member another job. `done` is called after success. */
  Appoint(idMember: number, job: GuildJob, done?: () => void): void {
    const close = this.thenClose();
    this.acting.send(MsgGuild.CreateMSGGUILD_SETUSERJOB_REQ(idMember, job), (code) => {
      if (code) {
        ShowGuildErrCode(code, JOB_NOT_SET);
        return;
      }
      refreshGuild();
      successTip_strGet(JOB_SET);
      done?.();
      close();
    });
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btn, (n) => this.mGMInfo && this.OnAffair(this.mBtnType[n], this.mGMInfo));
    this.tap(this.ui.joinGuildBtn, () => {
      this.SimpleClose();
      WndGuildMemberRatify.Ins.Open();
    });
  }

  override OnInit(): void {
    this.AddObserver(Evt.guildMembersArrived, this.OnMembers);
    this.AddObserver(Evt.guildRecordChanged, () => ZXGuildMgr.Ins.GetMyGuildInfo() || this.backToList());
    this.AddObserver(Evt.guildJoinListChanged, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, mGMInfo: member } = this;
    if (!member) {
      this.SimpleClose();
      return;
    }
    showMember(ui, member);
    this.mBtnType = affairsWith(member, ZXGuildMgr.Ins.GetMyJob());
    for (const [n, button] of ui.btn.entries()) {
      visible(button, n < this.mBtnType.length);
      if (button.visible) button.label = strGet(LABELS[this.mBtnType[n]]);
    }
    ui.pvpPos.text = member.pvpPos ? String(member.pvpPos) : strGet(UNRANKED);
    const decides = IsMe(member.idMember) && !!ZXGuildMgr.Ins.GetMyGuildInfo()?.leaderAllow && hasRight('sk_set_leader_allow');
    visible(ui.G_joinGuildBtn, decides);
    visible(ui.joinGuildBtn_FlagRatify, decides && hasApplicants());
  }

  ReloginClearData(): void {
    this.mGMInfo = undefined;
    this.mBtnType = [];
  }

  private OnAffair(affair: Affair, member: GuildMemberInfo): void {
    if (affair === Affair.leave) askThen(strHtmlFormat(REALLY_LEAVE, leaveHours(1)), () => this.remove(member));
    else if (affair === Affair.dismiss) this.OnDismiss();
    else if (affair === Affair.fire) askThen(strHtmlFormat(REALLY_FIRE, member.userName), () => this.remove(member));
    else if (affair === Affair.makeLeader) this.OnMakeLeader(member);
    else WndGuildJob.Ins.Open(member);
  }

  private remove({ idMember }: GuildMemberInfo): void {
    const close = this.thenClose();
    this.acting.send(MsgGuild.CreateMSGGUILD_DELMEMBER_REQ(idMember), (code) => {
      if (code) return;
      WndGuildMain.Ins.CheckRefreshMyGuildInfo();
      successTip_strGet(DONE);
      if (ZXGuildMgr.Ins.GetMyGuildInfo()) close();
      else this.backToList();
    });
  }

  private OnDismiss(): void {
    if ((ZXGuildMgr.Ins.GetMyGuildInfo()?.memberNum ?? 0) > 1) errorTip_strGet(OTHERS_REMAIN);
    else askThen(strHtmlFormat(REALLY_DISMISS, leaveHours(1)), () => this.dismiss());
  }

  private dismiss(): void {
    this.acting.send(MsgGuild.CreateMSGGUILD_DELMYGUILD_REQ(), (code) => {
      if (code) return;
      ZXGuildMgr.Ins.ExitGuild();
      this.backToList();
    });
  }

  private OnMakeLeader({ idMember, userName, vipLev }: GuildMemberInfo): void {
    const needed = s_config.Ins.QueryVal('GUILD_CREATE_CHANGE_VIP_LEV');
    if (vipLev < needed) errorTip_strFormat(VIP_TO_LEAD, needed);
    else askThen(strHtmlFormat(REALLY_HAND_OVER, userName), () => this.Appoint(idMember, GuildJob.leader));
  }

  /** Shows the member's new record. If he has left the guild, the window closes. */
  private OnMembers(): void {
    this.mGMInfo = ZXGuildMgr.Ins.GetMemberList().find(({ idMember }) => idMember === this.mGMInfo?.idMember);
    this.OnUpdateUI();
  }

  private backToList(): void {
    for (const window of [this, WndGuildMember.Ins, WndGuildMain.Ins]) window.SimpleClose();
    WndGuildList.Ins.Open();
  }
}

registerWindow('WndGuildAffair', WndGuildAffair, parts, DIALOG);
