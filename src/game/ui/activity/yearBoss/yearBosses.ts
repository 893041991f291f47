import type { s_gift_rate_item } from '#game/data/tables/s_gift_rate';

export const YEAR_BOSS = 2695;
/** This activity keeps the player's damage, and the time at which that is rewarded. */
export const DAMAGE_RECORD = 2586;
export const HERO_TRIAL = 2697;
export const SECOND_NOTICE = 2699;
export const YEAR_BOSS_LOG = 17;
export const AWAKENED_BOSS_LOG = 18;

export interface Terms {
  readonly ticket: number;
  readonly ticketsAFight: number;
  /** How many fights a day are free. */
  readonly freeFights: number;
  readonly fightsBeforeSweeps: number;
}

/** `setting` reads a setting by its name. The client and the servers do that in different ways. */
export const termsOf = (actId: number, setting: (name: string) => number): Terms =>
  actId === YEAR_BOSS
    ? {
        ticket: setting('NIEN_TRIAL_COST_ITEM_TYPE'),
        ticketsAFight: 1,
        freeFights: setting('NIEN_TRIAL_DAILY_FREE_NUM'),
        fightsBeforeSweeps: setting('NIEN_TRIAL_OPEN_SWEEP_NUM'),
      }
    : {
        ticket: setting('WAKE_NIEN_TRIAL_COST_ITEM_TYPE'),
        ticketsAFight: setting('EUDEMON_SENIOR_COST_ITEM_NUM'),
        freeFights: 0,
        fightsBeforeSweeps: setting('EUDEMON_SENIOR_OPEN_SWEEP_NUM'),
      };

/** The most tickets that one sweep may take: those of whole fights. */
export const sweepLimit = (held: number, ticketsAFight: number, most: number): number =>
  Math.min(Math.floor(held / ticketsAFight) * ticketsAFight, most);

/** One item type of a boss's drops. `rate` is in hundredths of a percent. */
export interface BossPreviewAward {
  readonly item_type: number;
  readonly rate: number;
  readonly minNum: number;
  readonly maxNum: number;
  readonly sk_sort: number;
}

/** Adds up the chances of each item type. */
export function previewOf(drops: readonly s_gift_rate_item[]): BossPreviewAward[] {
  const merged = new Map<number, BossPreviewAward>();
  for (const { sk_itemtype: item_type, sk_rate, sk_num, sk_sort } of drops) {
    const { rate = 0, minNum = sk_num, maxNum = sk_num } = merged.get(item_type) ?? {};
    merged.set(item_type, { item_type, rate: rate + sk_rate, minNum: Math.min(minNum, sk_num), maxNum: Math.max(maxNum, sk_num), sk_sort });
  }
  return [...merged.values()].sort((a, b) => a.sk_sort - b.sk_sort || a.item_type - b.item_type);
}
