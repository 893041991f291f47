/*
 * Registers two activity pages that count down to the end, and ties each to its activity ids. The
 * first page draws nothing itself: each update sends requests for the guild list and for the boss
 * ranking of guilds. The second adds no requests of its own and lives by its spec.
 */
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { MsgGuild } from '#game/msg/MsgGuild';
import { WND } from '#game/ui/windows';
import { Ranking } from '#wire/Ranking';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { askForBossRanking } from './BossRankWindow';
import { HERO_TRIAL, SECOND_NOTICE } from './yearBosses';

const GUILDS_LISTED = 50;

export class WndAct_HeroTrialNpc extends ActPage {
  static get Ins(): WndAct_HeroTrialNpc {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_HeroTrialNpc, act: HERO_TRIAL, countdown: 'end' };

  override OnUpdateUI(): void {
    MsgGuild.CreateMSGGUILD_GET_GUILDLIST_REQ(0, GUILDS_LISTED).send();
    askForBossRanking(Ranking.heroTrialGuilds);
  }
}

export class WndAct_HeroTrialNPC1 extends ActPage {
  static get Ins(): WndAct_HeroTrialNPC1 {
    return singleton(this);
  }

  /**
   * No activity is named in this spec; the id comes in through Open. This page also sets atEnd,
   * which the first one leaves out.
   */
  protected readonly spec: PageSpec = { window: WND.WndAct_HeroTrialNPC1, countdown: 'end', atEnd: 'stay' };

  Open(actId: number): void {
    this.OpenWnd(actId);
  }
}

registerWindow('WndAct_HeroTrialNpc', WndAct_HeroTrialNpc, {});
registerWindow('WndAct_HeroTrialNPC1', WndAct_HeroTrialNPC1, {});
registerActs(HERO_TRIAL, { page: 'WndAct_HeroTrialNpc' });
registerActs(SECOND_NOTICE, { page: 'WndAct_HeroTrialNPC1' });
