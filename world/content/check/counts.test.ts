/*
 * Feeds small made-up tables to `checkCounts` and compares the whole list of problems that comes
 * back. The cases check the column `lev` of `s_food`, mostly against the pet levels 1 to 5 that
 * `s_pet` defines. The expected texts hold only the middle of a message; the column's name and the
 * source file are put around them just before comparing.
 */
import { expect, test } from 'vitest';
import type { Count } from '../FeatureContent';
import { table } from '../tables/table';
import { checkCounts } from './counts';

const PET_LEVEL: Count = { of: 'pet level' };
const rows = (...levels: number[]) => levels.map((lev) => ({ lev }));

// With `end: 'top'` the highest level needs no row: rows 1 to 3 leave 4 and 5 missing, and only 4
// is reported. With `steps` a row covers everything since the row before it, so 30 and 3600 stand
// for 0 to 30 and 31 to 3600, which leaves no gap.
test.each<[what: string, rows: { lev: number; to?: number; pet?: string }[], count: Count, problems: string[]]>([
  ['a row for each level', rows(1, 2, 3, 4, 5), PET_LEVEL, []],
  ['a table that begins late', rows(3, 4, 5), PET_LEVEL, [' begins late: there is no row for pet level 1 to 2']],
  ['a table that begins where it should', rows(3, 4, 5), { ...PET_LEVEL, first: 3 }, []],
  ['a table that ends early', rows(1, 2, 3), PET_LEVEL, [' ends early: there is no row for pet level 4 to 5']],
  ['a top from which nothing leads up', rows(1, 2, 3, 4), { ...PET_LEVEL, end: 'top' }, []],
  ['a top that is too low', rows(1, 2, 3), { ...PET_LEVEL, end: 'top' }, [' ends early: there is no row for pet level 4']],
  ['an end that is meant, and a gap', rows(1, 3), { ...PET_LEVEL, end: 'meant' }, [' has a gap: there is no row for pet level 2']],
  ['days without end', rows(1, 2), { of: 'server day' }, [' ends early: there is no row for server day 3 to 3600']],
  ['stages that end on certain days', rows(30, 3600), { of: 'server day', steps: true }, []],
  [
    'ranges with a gap',
    [
      { lev: 1, to: 2 },
      { lev: 4, to: 5 },
    ],
    { ...PET_LEVEL, to: 'to' },
    [' has a gap: there is no row for pet level 3'],
  ],
  [
    'groups that count for themselves',
    [...rows(1, 2, 3, 4, 5).map((row) => ({ ...row, pet: 'cat' })), ...rows(1, 2, 3, 4).map((row) => ({ ...row, pet: 'dog' }))],
    { ...PET_LEVEL, per: 'pet' },
    [' of pet dog ends early: there is no row for pet level 5'],
  ],
  ['something that nobody defines', rows(1), { of: 'pet age' }, [': no table defines "pet age"']],
])('judges %s', (_what, food, count, problems) => {
  const documents = { ...table('s_pet', ['lev'], rows(1, 2, 3, 4, 5)), ...table('s_food', [], food) };
  // Server days have no home here, so `checkCounts` measures them against its fixed 3600 instead
  // of a table.
  const content = { homes: { 'pet level': ['s_pet', 'lev'] }, counts: { 's_food.lev': count } } as const;
  expect([...checkCounts(documents, [{ file: 'pets', content }])]).toEqual(problems.map((problem) => `s_food.lev${problem} (pets)`));
});
