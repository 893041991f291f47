import type { s_activity_map_item } from '#game/data/tables/s_activity_map';
import type { s_sgmap_type_item } from '#game/data/tables/s_sgmap_type';
import { table } from '#world/content/kit';
import type { Documents } from '#world/content/tables/table';

export interface ModeKind {
  readonly mapType: number;
  readonly name: string;
  /** The function that opens it. */
  readonly func: number;
  readonly dailyTries: number;
  readonly picture?: string;
}

const EVERY_DAY = 1111111;

/** Rows for modes that are always open. */
export const alwaysOpen = (...kinds: ModeKind[]): Documents[] => [
  table<s_activity_map_item & { sk_type: number }>(
    's_activity_map',
    ['sk_type'],
    kinds.map(({ mapType, name, dailyTries, picture = '' }) => ({
      sk_type: mapType,
      sk_name: name,
      sk_img: picture,
      sk_open_date: EVERY_DAY,
      sk_begin_time: 0,
      sk_end_time: 2400,
      sk_amount: dailyTries,
      sk_allow_eudemon: 1,
    })),
  ),
  table<s_sgmap_type_item & { sk_type: number }>(
    's_sgmap_type',
    ['sk_type'],
    kinds.map(({ mapType, name, func }) => ({ sk_type: mapType, sk_name: name, sk_getway: func, sk_toptenz: 0 })),
  ),
];
