import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { mapIdOf } from '#wire/MapType';
import type { Documents } from '#world/content/tables/table';
import { alwaysOpen } from '../../pve/parts/kinds';

export const bossStage = (mapType: number, stage: number, name: string, more: Partial<s_sgmap_item>): Partial<s_sgmap_item> => ({
  sk_id: mapIdOf(mapType, stage),
  sk_activity_type: mapType,
  sk_chapter: 0,
  sk_name: name,
  sk_nickname: name,
  sk_need_lev: 1,
  sk_battle_bg: 'map3_jpg',
  sk_battle_field_num: 1,
  sk_battle_power: 8000,
  ...more,
});

/** The rows of a map type that is open all day. Its activity decides when it can be fought. */
export const modeRows = (mapType: number, name: string): Documents[] => alwaysOpen({ mapType, name, func: 0, dailyTries: 0 });
