/** Works out what experience will do to a talent, before the server is asked. */

import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';

/** The items that give experience, the most valuable first. */
export const TOMES: readonly number[] = [61, 62, 63, 64, 65];

/** A talent's level and experience, and the levels that its star allows up to `top`. */
export interface Ladder {
  readonly level: number;
  readonly exp: number;
  readonly top: number;
  /** The experience from a level to the next. Undefined if the tables lack the level. */
  need(level: number): number | undefined;
}

export interface Preview {
  /** The level whose attributes are shown: the one that the talent would reach, but at least the next one. */
  readonly reach: number;
  /** The level that the bar shows, and how much of its experience would be reached. */
  readonly barLevel: number;
  readonly shown: number;
  readonly total: number;
  /** Whether the talent would leave its present level. */
  readonly isOver: boolean;
}

/** The experience that items give. `counts` has the same order as `TOMES`. */
export const expOf = (counts: readonly number[]): number =>
  TOMES.reduce((sum, type, i) => sum + ZX_GLOBAL.GetTalentExp(type) * counts[i], 0);

function expToTop({ level, exp, top, need }: Ladder): number {
  let missing = -exp;
  for (let at = level; at < top; at++) missing += need(at) ?? 0;
  return missing;
}

/** The levels below `end` that are completed by `fed`. With `strictly`, a level needs more than its exact amount to count. */
function levelsCovered({ level, exp, need }: Ladder, fed: number, end: number, strictly = false): number[] {
  const covered: number[] = [];
  let pool = exp + fed;
  for (let at = level; at < end; at++) {
    const cost = need(at);
    if (cost === undefined || pool < cost || (strictly && pool === cost)) continue;
    pool -= cost;
    covered.push(at);
  }
  return covered;
}

const reachOf = (ladder: Ladder, fed: number): number => ladder.level + (levelsCovered(ladder, fed, ladder.top).length || 1);

export const carriesToTop = (ladder: Ladder, fed: number): boolean =>
  ladder.level + levelsCovered(ladder, fed, reachOf(ladder, fed)).length >= ladder.top;

/** The part of the experience for which gold is paid. What goes beyond the last level is free. */
export const expPaidFor = (ladder: Ladder, fed: number): number => Math.min(fed, expToTop(ladder));

export function previewOf(ladder: Ladder, fed: number): Preview {
  const { level, exp, top, need } = ladder;
  const reach = reachOf(ladder, fed);
  const passed = levelsCovered(ladder, fed, reach, true);
  const barLevel = reach >= top ? top - 1 : level + passed.length;
  // The last level is not subtracted, so that its bar stays full.
  const leftOver = passed.length ? passed.reduce((pool, at) => pool - (at === top - 1 ? 0 : (need(at) ?? 0)), exp + fed) : fed;
  const isOver = exp + fed > (need(level) ?? 0);
  if (need(level)) return { reach, barLevel, isOver, shown: isOver ? leftOver : exp + leftOver, total: need(barLevel) ?? 0 };
  const total = need(top - 1) ?? 0;
  return { reach, barLevel, isOver, shown: exp ? exp + leftOver : total, total };
}

/** Chooses items up to the top level: one of each kind while it fits, and then one of the least valuable kind for the rest. */
export function chooseToTop(ladder: Ladder, held: readonly number[]): number[] {
  const counts = TOMES.map(() => 0);
  const worth = TOMES.map((type) => ZX_GLOBAL.GetTalentExp(type));
  let missing = expToTop(ladder);
  for (let rounds = Math.floor(missing / worth[worth.length - 1]); rounds > 0; rounds--)
    for (const [i, exp] of worth.entries()) {
      if (missing < exp || counts[i] >= held[i]) continue;
      counts[i]++;
      missing -= exp;
    }
  const poorest = counts.findLastIndex((count, i) => count < held[i]);
  if (missing > 0 && poorest >= 0) counts[poorest]++;
  return counts;
}
