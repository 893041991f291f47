/*
 * Gives windows about guild rankings their common base: the chosen job tab, the request for the
 * ranking and the drawing of the player's own reward. Opening asks the server through AskServer,
 * and the arrival of a ranking calls OnUpdateUI, which a subclass fills with its own drawing. A
 * tab press changes the job and redraws from data already held, without a new request.
 */
import { fillList } from '#core/ui/lists';
import { type Parts, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { s_guild_job } from '#game/data/tables/s_guild_job';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { GuildJob } from '#wire/GuildJob';
import { closeWithGuild } from '../home/guildWindows';
import { GUILD_BOSS_RANK_MAX_SHOW_NUM } from './bossRules';
import { GoodsTbl, type ShownGoods } from './GoodsTbl';
import { ZXNewGuildBossMgr } from './ZXNewGuildBossMgr';

export const ownRewardParts = { list0: rows(GoodsTbl), g_my_reward: Group, my_empty0: UIComponent, my_pos: Label, my_job: Label };

/** A window that lists what the places of a ranking of guilds bring to each job, with a strip of job tabs and the player's own reward. */
export abstract class JobRewardsWindow<P extends Parts> extends UIBase<P> {
  /** The jobs of the tabs, in their order. */
  protected abstract readonly jobs: readonly number[];
  /**
   * The ranking that is requested here and in which myPlace is looked up.
   */
  protected abstract readonly topType: number;
  protected job: number = GuildJob.member;

  /**
   * Gives 0 when the player has no guild.
   */
  get MyGuildJob(): number {
    return ZXNewGuildBossMgr.Ins.GetMyGuildInfo()?.job ?? 0;
  }

  OnQueryToptenz(): void {
    // Rows are counted from 0, so the last one asked for is the maximum minus 1.
    ZXToptenzMgr.Ins.UpdateData(this.topType, 0, GUILD_BOSS_RANK_MAX_SHOW_NUM - 1);
  }

  override OnInit(): void {
    closeWithGuild(this);
    this.AddObserver(Evt.rankingArrived, this.OnUpdateUI);
  }

  override AskServer(): void {
    this.OnQueryToptenz();
  }

  ReloginClearData(): void {
    this.job = GuildJob.member;
  }

  protected get myPlace(): number {
    return ZXToptenzMgr.Ins.GetMyPos(this.topType);
  }

  protected OnBtnJob(tab: number): void {
    // The tab is an index into jobs, so the order of jobs must match the strip.
    this.job = this.jobs[tab];
    this.OnUpdateUI();
  }

  /**
   * Shows either the reward group or the empty notice, depending on whether there are goods. With
   * namesJob false the job label is blanked.
   */
  protected showOwnReward(ui: UIBase<typeof ownRewardParts>['ui'], goods: readonly ShownGoods[], namesJob = true): void {
    fillList(ui.list0, goods);
    visible(ui.g_my_reward, goods.length > 0);
    visible(ui.my_empty0, !goods.length);
    ui.my_pos.text = String(this.myPlace);
    ui.my_job.text = namesJob ? s_guild_job.Ins.QueryName(this.MyGuildJob) : '';
  }
}
