import { HOUR_S, MINUTE_S } from '#platform/time/durations';
import { Item } from '#wire/Item';
import type { MoodName } from '#world/content/kit';

export interface Egg {
  readonly seconds: number;
  readonly hammer: number;
  /** The types that can hatch, with their weights. */
  readonly holds: Readonly<Record<number, number>>;
  /** The amount of eudemon dust that its shell gives. */
  readonly dust: number;
  readonly mood: MoodName;
  /** The light, middle and dark colour of the shell, and the sign on it. */
  readonly shell: readonly string[];
  readonly mark: string;
}

/** The best type in an egg is the egg's id + 800000. */
export const eggs: Readonly<Record<number, Egg>> = {
  [Item.emberEgg]: {
    seconds: MINUTE_S,
    hammer: Item.smithsHammer,
    holds: { 800001: 50, 800004: 30, 800005: 15, 880001: 5 },
    dust: 10,
    mood: 'ember',
    shell: ['#ffe3a0', '#f0702a', '#8f1f18'],
    mark: 'flame',
  },
  [Item.frostEgg]: {
    seconds: HOUR_S,
    hammer: Item.frostHammer,
    holds: { 800002: 55, 800004: 30, 880002: 15 },
    dust: 20,
    mood: 'frost',
    shell: ['#f0faff', '#6ab8f0', '#1b4f96'],
    mark: 'snowflake-1',
  },
  [Item.groveEgg]: {
    seconds: 2.5 * HOUR_S,
    hammer: Item.groveHammer,
    holds: { 800003: 55, 800004: 15, 880003: 30 },
    dust: 30,
    mood: 'forest',
    shell: ['#e6f8c0', '#6abb45', '#265a22'],
    mark: 'three-leaves',
  },
  [Item.stormEgg]: {
    seconds: 8 * HOUR_S,
    hammer: Item.stormHammer,
    holds: { 880004: 60, 880005: 40 },
    dust: 50,
    mood: 'void',
    shell: ['#f4d9ff', '#8a5cf0', '#36189c'],
    mark: 'lightning-trio',
  },
};
