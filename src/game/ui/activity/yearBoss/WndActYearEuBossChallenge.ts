/*
 * Supplies the awakened boss's side of the shared boss page, with his own activity, map, line-up,
 * log and sweep limit. Its button for the other boss closes this page and leads back to the year
 * boss in the spring hub. The fight mode takes its running check and its map from this page and
 * also names the enemy.
 */
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Act } from '#wire/Act';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { fightWhile } from '../bosses/actFight';
import { HubMode } from '../frame/hubs/HubMode';
import type { PageSpec } from '../frame/page/ActPage';
import { isStillRunning } from '../frame/page/ending';
import { WndAct_HeroIndividualHarm } from './rankWindows';
import { type YearBoss, YearBossPage, yearBossParts } from './YearBossPage';
import { AWAKENED_BOSS_LOG, YEAR_BOSS } from './yearBosses';

const RULES = 440000709;
/**
 * Formatted by the shared page with the number of fights still missing before a sweep.
 */
const SWEEP_LOCKED = 440000707;

/** The awakened year boss, for tickets only. It lies over the year boss's page, in the same hub. */
export class WndActYearEuBossChallenge extends YearBossPage {
  static get Ins(): WndActYearEuBossChallenge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActYearEuBossChallenge,
    act: Act.awakenedBoss,
    countdown: { to: 'end', label: 'end_timer' },
    rule: RULES,
  };

  protected get boss(): YearBoss {
    const look = { subImg: '1', sweepLocked: SWEEP_LOCKED };
    // Both the map type and the line-up differ from the year boss's, and up to 30 tickets may go
    // into a sweep instead of 10.
    return { mapType: MapType.yearEudemonBoss, form: FormType.yearEudemonBoss, logType: AWAKENED_BOSS_LOG, mostSweptTickets: 30, ...look };
  }

  protected OnBtnOtherBoss(): void {
    // This page lies over the other, so it closes before the hub is told to show the year boss.
    this.CloseWnd();
    getWnd('WndActMain').OpenForAct(YEAR_BOSS, undefined, HubMode.spring);
  }

  protected openDamageRanking(): void {
    WndAct_HeroIndividualHarm.Ins.Open();
  }
}

registerWindow('WndActYearEuBossChallenge', WndActYearEuBossChallenge, yearBossParts);
registerFightMode(MapType.yearEudemonBoss, {
  ...fightWhile(
    () => isStillRunning(Act.awakenedBoss),
    () => WndActYearEuBossChallenge.Ins.GetMapID(),
  ),
  // Built at each call, so the id follows the activity's current map; while the activity's info is
  // missing, GetMapID gives 0.
  enemy: () => ({ id: WndActYearEuBossChallenge.Ins.GetMapID(), form: FormType.yearEudemonBoss, queryType: E_QUERY_INFO_TYPE.eQIT_MAP }),
});
