import { strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_guild_up } from '#game/data/tables/s_guild_up';
import { setComponentGray } from '#game/ui/common/main/colours';
import { postCodedLine } from '#game/ui/social/chat/coded/codedLines';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { closeWithGuild } from '../home/guildWindows';
import { hasRight, memberCount } from '../home/membership';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { WndGuildRecruitSetUp } from '../joining/WndGuildRecruitSetUp';
import { MemberOrder, sortedMembers } from './memberRules';
import { refreshGuild } from './refreshGuild';
import { WndGuildJobQuickSet } from './WndGuildJobQuickSet';
import { WndGuildMember_tbl } from './WndGuildMember_tbl';
import { WndGuildMemberSort } from './WndGuildMemberSort';

const TOP_LEVEL = 10100012;
const REALLY_RECRUIT = 320000378;
const RECRUITED = 320000379;

/** Buttons that need a right. A player without it sees the tip `refusal`. */
const DUTIES = [
  { button: 'btnRecruit', right: 'sk_chat_recruit', refusal: 320000396, run: () => askThen(strGet(REALLY_RECRUIT), recruit) },
  { button: 'btnSetPower', right: 'sk_set_allow_power', refusal: 320000397, run: () => WndGuildRecruitSetUp.Ins.Open() },
  { button: 'btnSetJob', right: 'sk_job_quick_set', refusal: 320000398, run: () => WndGuildJobQuickSet.Ins.Open() },
] as const;

const parts = {
  list: rows(WndGuildMember_tbl),
  guildName: Label,
  guildLev: Label,
  leaderName: Label,
  CurMember: Label,
  build: Label,
  btnMemberSort: Button,
  btnRecruit: Button,
  btnSetPower: Button,
  btnSetJob: Button,
};

/** The members of the guild. */
export class WndGuildMember extends UIBase<typeof parts> {
  static get Ins(): WndGuildMember {
    return singleton(this);
  }

  /** The chosen order stays until the client restarts. */
  static readonly keptAtRelogin = ['mSort'];

  private mSort = MemberOrder.job;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildMember);
  }

  SetMemberSort(order: MemberOrder): void {
    if (order === this.mSort) return;
    this.mSort = order;
    this.OnUpdateUI();
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnMemberSort, () => WndGuildMemberSort.Ins.Open(this.mSort));
    for (const { button, right, refusal, run } of DUTIES)
      this.tap(this.ui[button], () => (hasRight(right) ? run() : errorTip_strGet(refusal)));
  }

  override OnInit(): void {
    closeWithGuild(this, this.OnUpdateUI);
    for (const event of [Evt.guildMembersArrived, Evt.guildJoinListChanged, Evt.guildJoinRefused]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.guildJoinApproved, this.AskServer);
    MoveListFocus(this.ui.list, 0, 0);
  }

  override AskServer(): void {
    refreshGuild();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    if (!guild) return;
    const next = s_guild_up.Ins.Query(guild.lev + 1);
    for (const { button, right } of DUTIES) setComponentGray(ui[button], !hasRight(right));
    ui.CurMember.text = memberCount(guild);
    ui.build.text = next ? `${guild.point}/${next.sk_up_point}` : strGet(TOP_LEVEL);
    ui.guildName.text = guild.guildName;
    ui.leaderName.text = guild.leaderName;
    ui.guildLev.text = String(guild.lev);
    fillList(ui.list, sortedMembers(ZXGuildMgr.Ins.GetMemberList(), this.mSort));
  }
}

function recruit(): void {
  const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
  if (!guild) return;
  const values = [guild.guildName, guild.idGuild, guild.lev, guild.joinNeedPower];
  if (postCodedLine('guildRecruitment', E_CHAT_TYPE.eCT_WORLD, ...values)) successTip_strGet(RECRUITED);
}

registerWindow('WndGuildMember', WndGuildMember, parts);
