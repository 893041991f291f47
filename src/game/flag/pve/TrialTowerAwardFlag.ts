import { singleton } from '#core/host/singleton';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { MapType } from '#wire/MapType';
import { TowerAwardFlag } from './TowerAwardFlag';
import { TowerAwards } from './TowerAwards';

/** The kind of the trial tower's fight order. */
export const TRIAL_TOWER_ORDER = 2;

export class TrialTowerAwardFlag extends TowerAwardFlag {
  static get Ins(): TrialTowerAwardFlag {
    return singleton(this);
  }

  protected readonly awards = new TowerAwards({
    mapType: MapType.trialTower,
    achieveType: AchieveType.trialTowerRewards,
    achieveGroup: AchieveGroup.towerClearance,
    specialGoals: 'FATE_TOWER_REWARD_SPECIAL',
    goalStep: 'FATE_TOWER_REWARD_CIRCULATION',
    order: TRIAL_TOWER_ORDER,
  });
}
