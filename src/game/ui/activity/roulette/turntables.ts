/** The two turntables of the lucky roulette, and the rules that read their tables. */

import { Item } from '#wire/Item';

export enum TURNTABLE_TYPE {
  TT_TYPE_LUCK = 1,
  TT_TYPE_ADVANCED = 2,
}

/** The turntables by `TURNTABLE_TYPE`. `specials` is the setting that lists the special rungs of the ladder. */
export const TURNTABLES = {
  [TURNTABLE_TYPE.TT_TYPE_LUCK]: {
    points: Item.luckyPoints,
    token: Item.luckyChip,
    log: 5,
    rule: 10000263,
    banner: 'yw074_7_jpg',
    specials: 'LUCKTURN_POINT_REWARD_SPECIAL',
  },
  [TURNTABLE_TYPE.TT_TYPE_ADVANCED]: {
    points: Item.grandPoints,
    token: Item.grandChip,
    log: 6,
    rule: 10000264,
    banner: 'yw074_6_jpg',
    specials: 'LUCKTURN_POINT_REWARD_SPECIAL_ADVANCED',
  },
} as const;

export const TURNTABLE_TYPES = [TURNTABLE_TYPE.TT_TYPE_LUCK, TURNTABLE_TYPE.TT_TYPE_ADVANCED] as const;

export const isExhausted = (timesDrawn: number, limit: number): boolean => limit > 0 && timesDrawn >= limit;

/** The position of the special rung to show: the first that is not claimed, or else the first of all. */
export function GetShowSpeGiftIndex(specials: readonly number[], pointIdx: number): number | undefined {
  const ascending = [...specials].sort((a, b) => a - b);
  return ascending.find((position) => position > pointIdx) ?? ascending[0];
}
