/** The rows for a tower. */
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { AchieveGroup } from '#wire/AchieveGroup';
import { mapIdOf } from '#wire/MapType';
import type { FeatureContent, Goods } from '#world/content/FeatureContent';
import type { idsOf } from '#world/content/ids';
import { table } from '#world/content/tables/table';

export interface Tower {
  readonly mapType: number;
  readonly name: string;
  readonly floors: number;
  /** The map that the player has to pass before the first floor. */
  readonly needs?: number;
  /** The counter for its clearance steps. Every fifth floor has one. */
  readonly counter: number;
  /** The `AchieveGroup` of these steps, if it is not the one of the towers. */
  readonly group?: number;
  readonly ids: ReturnType<typeof idsOf>;
  /** The power by floor, from 1. */
  readonly power: (floor: number) => number;
  /** Further columns of a floor's row. */
  readonly columns?: (floor: number) => Partial<s_sgmap_item>;
  readonly firstClear: (floor: number) => Goods;
  readonly sweep?: (floor: number) => Goods;
  readonly step: (floor: number) => Goods;
}

export const STEP_FLOORS = 5;
const FIRST_MONSTER = 100118;
const MONSTERS = 8;
const SWEEP_GIFTS = 100;
const STEP_GIFTS = 200;

export function towerContent(...towers: Tower[]): Required<Pick<FeatureContent, 'tables' | 'packages' | 'goals'>> {
  const floors = towers.flatMap((tower) => Array.from({ length: tower.floors }, (_, n) => ({ tower, floor: n + 1 })));
  const steps = floors.filter(({ floor }) => floor % STEP_FLOORS === 0);
  return {
    tables: [
      table<s_sgmap_item>(
        's_sgmap',
        ['sk_id'],
        floors.map(({ tower, floor }) => mapRow(tower, floor)),
      ),
    ],
    packages: Object.fromEntries([
      ...floors.map(({ tower, floor }) => [tower.ids.gift(floor), tower.firstClear(floor)]),
      ...floors.flatMap(({ tower, floor }) => (tower.sweep ? [[tower.ids.gift(SWEEP_GIFTS + floor), tower.sweep(floor)]] : [])),
      ...steps.map(({ tower, floor }) => [tower.ids.gift(STEP_GIFTS + floor), tower.step(floor)]),
    ]),
    goals: Object.fromEntries(
      steps.map(({ tower: { ids, counter, mapType, name, group = AchieveGroup.towerClearance }, floor }) => [
        ids.row(floor),
        {
          group,
          counter,
          goal: mapIdOf(mapType, floor),
          text: `Clear floor ${floor} of the ${name}`,
          gift: ids.gift(STEP_GIFTS + floor),
        },
      ]),
    ),
  };
}

function mapRow({ mapType, name, needs = 0, ids, power, sweep, columns }: Tower, floor: number): Partial<s_sgmap_item> {
  return {
    sk_id: mapIdOf(mapType, floor),
    sk_activity_type: mapType,
    sk_chapter: 1,
    sk_name: `${name} ${floor}`,
    sk_nickname: `Floor ${floor}`,
    sk_need_lev: 1,
    sk_need_pass_map: floor > 1 ? mapIdOf(mapType, floor - 1) : needs,
    sk_lookface: FIRST_MONSTER + ((floor + mapType) % MONSTERS),
    sk_battle_bg: `map${1 + (mapType % 3)}_jpg`,
    sk_battle_field_num: 1,
    sk_battle_power: Math.round(power(floor)),
    sk_boss_gift: ids.gift(floor),
    sk_activity_gift: sweep ? ids.gift(SWEEP_GIFTS + floor) : 0,
    ...columns?.(floor),
  };
}
