import { singleton } from '#core/host/singleton';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { MapType } from '#wire/MapType';
import { TowerAwardFlag } from './TowerAwardFlag';
import { TowerAwards } from './TowerAwards';

const VOID_TOWER_ORDER = 1;

export class VoidTowerAwardFlag extends TowerAwardFlag {
  static get Ins(): VoidTowerAwardFlag {
    return singleton(this);
  }

  protected readonly awards = new TowerAwards({
    mapType: MapType.voidTower,
    achieveType: AchieveType.voidTowerRewards,
    achieveGroup: AchieveGroup.voidTowerClearance,
    specialGoals: 'VOID_TOWER_REWARD_SPECIAL',
    goalStep: 'VOID_TOWER_REWARD_CIRCULATION',
    order: VOID_TOWER_ORDER,
  });
}
