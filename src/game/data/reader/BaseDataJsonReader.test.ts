import { expect, it } from 'vitest';
import { setLogSink } from '#platform/log';
import { BaseDataJsonReader } from './BaseDataJsonReader';
import type { Key, KeyMap } from './KeyMap';

class Row {
  sk_id = 0;
  sk_group = '';
  sk_lev = 0;

  get isHigh(): boolean {
    return this.sk_lev > 1;
  }
}

class s_sample extends BaseDataJsonReader<Row> {
  protected override readonly rowCls = Row;
  readonly all = this.list('sk_group');
  readonly newest = this.last((row) => row.sk_lev % 2);
  readonly oldest = this.first('sk_group', 'sk_lev');
  readonly highestOf = this.highest('sk_lev', 'sk_group');
  readonly byId = this.list('sk_id');
  readonly inOrder = this.listOf((row) => row.sk_id);
  Query(first: Key, second?: Key): Row | undefined {
    return this.row(first, second);
  }
}

function table(rows: unknown[][] | undefined, keyIndex?: number[], key = 's_sample_json'): s_sample {
  const t = new s_sample();
  t.Init(key, { s_sample: rows, s_sample_field: ['sk_id', 'sk_group', 'sk_lev'], s_sample_keyIndex: keyIndex });
  return t;
}

const rows = [
  [10, 'a', 1],
  [2, 'b', 2],
  [10, 'a', 3],
];

it('keys rows by the path that the archive gives', () => {
  const one = table(rows, [0]);
  expect(one.Query('10')?.sk_lev).toBe(3);
  expect(Object.keys(one.mapItems)).toEqual(['2', '10']);
  expect(one.all.get('a').map((r) => r.sk_lev)).toEqual([1, 3]);

  const two = table(rows, [1, 2]);
  expect(two.Query('a', 3)?.sk_id).toBe(10);
  expect(Object.keys(two.getItem('a') as unknown as KeyMap<Row>)).toEqual(['1', '3']);

  const none = table(rows, []);
  expect([Object.keys(none.mapItems).length, none.all.get('a').length]).toEqual([0, 2]);
});

it('finds the same rows by single keys as in a walk, also when more rows follow', () => {
  const t = table(
    [
      [2, 'b', 1],
      [10, 'a', 2],
      [10, 'a', 3],
      [11, 'a', 1],
    ],
    [0],
  );
  const ten = t.Query('10');
  expect([ten?.sk_lev, t.Query(3), t.Query('010'), t.Query('')]).toEqual([3, undefined, undefined, undefined]);
  const list = t.byId.get(10);
  expect([list.map((row) => row.sk_lev), t.byId.get(12)]).toEqual([[2, 3], []]);
  expect([Object.keys(t.mapItems), t.mapItems[10] === ten]).toEqual([['2', '10', '11'], true]);
  expect([Object.keys(t.byId.map()), t.byId.map()[10] === list]).toEqual([['2', '10', '11'], true]);

  t.init_sub(['sk_id', 'sk_lev'], [10, 4], [0]);
  t.init_sub(['sk_id', 'sk_lev'], [1, 5], [0]);
  expect([t.Query(10)?.sk_lev, t.Query(2)?.sk_lev, Object.keys(t.mapItems)]).toEqual([4, 1, ['1', '2', '10', '11']]);
  expect(t.byId.get(10).map((row) => row.sk_lev)).toEqual([2, 3, 4]);
});

it('makes one record of all rows with the same first value when there is no key path', () => {
  const t = table([
    [10, 'a', 1],
    [10, 'b'],
  ]);
  expect(t.Query(10)).toMatchObject({ sk_id: 10, sk_group: 'b', sk_lev: undefined });
  expect(t.all.get('a')[0]).toBe(t.Query(10));
});

it('reads a column that the archive lacks as empty, and takes one that the class does not know', () => {
  const t = new s_sample();
  t.Init('s_sample_json', { s_sample: [['__proto__', 7]], s_sample_field: ['sk_name', 'sk_more'] });
  expect(t.Query('__proto__')).toEqual({ sk_id: 0, sk_group: '', sk_lev: 0, sk_name: '__proto__', sk_more: 7 });
});

it('files rows first, last or as lists', () => {
  const t = table(rows, [0]);
  expect([t.newest.get(1)?.sk_lev, t.oldest.get('a', 1)?.sk_lev]).toEqual([3, 1]);
  expect(t.all.get('constructor')).toEqual([]);
});

it('files rows by a limit, and simply all of them', () => {
  const t = table([...rows, [11, 'a', 3]], [0]);
  expect([t.highestOf.get('a'), t.highestOf.row('a')?.sk_id, t.highestOf.get('z')]).toEqual([3, 10, 0]);
  expect([t.inOrder.get(), table([]).inOrder.get()]).toEqual([[10, 2, 10, 11], []]);
});

it('walks through an index in key order', () => {
  const t = table(
    [
      [1, 'b', 10],
      [2, 'a', 9],
      [3, 'b', 2],
    ],
    [0],
  );
  expect(t.oldest.values('b').map((row) => row.sk_id)).toEqual([3, 1]);
  expect(t.oldest.values().map((row) => row.sk_id)).toEqual([3, 1, 2]);
  expect([Object.keys(t.oldest.map('b')), t.oldest.below('z'), t.oldest.values('z')]).toEqual([['2', '10'], undefined, []]);
});

it('survives documents that are not what they should be', () => {
  const log: string[] = [];
  setLogSink((_level, text) => log.push(text));
  expect(new s_sample().Init('s_sample_json', { s_sample: rows })).toBe(false);
  expect(new s_sample().Init('s_sample_json', { s_sample: rows, s_sample_field: ['sk_id'], s_sample_keyIndex: [0, 3] })).toBe(false);
  for (const name of ['isHigh', '__proto__', 7])
    expect(new s_sample().Init('s_sample_json', { s_sample: rows, s_sample_field: ['sk_id', name] })).toBe(false);
  expect(log).toEqual([
    's_sample_json新格式错误。。',
    's_sample_json: there is no key column 3',
    's_sample_json: a column cannot be called "isHigh"',
    's_sample_json: a column cannot be called "__proto__"',
    's_sample_json: a column cannot be called 7',
  ]);
  expect(Object.keys(table(undefined).mapItems)).toEqual([]);
  expect(Object.keys(table([[], [1]], [0]).mapItems)).toEqual(['1']);
});
