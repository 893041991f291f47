/*
 * Lists the reward bands of the guild level ranking for one selected job, and beside them what the
 * player gets for his guild's place. Open selects the player's own job first; a tap on a job
 * button goes through the inherited OnBtnJob. The bands come straight from the table, so only the
 * own reward depends on the ranking.
 */
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_guild_lev_gift } from '#game/data/tables/s_guild_lev_gift';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { GuildJob } from '#wire/GuildJob';
import { Ranking } from '#wire/Ranking';
import { goodsOf } from './GoodsTbl';
import { JobRewardsWindow, ownRewardParts } from './JobRewardsWindow';
import { PlaceGoodsTbl } from './PlaceGoodsTbl';

const parts = { ...ownRewardParts, btnPos: each(ToggleButton, 0, 3), rewards: rows(PlaceGoodsTbl) };

/** What the places of the ranking by guild level bring to each job. */
export class WndGuildLevRank extends JobRewardsWindow<typeof parts> {
  static get Ins(): WndGuildLevRank {
    return singleton(this);
  }

  /**
   * The order must match btnPos, since taps and selectOnly both work with the index: member is
   * button 3.
   */
  protected readonly jobs = [GuildJob.leader, GuildJob.deputy, GuildJob.official, GuildJob.member];
  protected readonly topType = Ranking.guildLevel;

  Open(): void {
    this.job = this.MyGuildJob;
    UIMgr.Ins.OpenWindow(WND.WndGuildLevRank);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnPos, (tab) => this.OnBtnJob(tab));
  }

  override OnUpdateUI(): void {
    const bands = Object.values(s_guild_lev_gift.Ins.QueryObj());
    const own = s_guild_lev_gift.Ins.QueryByPos(this.myPlace);
    fillList(
      this.ui.rewards,
      bands.map((places) => ({ places, goods: goodsOf(places.GetGiftByPos(this.job)) })),
    );
    // Taken for the player's own job, whichever job the list shows. A place outside the bands
    // gives an empty reward.
    this.showOwnReward(this.ui, own ? goodsOf(own.GetGiftByPos(this.MyGuildJob)) : []);
    selectOnly(this.ui.btnPos, this.jobs.indexOf(this.job));
  }
}

registerWindow('WndGuildLevRank', WndGuildLevRank, parts, DIALOG);
