import { readdirSync } from 'node:fs';
import type { BaseDataJsonReader, Cell, TableDocument } from '#game/data/reader/BaseDataJsonReader';
import { s_item_type } from '#game/data/tables/s_item_type';
import { useTestHost } from '#platform/host/testing/TestHost';
import { documents } from '#world/content/tables/documents';
import { collectGarbage } from '../collectGarbage';
import { bestTimes, type Figure } from '../Figure';

type TableClass = new () => BaseDataJsonReader<object>;

interface Table {
  fields: readonly string[];
  keyPath: readonly number[];
  rows: readonly (readonly Cell[])[];
}

const ROWS = 200_000;
/** The rows for each table that is empty in the local world. */
const MADE_UP_ROWS = 200;
const LOOK_UPS = 1_000_000;
const ROUNDS = 20;

/**
 * The indexes that the login of an old player uses, if their table has more than a thousand rows; `keys` is the table's own key. Tables fill
 * an index when it is first used, so this is a part of reading them.
 */
const USED_AT_LOGIN: Record<string, readonly string[]> = {
  s_achieve: ['keys'],
  s_card_clergy: ['levels'],
  s_card_star: ['keys'],
  s_card_talent_lev: ['levels', 'top'],
  s_config: ['keys'],
  s_equip: ['keys'],
  s_eudemon_attr_qua: ['bands'],
  s_gem_star: ['keys'],
  s_getway_detail: ['keys'],
  s_gift: ['dicData'],
  s_item_type: ['keys'],
  s_rmbpackage_lev: ['keys'],
  s_sacrifice_price: ['keys', 'maxCount'],
  s_sgmap: ['keys', 'chapters', 'chapterBegin', 'chapterEnd', 'typeBegin', 'typeEnd'],
};
/** The same for indexes of which it uses all rows. */
const WALKED_AT_LOGIN: Record<string, string> = { s_7day: 'pages', s_activity_config: 'byGroup', s_ani_key: 'keys', s_card_lev: 'keys' };
/** The keys that are looked up in each index. A login looks up some 2,200 different ones in all. */
const KEYS_AT_LOGIN = 100;

/** Ids like those in real archives: groups of ten, with gaps between them. */
const idOf = (n: number) => 100_000 + 1000 * Math.floor(n / 10) + (n % 10);

/** The classes of the game's tables by name. */
async function tableClasses(): Promise<[string, TableClass][]> {
  const names = readdirSync('src/game/data/tables').flatMap((file) => /^(\w+)\.ts$/.exec(file)?.[1] ?? []);
  const classes: [string, TableClass][] = [];
  for (const name of names) classes.push([name, (await import(`../../src/game/data/tables/${name}.ts`))[name]]);
  return classes;
}

/** Makes rows with the columns that a table's class knows. */
function madeUp(cls: TableClass): Table {
  const blank = new (Reflect.get(new cls(), 'rowCls'))();
  const fields = [...new Set(['sk_id', ...Object.keys(blank).filter((name) => name.startsWith('sk_'))])];
  const cell = (n: number, name: string, column: number): Cell => {
    if (!column) return idOf(n);
    if (typeof blank[name] === 'string') return `text of row ${n}`;
    return typeof blank[name] === 'number' ? 1 + (n % (3 + 4 * column)) : [n, column];
  };
  return { fields, keyPath: [0], rows: Array.from({ length: MADE_UP_ROWS }, (_, n) => fields.map((name, i) => cell(n, name, i))) };
}

/** Grows a table to `count` rows by repeating its own with new ids. */
function grown({ fields, keyPath, rows }: Table, count: number): Table {
  const [key] = keyPath;
  const ids = new Map([...new Set(rows.map((row) => row[key]))].map((id, n) => [id, n]));
  const rowAt = (n: number) => {
    const row = rows[n % rows.length];
    return row.with(key, idOf(Math.floor(n / rows.length) * ids.size + (ids.get(row[key]) ?? 0)));
  };
  return { fields, keyPath, rows: Array.from({ length: count }, (_, n) => rowAt(n)) };
}

