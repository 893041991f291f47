/*
 * Draws a dialog with three tabs: one lists the guilds of the boss ranking, the other two share a
 * single list of reward bands, filled by guild job or with auction lots. Open stores the tab and
 * the job before the window is opened, and OnUpdateUI redraws the whole window from these fields.
 * A switch of tab goes back to the player's own job, redraws with the data at hand and then asks
 * for the ranking again. The player's place, myPlace, decides both the own ranking line and the
 * own reward.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_guild_boss_gift, type s_guild_boss_gift_item } from '#game/data/tables/s_guild_boss_gift';
import { auctionLotsOf } from '#game/ui/pvp/rankings/placeRewards';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { GuildJob } from '#wire/GuildJob';
import { Ranking } from '#wire/Ranking';
import { goodsOf } from './GoodsTbl';
import { JobRewardsWindow, ownRewardParts } from './JobRewardsWindow';
import { PlaceGoodsTbl } from './PlaceGoodsTbl';
import { showBossRank, WndGuildBossRankTbl } from './WndGuildBossRankTbl';
import { ZXNewGuildBossMgr } from './ZXNewGuildBossMgr';

const PAID_BY_JOB = 10000376;
const PUT_UP_FOR_AUCTION = 10000377;

/**
 * The values are the indices of btnType, so the order must follow the buttons: a tap on btnType 2
 * arrives as auction.
 */
enum Tab {
  ranking,
  byJob,
  auction,
}

const parts = {
  ...ownRewardParts,
  btnType: each(ToggleButton, 0, 2),
  g_btntype0: Group,
  btnJob: each(ToggleButton, 0, 4),
  g_job_tab: Group,
  g_top0: Group,
  g_top1: Group,
  list: rows(WndGuildBossRankTbl),
  rewards: rows(PlaceGoodsTbl),
  g_my_rank: Component,
  tips0: Label,
};

/** The guilds by their damage to the bosses, and what the places bring to members and to the auction. */
export class WndGuildBossRank extends JobRewardsWindow<typeof parts> {
  static get Ins(): WndGuildBossRank {
    return singleton(this);
  }

  /**
   * In the order of btnJob, because OnUpdateUI turns the job into a button index with indexOf:
   * official gives 2. A job missing here would give -1.
   */
  protected readonly jobs = [GuildJob.leader, GuildJob.deputy, GuildJob.official, GuildJob.elite, GuildJob.member];
  protected readonly topType = Ranking.guildBoss;
  private tab = Tab.ranking;
  private mShowRank = true;

  Open(tab = 0, showRank = true): void {
    this.tab = tab;
    this.job = this.MyGuildJob;
    this.mShowRank = showRank;
    UIMgr.Ins.OpenWindow(WND.WndGuildBossRank);
  }

  QueryToptenz(): void {
    this.OnQueryToptenz();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnType, (tab) => this.OnBtnType(tab));
    this.tap(this.ui.btnJob, (tab) => this.OnBtnJob(tab));
  }

  override OnUpdateUI(): void {
    const { ui, tab } = this;
    visible(ui.g_btntype0, this.mShowRank);
    selectOnly(ui.btnType, tab);
    selectOnly(ui.btnJob, this.jobs.indexOf(this.job));
    visible(ui.g_top0, tab === Tab.ranking);
    visible(ui.g_top1, tab !== Tab.ranking);
    visible(ui.g_job_tab, tab === Tab.byJob);
    if (tab === Tab.ranking) this.PartUI_Ranking();
    else this.PartUI_Rewards();
  }

  private PartUI_Ranking(): void {
    const { ui } = this;
    // Stays empty while the guild has no place that the ranking knows; my_empty0 is then shown
    // instead of the line.
    const own = ZXToptenzMgr.Ins.GetGuildInfoByPos(this.topType, this.myPlace);
    fillList(ui.list, ZXToptenzMgr.Ins.guildsOf(this.topType), this.topType);
    visible(ui.g_my_rank, !!own);
    visible(ui.my_empty0, !own);
    if (own) showBossRank(ui.g_my_rank, own);
  }

  private PartUI_Rewards(): void {
    const isByJob = this.tab === Tab.byJob;
    const bands = s_guild_boss_gift.Ins.QueryByLev(ZXNewGuildBossMgr.Ins.GetCurBossLev());
    // Auction lots are the same for all jobs, so the job argument counts only on the byJob tab.
    const goods = (band: s_guild_boss_gift_item, job: number) =>
      isByJob ? goodsOf(band.GetGiftByJob(job)) : auctionLotsOf(band.sk_auction_gift);
    const own = s_guild_boss_gift.Ins.QueryByPos(bands, this.myPlace);
    fillList(
      this.ui.rewards,
      bands.map((places) => ({ places, goods: goods(places, this.job) })),
      `${this.tab} ${this.job}`,
    );
    // Uses the player's own job, not the one selected: the job buttons change the list above, but
    // not what the player himself gets.
    this.showOwnReward(this.ui, own ? goods(own, this.MyGuildJob) : [], isByJob);
    this.ui.tips0.text = strGet(isByJob ? PAID_BY_JOB : PUT_UP_FOR_AUCTION);
  }

  private OnBtnType(tab: Tab): void {
    // Compared before this.tab is overwritten. A tap on the open tab keeps the selected job and
    // asks for nothing, but still redraws, so selectOnly sets the toggle buttons again.
    const isOther = tab !== this.tab;
    this.tab = tab;
    if (isOther) this.job = this.MyGuildJob;
    this.OnUpdateUI();
    if (isOther) this.OnQueryToptenz();
  }
}

registerWindow('WndGuildBossRank', WndGuildBossRank, parts, DIALOG);
