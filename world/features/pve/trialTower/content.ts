import { E_BATTLE_TYPE } from '#game/ui/pve/adventure/E_BATTLE_TYPE';
import { AchieveType } from '#wire/AchieveType';
import { BuyType } from '#wire/BuyType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import { caption } from '#world/content/art/scenery';
import { sign } from '#world/content/art/signs';
import { type FeatureContent, idsOf, Sketch } from '#world/content/kit';
import { adventureCard } from '../adventure/card';
import { hall, ledge } from '../parts/pictures';
import { STEP_FLOORS, towerContent } from './floors';

const ids = idsOf('pve', 2);
const CARD_REWARDS = ids.gift(999);

export const FLOORS = 30;
export const trialFloor = (floor: number): number => mapIdOf(MapType.trialTower, floor);
export const FIRST_SWEEP_FLOOR = trialFloor(5);

const tower = towerContent({
  mapType: MapType.trialTower,
  name: 'Trial Tower',
  floors: FLOORS,
  counter: AchieveType.trialTowerRewards,
  ids,
  power: (floor) => 900 * 1.18 ** floor,
  // The highest floor still shows its gift, beside the button that sweeps it.
  columns: (floor) => ({ sk_sweep_gift: ids.gift(floor) }),
  firstClear: (floor) => [
    [Item.diamonds, 20],
    [Item.breakthroughStone, 10 + 2 * floor],
    [Item.gold, 1000 * floor],
  ],
  step: (floor) => [
    [Item.recruitmentScroll, floor / STEP_FLOORS],
    [Item.diamonds, 100],
  ],
});

/** Stands on the floors that can be swept once they are passed. */
function sweepMark(): Sketch {
  const words = caption('Sweep once cleared', 20);
  const s = new Sketch(38 + words.width, 34);
  sign(s, 'broom', 0, 0, 34);
  return s.place(words, 38, 4);
}

export const content: FeatureContent = {
  functions: { [Func.trialTower]: { name: 'Trial Tower', desc: 'Thirty floors, each harder.', icon: 'evil-tower', level: 8 } },
  settings: {
    DESTINY_TOWER_OPEN_SWEEP_MAP: FIRST_SWEEP_FLOOR,
    DESTINY_TOWER_BUY_SWEEP_NUM: 3,
    FATE_TOWER_REWARD_SPECIAL: [trialFloor(5), trialFloor(10)].join(),
    FATE_TOWER_REWARD_CIRCULATION: STEP_FLOORS,
    TRIAL_TOWER_FIGHT_RED: 0,
  },
  prices: { [BuyType.trialTowerSweep]: [50, 100, 150] },
  goals: tower.goals,
  packages: {
    ...tower.packages,
    [CARD_REWARDS]: [Item.diamonds, Item.recruitmentScroll, Item.breakthroughStone, Item.heroExperience].map((itemType) => [itemType, 1]),
  },
  tables: [
    ...tower.tables,
    adventureCard({
      place: 15,
      tab: E_BATTLE_TYPE.TrialBattle,
      func: Func.trialTower,
      mood: 'dusk',
      sign: 'evil_tower',
      text: 'Climb floor by floor, and sweep your highest every day.',
      rewards: CARD_REWARDS,
    }),
  ],
  pictures: () => ({ trial_hall_jpg: hall('dusk'), trial_ledge_jpg: ledge('dusk'), trial_sweep_png: sweepMark() }),
};
