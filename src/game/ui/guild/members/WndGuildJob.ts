import { strFormat } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_guild_job } from '#game/data/tables/s_guild_job';
import { s_guild_up } from '#game/data/tables/s_guild_up';
import { MsgGuild } from '#game/msg/MsgGuild';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { GuildJob, LIMITED_JOBS } from '#wire/GuildJob';
import type { GuildMemberInfo } from '../home/guildRecords';
import { closeWithGuild } from '../home/guildWindows';
import { hasRight } from '../home/membership';
import { ZXGuildMgr } from '../home/ZXGuildMgr';

const [PLACES, NOT_YOURS_TO_GIVE, NO_PLACE] = [320000301, 320000282, 320000283];
const JOBS = [GuildJob.deputy, GuildJob.official, GuildJob.elite, GuildJob.member];

const parts = { check: each(CheckBox, 0, 3), job_name: each(Label, 0, 3), job_num: each(Label, 0, 3), btnYes: Button, btnNo: Button };

/** Gives a member another job. */
export class WndGuildJob extends UIBase<typeof parts> {
  static get Ins(): WndGuildJob {
    return singleton(this);
  }

  private readonly appointing = new RequestGuard(Evt.guildJobAnswered);
  private mGMInfo?: GuildMemberInfo;
  /** The index of the chosen job in `JOBS`; -1 for none. */
  private mIndex = -1;
  /** For each limited job, how many members can hold it and how many did when the window opened. */
  private places = new Map<GuildJob, { max: number; cur: number }>();

  Open(member: GuildMemberInfo | undefined): void {
    if (!member) return;
    this.mGMInfo = member;
    this.mIndex = JOBS.indexOf(member.job);
    UIMgr.Ins.OpenWindow(WND.WndGuildJob);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.check, (n) => {
      this.mIndex = n;
      this.OnUpdateUI();
    });
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
    this.tap(this.ui.btnNo, () => this.SimpleClose());
  }

  override OnInit(): void {
    closeWithGuild(this);
    const level = s_guild_up.Ins.Query(ZXGuildMgr.Ins.GetMyGuildInfo()?.lev ?? 0);
    const holders = (job: GuildJob) => ZXGuildMgr.Ins.GetMemberList().filter((member) => member.job === job).length;
    this.places = new Map(LIMITED_JOBS.map(([job, column]) => [job, { max: level?.[column] ?? 0, cur: holders(job) }]));
  }

  override OnUpdateUI(): void {
    for (const [n, job] of JOBS.entries()) {
      const places = this.places.get(job);
      this.ui.job_name[n].text = s_guild_job.Ins.QueryName(job);
      this.ui.job_num[n].text = places ? strFormat(PLACES, places.cur, places.max, Math.max(0, places.max - places.cur)) : '';
    }
    selectOnly(this.ui.check, this.mIndex);
  }

  ReloginClearData(): void {
    this.mGMInfo = undefined;
    this.mIndex = -1;
    this.places.clear();
  }

  private OnBtnYes(): void {
    const member = this.mGMInfo;
    const job = JOBS[this.mIndex];
    const places = this.places.get(job);
    if (!member || this.mIndex < 0 || job === member.job) this.SimpleClose();
    else if (!hasRight('sk_set_job2') || job >= ZXGuildMgr.Ins.GetMyJob()) errorTip_strGet(NOT_YOURS_TO_GIVE);
    else if (places && places.cur >= places.max) errorTip_strFormat(NO_PLACE, s_guild_job.Ins.QueryName(job), places.max);
    else {
      const close = this.thenClose();
      this.appointing.send(MsgGuild.CreateMSGGUILD_SETUSERJOB_REQ(member.idMember, job), (code) => close(!code));
    }
  }
}

registerWindow('WndGuildJob', WndGuildJob, parts, DIALOG);
