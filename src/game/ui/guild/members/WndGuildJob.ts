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
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { GuildCode } from '#wire/GuildCode';
import { GuildJob, LIMITED_JOBS } from '#wire/GuildJob';
import type { GuildMemberInfo } from '../home/guildRecords';
import { closeWithGuild } from '../home/guildWindows';
import { hasRight } from '../home/membership';
import { ShowGuildErrCode } from '../home/ShowGuildErrCode';
import { ZXGuildMgr } from '../home/ZXGuildMgr';

const PLACES = 320000301;
const NOT_YOURS_TO_GIVE = 320000282;
const NO_PLACE = 320000283;
const JOBS = [GuildJob.deputy, GuildJob.official, GuildJob.elite, GuildJob.member];

const parts = { check: each(CheckBox, 0, 3), job_name: each(Label, 0, 3), job_num: each(Label, 0, 3), btnYes: Button, btnNo: Button };

/** Gives a member another job. */
export class WndGuildJob extends UIBase<typeof parts> {
  static get Ins(): WndGuildJob {
    return singleton(this);
  }

  private idMember = 0;
  /** The index of the chosen job in `JOBS`; -1 for none. */
  private mIndex = -1;

  Open(member: GuildMemberInfo | undefined): void {
    if (!member) return;
    this.idMember = member.idMember;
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
    this.AddObserver(Evt.guildMembersArrived, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    for (const [n, job] of JOBS.entries()) {
      const places = placesOf(job);
      this.ui.job_name[n].text = s_guild_job.Ins.QueryName(job);
      this.ui.job_num[n].text = places ? strFormat(PLACES, places.cur, places.max, Math.max(0, places.max - places.cur)) : '';
    }
    selectOnly(this.ui.check, this.mIndex);
  }

  ReloginClearData(): void {
    this.idMember = 0;
    this.mIndex = -1;
  }

  private OnBtnYes(): void {
    const member = ZXGuildMgr.Ins.GetMemberList().find(({ idMember }) => idMember === this.idMember);
    const job = JOBS[this.mIndex];
    const places = placesOf(job);
    if (!member) ShowGuildErrCode(GuildCode.notMember);
    if (!member || this.mIndex < 0 || job === member.job) this.SimpleClose();
    else if (!hasRight('sk_set_job2') || job >= ZXGuildMgr.Ins.GetMyJob()) errorTip_strGet(NOT_YOURS_TO_GIVE);
    else if (places && places.cur >= places.max) errorTip_strFormat(NO_PLACE, s_guild_job.Ins.QueryName(job), places.max);
    else getWnd('WndGuildAffair').Appoint(member.idMember, job, this.thenClose());
  }
}

/** How many members can have a job, and how many do. Undefined for a job without a limit. */
function placesOf(job: GuildJob): { max: number; cur: number } | undefined {
  const column = LIMITED_JOBS.find(([limited]) => limited === job)?.[1];
  const level = s_guild_up.Ins.Query(ZXGuildMgr.Ins.GetMyGuildInfo()?.lev ?? 0);
  return column && { max: level?.[column] ?? 0, cur: ZXGuildMgr.Ins.GetMemberList().filter((member) => member.job === job).length };
}

registerWindow('WndGuildJob', WndGuildJob, parts, DIALOG);
