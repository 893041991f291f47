import type { Count, Source } from '../FeatureContent';
import { type Documents, keysOf, rowsOf } from '../tables/table';
import { homes } from './references';

type Row = Record<string, unknown>;
type Home = readonly [table: string, column: string];

/** What has no end, and therefore no table that lists it. */
const ENDLESS = ['server day', 'season', 'purchase', 'place'];
/** A table for something without an end must reach so far: ten years of server days, and more of the rest than any player sees. */
const FAR = 3600;

/**
 * Reports the levels, days, maps and so on that players reach and for which a table has no row. The sources tell under `counts` which
 * columns to check, and `homes` tells how far players get.
 */
export function* checkCounts(documents: Documents, sources: readonly Source[]): Iterable<string> {
  const allHomes: Record<string, Home | undefined> = Object.assign({}, ...sources.map(({ content }) => content.homes), homes);
  for (const { file, content } of sources)
    for (const [name, given] of Object.entries(content.counts ?? {})) {
      const count = typeof given === 'string' ? { of: given } : given;
      for (const problem of problemsOf(documents, name, count, allHomes[count.of])) yield `${name}${problem} (${file})`;
    }
}

function* problemsOf(documents: Documents, name: string, count: Count, home?: Home): Iterable<string> {
  const [table, column] = name.split('.');
  if (!home && !ENDLESS.includes(count.of)) yield `: no table defines "${count.of}"`;
  else if (!rowsOf(documents, table).length) yield ': the table has no rows';
  else
    for (const [group, rows] of groupsOf(documents, table, column, count.per)) {
      const values = home ? definedValues(documents, home, rows, column) : upTo(FAR);
      for (const problem of missingRows(rows, column, count, values)) yield `${group} ${problem}`;
    }
}

const upTo = (last: number) => Array.from({ length: last }, (_, i) => i + 1);

/** The rows of a table, apart for each group that counts for itself: " of sk_card_type 101000". */
function groupsOf(documents: Documents, table: string, column: string, per?: string): Map<string, Row[]> {
  const keys = keysOf(documents, table)?.columns ?? [];
  const others = keys.includes(column) ? keys.filter((key) => key !== column) : [];
  const groups = new Map<string, Row[]>();
  for (const row of rowsOf(documents, table)) {
    const group = (per ? [per] : others).map((key) => ` of ${key} ${row[key]}`).join('');
    const rows = groups.get(group);
    if (rows) rows.push(row);
    else groups.set(group, [row]);
  }
  return groups;
}

/** The values that players can reach, in ascending order. Among maps, these are only the ones of the mode that the rows are about. */
function definedValues(documents: Documents, [table, home]: Home, rows: readonly Row[], column: string): number[] {
  const defined = rowsOf(documents, table);
  const mode = defined.find((row) => rows.some((counted) => counted[column] === row[home]))?.sk_activity_type;
  const reached = defined.filter((row) => row.sk_activity_type === mode).map((row) => Number(row[home]));
  return [...new Set(reached)].sort((a, b) => a - b);
}

function* missingRows(rows: readonly Row[], column: string, count: Count, values: readonly number[]): Iterable<string> {
  const { of, first: beginning = 0, end } = count;
  const ranges = rangesOf(rows, column, count);
  const first = Math.min(...ranges.map((range) => range.first));
  const last = Math.max(...ranges.map((range) => range.last));
  const missing = values.filter((value) => value >= beginning && !ranges.some((range) => range.first <= value && value <= range.last));
  const before = missing.filter((value) => value < first);
  const [between] = missing.filter((value) => first < value && value < last);
  const after = missing.filter((value) => value > last && (!end || (end === 'top' && value !== values.at(-1))));
  if (before.length) yield `begins late: there is no row for ${of} ${fromTo(before)}`;
  if (between) yield `has a gap: there is no row for ${of} ${between}`;
  if (after.length) yield `ends early: there is no row for ${of} ${fromTo(after)}`;
}

const fromTo = (values: readonly number[]) => [...new Set([values[0], values.at(-1)])].join(' to ');

/** The first and the last value that each row is for. */
function rangesOf(rows: readonly Row[], column: string, { to = column, steps }: Count): { first: number; last: number }[] {
  const ranges = rows.map((row) => ({ first: Number(row[column]), last: Number(row[to]) })).sort((a, b) => a.last - b.last);
  return steps ? ranges.map(({ last }, i) => ({ first: i ? ranges[i - 1].last + 1 : 0, last })) : ranges;
}