function tableOf(name: string, archive: Readonly<Record<string, unknown>>): Table {
  const document = (archive[`${name}_json`] ?? {}) as TableDocument;
  return { fields: document[`${name}_field`], keyPath: document[`${name}_keyIndex`], rows: document[name] ?? [] } as Table;
}

const documentOf = (name: string, { fields, keyPath, rows }: Table): TableDocument => ({
  [name]: rows,
  [`${name}_field`]: fields,
  [`${name}_keyIndex`]: keyPath,
});

/** The archive of a large game. It has the local world's tables in their proportions, and a few hundred rows in each of the others. */
function largeArchive(classes: readonly [string, TableClass][]): string {
  const world = documents();
  const own = classes.map(([name]) => tableOf(name, world));
  const room = ROWS - MADE_UP_ROWS * own.filter(({ rows }) => !rows.length).length;
  const factor = room / own.reduce((sum, { rows }) => sum + rows.length, 0);
  const tables = own.map((table, i) => (table.rows.length ? grown(table, Math.round(factor * table.rows.length)) : madeUp(classes[i][1])));
  return JSON.stringify(Object.fromEntries(classes.map(([name], i) => [`${name}_json`, documentOf(name, tables[i])])));
}

/** The memory in bytes that the result of `make` uses. */
function memoryOf(make: () => object): number {
  const used = () => {
    collectGarbage();
    return process.memoryUsage().heapUsed;
  };
  const kept = [make()];
  const withIt = used();
  kept.pop();
  return withIt - used();
}

async function reading(): Promise<Figure[]> {
  const classes = await tableClasses();
  const text = largeArchive(classes);
  const parse = () => JSON.parse(text) as Record<string, TableDocument>;
  const read = (archive: Record<string, TableDocument>) =>
    classes.map(([name, cls]) => {
      const table = new cls();
      if (!table.Init(`${name}_json`, archive[`${name}_json`])) throw new Error(`${name} could not be read`);
      for (const index of USED_AT_LOGIN[name] ?? []) for (let n = 0; n < KEYS_AT_LOGIN; n++) Reflect.get(table, index).get(idOf(n));
      if (WALKED_AT_LOGIN[name]) Reflect.get(table, WALKED_AT_LOGIN[name]).map();
      return table;
    });

  const parsed = parse();
  const [parsing, filling] = bestTimes(ROUNDS, [parse, () => read(parsed)], collectGarbage);
  const [json, tables] = [memoryOf(parse), memoryOf(() => read(parse()))];
  const mb = (bytes: number) => `${(bytes / 1e6).toFixed(0)} MB`;
  return [
    {
      name: `read ${classes.length} tables, 200,000 rows, and what a login looks up`,
      value: `${filling.toFixed(0)} ms`,
      against: `JSON.parse ${parsing.toFixed(0)} ms`,
      ratio: filling / parsing,
      limit: 2,
    },
    { name: 'memory of these tables', value: mb(tables), against: `JSON.parse ${mb(json)}`, ratio: tables / json, limit: 2 },
  ];
}

/**
 * Compares looking up rows in a large table and in a small one. Both look up a hundred rows from all parts of the table; more would measure
 * the processor's cache.
 */
function lookingUp(): Figure {
  const items = tableOf('s_item_type', documents());
  const asker = (rows: number) => {
    const table = new s_item_type();
    table.Init('t_json', documentOf('t', grown(items, rows)));
    const ids = Array.from({ length: 100 }, (_, n) => idOf((n * rows) / 100));
    return () => lookUp(table, ids);
  };
  const [small, large] = bestTimes(ROUNDS, [asker(100), asker(100_000)], collectGarbage);
  return {
    name: 'a million look-ups, 100,000 rows',
    value: `${large.toFixed(1)} ms`,
    against: `100 rows ${small.toFixed(1)} ms`,
    ratio: large / small,
  };
}

function lookUp(table: s_item_type, ids: readonly number[]): void {
  for (let i = 0; i < LOOK_UPS; i++) if (!table.Query(ids[i % ids.length])) throw new Error('a row is missing');
}

/** Compares reading the configuration archive with parsing it, and looking up rows in a large table with a small one. */
export async function bench(): Promise<Figure[]> {
  useTestHost();
  return [...(await reading()), lookingUp()];
}
