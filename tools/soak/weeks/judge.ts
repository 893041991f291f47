import { chapters } from '#world/content/tables/maps';
import { type Day, type Good, goodNames } from './Diary';
import { STONES_IN_SOULS } from './outings';

const WEEK = 7;
const LAST_MAP = chapters.flatMap(({ maps }) => maps).length;
/** The road stops nobody before this day, and later not longer than this many days. */
const [FIRST_WALL, LONGEST_WALL] = [5, 2];
/** Nobody can look at more than this in a quarter of an hour. */
const MOST_NEW_AT_ONCE = 25;
/** From this many days on, a red dot counts as one that cannot be put out. */
const DOT_DAYS = 3;

/** Returns what has gone wrong in the first weeks of a player, a line for each. */
export function judge(days: readonly Day[]): string[] {
  return [
    ...lackOfNews(days),
    ...walls(days),
    ...missingGoals(days),
    ...piles(days),
    ...missedDraws(days),
    ...deadDots(days),
    ...goalsOutOfReach(days),
  ];
}

function lackOfNews(days: readonly Day[]): string[] {
  const dull = days.slice(0, WEEK).filter(({ opened }) => !opened.flat().length);
  const crowded = days.flatMap(({ day, opened }) =>
    opened.filter(({ length }) => length > MOST_NEW_AT_ONCE).map(({ length }) => ({ day, length })),
  );
  return [
    ...dull.map(({ day }) => `nothing new on day ${day}`),
    ...crowded.map(({ day, length }) => `${length} functions open at once on day ${day}`),
  ];
}

function walls(days: readonly Day[]): string[] {
  const stands = days.map(({ maps }, i) => maps < LAST_MAP && maps === (days[i - 1]?.maps ?? 0));
  return runsOf(days, (_, i) => stands[i])
    .filter((run) => run[0].day < FIRST_WALL || run.length > LONGEST_WALL)
    .map((run) => `the road stops him after map ${run[0].maps}, ${spanOf(run)}`);
}

const missingGoals = (days: readonly Day[]) =>
  days.filter(({ goals }) => !goals.every(Boolean)).map(({ day }) => `no next goal on day ${day}`);

/** What he saves up for before he spends any of it. */
const SAVED: Partial<Record<Good, number>> = { souls: STONES_IN_SOULS };

/** What he has more of than a whole week has brought lies unused, unless he spends it on the next day. */
function piles(days: readonly Day[]): string[] {
  return goodNames.flatMap((name) => {
    const isPiled = (_: Day, i: number) => {
      const week = days.slice(Math.max(0, i + 1 - WEEK), i + 1).reduce((sum, { gained }) => sum + (gained[name] ?? 0), 0);
      return i >= WEEK - 1 && (days[i].has[name] ?? 0) > Math.max(week, SAVED[name] ?? 0);
    };
    const [piled] = runsOf(days, isPiled).filter(({ length }) => length > 1);
    return piled ? `${name} piles up: ${piled[0].has[name]} on day ${piled[0].day}` : [];
  });
}

/** Ten heroes at once are what he saves his diamonds for. He must be able to pay for them in each week. */
function missedDraws(days: readonly Day[]): string[] {
  const weeks = Array.from({ length: Math.floor(days.length / WEEK) }, (_, n) => days.slice(n * WEEK, (n + 1) * WEEK));
  return weeks.filter((week) => !week.some(({ tenDraws }) => tenDraws)).map((week) => `not a single draw of ten heroes, ${spanOf(week)}`);
}

/**
 * Activities whose highest goal he has missed in each edition that he has seen from its first day to its last. Those for which he has done
 * nothing prove nothing, nor do a few days.
 */
function goalsOutOfReach(days: readonly Day[]): string[] {
  const seen = days.flatMap(({ day, activities }) => activities.filter((one) => one.day === one.days && one.days <= day));
  return [...new Set(seen.map(({ name }) => name))].flatMap((name) => {
    const editions = seen.filter((one) => one.name === name);
    const best = editions.reduce((a, b) => (b.reached > a.reached ? b : a));
    if (best.days * editions.length < WEEK) return [];
    return best.reached && best.reached < best.goal
      ? `${name} asks for ${best.goal} within ${best.days} days, and he comes to ${best.reached}`
      : [];
  });
}

function deadDots(days: readonly Day[]): string[] {
  const names = new Set(days.flatMap(({ deadDots }) => deadDots));
  return [...names].flatMap((name) =>
    runsOf(days, ({ deadDots }) => deadDots.includes(name))
      .filter(({ length }) => length >= DOT_DAYS)
      .map((run) => `a red dot that cannot be put out, ${spanOf(run)}: ${name}`),
  );
}

/** The longest stretches of days for which this holds. */
function runsOf(days: readonly Day[], holds: (day: Day, index: number) => boolean): Day[][] {
  const runs: Day[][] = [];
  for (const [i, day] of days.entries()) {
    if (!holds(day, i)) continue;
    if (runs.at(-1)?.at(-1) === days[i - 1] && i) runs.at(-1)?.push(day);
    else runs.push([day]);
  }
  return runs;
}

const spanOf = (run: readonly Day[]) => (run.length > 1 ? `from day ${run[0].day} to ${run.at(-1)?.day}` : `on day ${run[0].day}`);
