import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_guild_up } from '#game/data/tables/s_guild_up';
import { MsgGuild } from '#game/msg/MsgGuild';
import { RequestGuard } from '#game/msg/RequestGuard';
import { IsMe } from '#game/ui/common/main/players';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Evt } from '#wire/Evt';
import { closeWithGuild } from '../home/guildWindows';
import { hasRight } from '../home/membership';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { appointments, Merit } from './memberRules';
import { refreshGuild } from './refreshGuild';

const ASSIGNED = 320000391;
const NOTHING_TO_CHANGE = 320000392;
const NOT_ASSIGNED = 20004061;
const ONLY_LEADERS = 320000398;

const parts = { check: each(CheckBox, Merit.power, Merit.points), btnYes: Button };

/** Hands out all limited jobs at once, by battle power or by points. */
export class WndGuildJobQuickSet extends UIBase<typeof parts> {
  static get Ins(): WndGuildJobQuickSet {
    return singleton(this);
  }

  private readonly assigning = new RequestGuard(Evt.guildJobsAnswered);
  private mSetType = Merit.power;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndGuildJobQuickSet);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.check, (merit) => {
      this.mSetType = merit;
      this.OnUpdateUI();
    });
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    closeWithGuild(this);
  }

  override OnUpdateUI(): void {
    selectOnly(this.ui.check, this.mSetType);
  }

  private OnBtnYes(): void {
    const level = s_guild_up.Ins.Query(ZXGuildMgr.Ins.GetMyGuildInfo()?.lev ?? 0);
    if (!level) return;
    if (!hasRight('sk_job_quick_set')) {
      errorTip_strGet(ONLY_LEADERS);
      return;
    }
    const others = ZXGuildMgr.Ins.GetMemberList().filter(({ idMember }) => !IsMe(idMember));
    const batch = appointments(others, level, this.mSetType);
    if (batch.every(({ isHeld }) => isHeld)) this.finish(NOTHING_TO_CHANGE);
    else this.assigning.send(MsgGuild.CreateSetMultJob(batch), (ok) => this.OnAnswer(ok));
  }

  private OnAnswer(ok: boolean): void {
    if (!ok) {
      errorTip_strGet(NOT_ASSIGNED);
      return;
    }
    refreshGuild();
    this.finish(ASSIGNED);
  }

  private finish(text: number): void {
    successTip_strGet(text);
    this.SimpleClose();
  }
}

registerWindow('WndGuildJobQuickSet', WndGuildJobQuickSet, parts, DIALOG);
