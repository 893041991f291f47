import { expect, it } from 'vitest';
import { type Day, freshDay } from './Diary';
import { judge } from './judge';

const FOUR_DAYS = { name: 'Swift Blades', goal: 10, day: 4, days: 4 };

/** Nine days on which all goes well, with some changes by day. */
const daysWith = (changes: Record<number, Partial<Day>>): Day[] =>
  Array.from({ length: 9 }, (_, i) => ({
    ...freshDay(i + 1),
    maps: 4 * (i + 1),
    opened: [['Arena']],
    goals: ['Beat 18 bosses'],
    has: { gold: 100 },
    gained: { gold: 50 },
    tenDraws: i % 7 ? 0 : 1,
    ...changes[i + 1],
  }));

it.each<[string, Record<number, Partial<Day>>, string[]]>([
  ['is content with a good week', { 8: { opened: [] } }, []],
  ['misses news in the first week', { 3: { opened: [[], []] } }, ['nothing new on day 3']],
  ['finds too much at once', { 1: { opened: [Array.from({ length: 40 }, String)] } }, ['40 functions open at once on day 1']],
  ['allows no wall in the first days', { 3: { maps: 8 } }, ['the road stops him after map 8, on day 3']],
  ['allows a wall of two days later', { 6: { maps: 20 }, 7: { maps: 20 } }, []],
  ['allows no longer one', { 6: { maps: 20 }, 7: { maps: 20 }, 8: { maps: 20 } }, ['the road stops him after map 20, from day 6 to 8']],
  ['does not count the end of the road', { 6: { maps: 60 }, 7: { maps: 60 }, 8: { maps: 60 }, 9: { maps: 60 } }, []],
  ['wants a next goal', { 9: { goals: ['Beat 18 bosses', ''] } }, ['no next goal on day 9']],
  ['sees what lies unused for a week', { 8: { has: { gold: 400 } }, 9: { has: { gold: 400 } } }, ['gold piles up: 400 on day 8']],
  ['does not count what he spends on the next day', { 8: { has: { gold: 400 } } }, []],
  ['lets him save souls for the cheapest goods', { 8: { has: { souls: 30 } }, 9: { has: { souls: 40 } } }, []],
  ['wants one great draw a week', { 1: { tenDraws: 0 } }, ['not a single draw of ten heroes, from day 1 to 7']],
  [
    'finds goals that are out of reach in every edition',
    { 4: { activities: [{ ...FOUR_DAYS, reached: 2 }] }, 8: { activities: [{ ...FOUR_DAYS, reached: 8 }] } },
    ['Swift Blades asks for 10 within 4 days, and he comes to 8'],
  ],
  [
    'does not count editions that began before him, or what he has not tried',
    { 3: { activities: [{ ...FOUR_DAYS, reached: 2 }] }, 8: { activities: [{ ...FOUR_DAYS, reached: 0 }] } },
    [],
  ],
  [
    'sees a red dot that stays',
    { 4: { deadDots: ['Bag'] }, 5: { deadDots: ['Bag'] }, 6: { deadDots: ['Bag'] }, 8: { deadDots: ['City'] } },
    ['a red dot that cannot be put out, from day 4 to 6: Bag'],
  ],
])('%s', (_, changes, problems) => {
  expect(judge(daysWith(changes))).toEqual(problems);
});
