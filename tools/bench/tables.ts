import { BaseDataJsonReader } from '#game/data/reader/BaseDataJsonReader';
import type { Key } from '#game/data/reader/KeyMap';

class BenchTable extends BaseDataJsonReader {
  Query(key: Key): object | undefined {
    return this.getItem(key);
  }
}

const TABLES = 275;
const ROWS = 200_000;
const fields = ['sk_id', 'sk_name', 'sk_quality', 'sk_group', 'sk_lev', 'sk_item_type', 'sk_item_num', 'sk_desc'];

function document(rows: number, first = 1): Record<string, unknown> {
  return {
    t: Array.from({ length: rows }, (_, i) => [first + i, `name ${i}`, i % 11, i % 97, i % 60, 100000 + i, i * 3, `text of row ${i}`]),
    t_field: fields,
    t_keyIndex: [0],
  };
}

/** The best of several runs: what the work costs when nothing else disturbs it. */
function best(run: () => void, times = 7): number {
  let least = Number.POSITIVE_INFINITY;
  for (let i = 0; i < times; i++) {
    const start = performance.now();
    run();
    least = Math.min(least, performance.now() - start);
  }
  return least;
}

function heapAfter(run: () => unknown): number {
  globalThis.gc?.();
  const before = process.memoryUsage().heapUsed;
  const kept = run();
  globalThis.gc?.();
  return kept ? process.memoryUsage().heapUsed - before : 0;
}

/** Reading the configuration archive against parsing it, and looking up in a large table against a small one. */
export async function bench(): Promise<{ name: string; value: string; against: string; ratio: number }[]> {
  const text = JSON.stringify(Array.from({ length: TABLES }, (_, i) => document(Math.round(ROWS / TABLES), i * 100000)));
  const parsed = JSON.parse(text) as Record<string, unknown>[];
  const read = () =>
    parsed.map((doc) => {
      const table = new BenchTable();
      table.Init('t_json', doc);
      return table;
    });
  const reading = best(read);
  const parsing = best(() => JSON.parse(text));
  const lookup = (rows: number) => {
    const table = new BenchTable();
    table.Init('t_json', document(rows));
    return best(() => {
      for (let i = 0; i < 1_000_000; i++) table.Query(1 + (i % 100));
    });
  };
  const small = lookup(100);
  const large = lookup(100_000);
  const figures = [
    {
      name: 'read 275 tables, 200,000 rows',
      value: `${reading.toFixed(0)} ms`,
      against: `JSON.parse ${parsing.toFixed(0)} ms`,
      ratio: reading / parsing,
    },
    {
      name: 'a million look-ups, 100,000 rows',
      value: `${large.toFixed(1)} ms`,
      against: `100 rows ${small.toFixed(1)} ms`,
      ratio: large / small,
    },
  ];
  if (globalThis.gc) {
    const tables = heapAfter(read);
    const json = heapAfter(() => JSON.parse(text));
    const mb = (bytes: number) => `${(bytes / 1e6).toFixed(0)} MB`;
    figures.push({ name: 'memory of these tables', value: mb(tables), against: `JSON.parse ${mb(json)}`, ratio: tables / json });
  }
  return figures;
}
