/*
 * Shows a guild-only window with a ranking on one tab and the rewards for its places on the other.
 * A subclass says which ranking it is and turns the stored data into places, prizes and the
 * player's own line. AskServer requests the guild record and the ranking, and the arrival of a
 * ranking redraws the window through OnUpdateUI. Taps change only mTab or mPos and then run the
 * same redraw, so these two fields hold the whole state of the view.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { s_gift } from '#game/data/tables/s_gift';
import { MoneyFormate } from '#game/data/text/numberTexts';
import { MsgGuild } from '#game/msg/MsgGuild';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { showRewards } from '#game/ui/common/showRewards';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Component } from '#platform/ui/Component';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { GuildJob } from '#wire/GuildJob';
import { type Prize, PrizeTbl } from '../rankings/PrizeTbl';

/**
 * The last place asked for; the request starts at 0.
 */
const LAST_PLACE = 50;
const RANKING_TAB = 1;
const REWARD_TAB = 2;
/** The jobs in the order of the award tables' columns. The last column is for all other members. */
const JOBS: readonly number[] = [GuildJob.leader, GuildJob.deputy, GuildJob.official, GuildJob.elite];

/**
 * Turns a job into its column: the leader gets 0, the elite 3, and a job that is not in the list
 * gets 4, the column for all others.
 */
export const jobTabOf = (job: number): number => (JOBS.includes(job) ? JOBS.indexOf(job) : JOBS.length);

export const askForBossRanking = (topType: number): void => ZXToptenzMgr.Ins.UpdateData(topType, 0, LAST_PLACE);

const rowParts = { pos: Label, sname: Label, num: Label };

/**
 * One line of the ranking, already reduced to what a row draws.
 */
export interface BossPlace {
  readonly pos: number;
  readonly name: string;
  readonly val: number;
}

export class WndAct_HeroTrial_tbl extends BaseItemRenderer<typeof rowParts, BossPlace> {
  OnDataChg(): void {
    SetRankPosFlag(this.ui.pos, this.data.pos);
    this.ui.sname.text = this.data.name;
    this.ui.num.text = MoneyFormate(this.data.val);
  }
}

registerView('WndAct_HeroTrial_tbl', WndAct_HeroTrial_tbl, rowParts, 'Activity_herotrial_tblSkin');

/**
 * btnJob runs to JOBS.length inclusive, which gives five buttons: one for each listed job and one
 * for the other members.
 */
export const bossRankParts = {
  btnType: each(ToggleButton, 1, 2),
  career: Group,
  btnJob: each(ToggleButton, 0, JOBS.length),
  txt: Label,
  b_type: Label,
  nickname: Label,
  /** The ranking and the rewards, each below its headings. */
  g_top: each(Group, 0, 1),
  list: rows(WndAct_HeroTrial_tbl),
  list_reward: rows(PrizeTbl),
  g_my_rank: Group,
  my_pos: Label,
  my_guild_name: Label,
  Num: Label,
  g_my_reward: Group,
  my_pos0: Label,
  my_job: Label,
  item: each(Component, 1, 4),
};

/** What the player's own line says. */
export interface Standing {
  readonly name: string;
  readonly job: string;
  /**
   * An id in the gift table, from which the player's own reward is drawn.
   */
  readonly gift: number;
}

/** A ranking of the year bosses on one tab, and what its places bring on the other. Only members of a guild see it. */
export abstract class BossRankWindow extends UIBase<typeof bossRankParts> {
  /**
   * These strings name the private fields below, so renaming a field means changing its string as
   * well.
   */
  static readonly keptAtRelogin = ['mTab', 'mPos'];

  protected abstract readonly windowId: number;
  protected abstract readonly topType: number;
  /**
   * A subclass whose rewards do not differ by job sets this to false, which hides the job buttons
   * on the reward tab.
   */
  protected readonly hasJobs: boolean = true;
  private mTab = RANKING_TAB;
  /**
   * The chosen job column, from 0 to 4, and not a place in the ranking.
   */
  private mPos = 0;

  protected abstract places(): BossPlace[];
  protected abstract prizes(): Prize[];
  protected abstract standing(place: number, value: number): Standing;
  /** The line above the ranking, and that above the rewards. */
  protected abstract notes(): string[];

  Open(): void {
    UIMgr.Ins.OpenWindow(this.windowId);
  }

  GetTab(): number {
    return this.mTab;
  }

  GetJob(): number {
    return this.mPos;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnJob, (job) => this.OnBtnJob(job));
    this.tap(this.ui.btnType, (tab) => this.OnBtnType(tab));
  }

  override OnInit(): void {
    this.mTab = RANKING_TAB;
    // The rewards start at the column of the player's own job; the buttons can then show the other
    // columns.
    this.mPos = jobTabOf(ZXGuildMgr.Ins.GetMyJob());
    this.AddObserver(Evt.rankingArrived, this.OnUpdateUI);
  }

  override AskServer(): void {
    MsgGuild.CreateMSGGUILD_GUILD_MYINFO_REQ().send();
    // The page below stays open during a fight, so what it has asked for may be from before.
    askForBossRanking(this.topType);
  }

  override OnUpdateUI(): void {
    const { ui, mTab } = this;
    // Checked at each redraw, so a player who has left the guild loses the window at the next
    // update. The return keeps the rest from drawing for a non-member.
    if (!ZXGuildMgr.Ins.GetMyGuildInfo()) {
      this.SimpleClose();
      return;
    }
    selectOnly(ui.btnJob, this.mPos);
    selectOnly(ui.btnType, mTab);
    // Groups count from 0 and tabs from 1, so group 0 goes with the ranking tab and group 1 with
    // the rewards; notes() below is indexed in the same way.
    for (const [n, group] of ui.g_top.entries()) visible(group, n + 1 === mTab);
    visible(ui.career, mTab === REWARD_TAB && this.hasJobs);
    ui.txt.text = this.notes()[mTab - 1];
    // Only the list of the open tab is filled. The reward rows also get mPos, since what they show
    // depends on the job column.
    if (mTab === RANKING_TAB) fillList(ui.list, this.places());
    else fillList(ui.list_reward, this.prizes(), this.mPos);
    this.PartUI_Own();
  }

  private PartUI_Own(): void {
    const { ui, topType } = this;
    const [place, value] = [ZXToptenzMgr.Ins.GetMyPos(topType), ZXToptenzMgr.Ins.GetMyVal(topType)];
    const { name, job, gift } = this.standing(place, value);
    // A value of 0 means there is no result to reward, so the ranking line stays even on the
    // reward tab, with its number hidden.
    const showsReward = this.mTab === REWARD_TAB && value !== 0;
    visible(ui.g_my_rank, !showsReward);
    visible(ui.g_my_reward, showsReward);
    visible(ui.Num, value !== 0);
    // Both lines get the place because either one may be the visible one.
    ui.my_pos.text = ui.my_pos0.text = String(place);
    ui.my_guild_name.text = name;
    ui.my_job.text = job;
    ui.Num.text = MoneyFormate(value);
    showRewards(ui.item, s_gift.Ins.Query(gift));
  }

  private OnBtnJob(job: number): void {
    this.mPos = job;
    this.OnUpdateUI();
  }

  private OnBtnType(tab: number): void {
    this.mTab = tab;
    this.OnUpdateUI();
  }
}
