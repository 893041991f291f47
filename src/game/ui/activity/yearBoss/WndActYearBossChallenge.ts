/*
 * Supplies the year boss's side of the shared boss page: his activity, map, sweep limit and texts,
 * the red dot and the way to the awakened boss. The page asks for three rankings besides the log,
 * so their data can arrive before a ranking window is opened. The registrations at the end tie the
 * page to its activity, to the fight on its map and to the entrances that lead to it. They hand
 * over functions, so the page's state is read when it is needed and not at loading.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_str } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { msUntil } from '#game/model/packedTimes';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { registerEntrance } from '#game/ui/entrances';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Act } from '#wire/Act';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { fightWhile } from '../bosses/actFight';
import { HubMode } from '../frame/hubs/HubMode';
import type { PageSpec } from '../frame/page/ActPage';
import { isStillRunning } from '../frame/page/ending';
import { registerActs } from '../frame/registry';
import { askForBossRanking } from './BossRankWindow';
import { WndAct_HeroHarm } from './rankWindows';
import { WndActYearEuBossChallenge } from './WndActYearEuBossChallenge';
import { settingOf, type YearBoss, YearBossPage, yearBossParts } from './YearBossPage';
import { termsOf, YEAR_BOSS, YEAR_BOSS_LOG } from './yearBosses';

const RULES = 440000694;
const SWEEP_LOCKED = 440000703;
const STILL_ASLEEP = 440000708;

/** The year boss, with free fights each day. A button leads to his awakened form. */
export class WndActYearBossChallenge extends YearBossPage {
  static get Ins(): WndActYearBossChallenge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActYearBossChallenge,
    act: YEAR_BOSS,
    countdown: { to: 'end', label: 'end_timer' },
    rule: RULES,
  };

  /** A red dot while a free fight or a ticket is left. */
  GetFlag(): boolean {
    const { info } = this;
    const { freeFights, ticket } = termsOf(YEAR_BOSS, settingOf);
    // The activity must be known, open and not past its end before the tries count. With 3 free
    // fights a day, 2 fought gives a dot; 3 fought gives one only while a ticket is held.
    return !!info && ActInfoMgr.Ins.IsOpen(YEAR_BOSS) && msUntil(info.endTime) > 0 && (freeFights > info.curPrg || amountHeld(ticket) > 0);
  }

  override AskServer(): void {
    // The shared page asks for the log, so leaving out this call would leave the records without a
    // request.
    super.AskServer();
    for (const topType of [Ranking.heroTrialGuilds, Ranking.heroHarmGuilds, Ranking.heroHarm]) askForBossRanking(topType);
  }

  protected get boss(): YearBoss {
    // An empty subImg keeps the plain look; the awakened boss passes '1' here.
    const look = { subImg: '', sweepLocked: SWEEP_LOCKED };
    return { mapType: MapType.yearBoss, form: FormType.main, logType: YEAR_BOSS_LOG, mostSweptTickets: 10, ...look };
  }

  protected OnBtnOtherBoss(): void {
    const awakened = ActInfoMgr.Ins.QueryActInfo(Act.awakenedBoss);
    // Without the awakened boss's activity there is no count to compare, so the tap does nothing.
    if (!awakened) return;
    // With a setting of 100 and a count of 98, the tip names the 2 that are missing; from 100 on
    // the difference is 0 or less and the other page opens.
    const missing = settingOf('EUDEMON_SENIOR_OPEN_NUM') - awakened.i64FlagExtra2;
    if (missing > 0) errorTip_str(strFormat(STILL_ASLEEP, missing));
    else WndActYearEuBossChallenge.Ins.Open();
  }

  protected openDamageRanking(): void {
    WndAct_HeroHarm.Ins.Open();
  }
}

registerWindow('WndActYearBossChallenge', WndActYearBossChallenge, yearBossParts);
registerActs(YEAR_BOSS, { page: 'WndActYearBossChallenge', onlyDot: () => WndActYearBossChallenge.Ins.GetFlag() });
// The mode is looked up by map type, so this must be the mapType that the boss getter hands to the
// line-up window.
registerFightMode(
  MapType.yearBoss,
  fightWhile(
    () => isStillRunning(YEAR_BOSS),
    () => WndActYearBossChallenge.Ins.GetMapID(),
  ),
);
// Two keys lead to the same place: a guild goal, and a number made by adding the activity id to
// 100,000,000.
registerEntrance([Func.guildGoal2700, 100_000_000 + YEAR_BOSS], {
  open: () => getWnd('WndActMain').OpenForAct(YEAR_BOSS, undefined, HubMode.spring),
});
