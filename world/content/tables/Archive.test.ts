import { expect, test } from 'vitest';
import { idsOf } from '../ids';
import { Archive } from './Archive';
import { tablesOf } from './rows';
import { type Documents, groupedTable, rowsOf, table } from './table';

function join(...parts: Documents[]) {
  const problems: string[] = [];
  const archive = new Archive((problem) => problems.push(problem));
  for (const [i, part] of parts.entries()) archive.add('abc'[i], part);
  return { documents: archive.documents, problems };
}

const pets = (...ids: number[]) =>
  table(
    's_pet',
    ['sk_id'],
    ids.map((sk_id) => ({ sk_id })),
  );
const gift = (sk_id: number) => groupedTable('s_gift', ['sk_id'], [{ sk_id }, { sk_id }]);

test('rows of several files are joined, with the columns of all', () => {
  const { documents, problems } = join(pets(1), table('s_pet', ['sk_id'], [{ sk_id: 2, sk_name: 'Rex' }]), { ...gift(1), ...pets() });
  expect(rowsOf(documents, 's_pet')).toEqual([
    { sk_id: 1, sk_name: '' },
    { sk_id: 2, sk_name: 'Rex' },
  ]);
  expect([rowsOf(documents, 's_gift').length, problems]).toEqual([2, []]);
});

test('other documents are joined member by member', () => {
  const { documents } = join({ roles_json: { roles: { 1: { look: 'a' } } } }, { roles_json: { roles: { 2: { look: 'b' } } } });
  expect(documents.roles_json).toEqual({ roles: { 1: { look: 'a' }, 2: { look: 'b' } } });
});

test.each<[string, Documents[]]>([
  ['s_pet 2 is given twice: in a and in b', [pets(1, 2), pets(2, 3)]],
  ['s_pet 1 is given twice: in a and in a', [pets(1, 1)]],
  ['s_gift 7 is given twice: in a and in c', [gift(7), gift(8), gift(7)]],
  ['icon_json.item_5 is given twice: in a and in b', [{ icon_json: { item_5: 'x' } }, { icon_json: { item_5: 'y' } }]],
  ['table s_pet has the key [sk_id] in a and [sk_lev] in b', [pets(1), table('s_pet', ['sk_lev'], [{ sk_lev: 1 }])]],
])('%s', (problem, parts) => {
  expect(new Set(join(...parts).problems)).toEqual(new Set([problem]));
});

test('short forms become rows', () => {
  const { documents } = join(...tablesOf({ settings: { STEPS: '1,2' }, privileges: { 83: [0, 2] }, prices: { 61: [0, 50] } }));
  expect(rowsOf(documents, 's_config')).toEqual([{ sk_id: 'STEPS', sk_val: 0, sk_comment: '1,2' }]);
  expect(rowsOf(documents, 's_vip2')).toMatchObject([{ sk_id: 83, sk_vip0: 0, sk_vip1: 2, sk_vip9: 2 }]);
  expect(rowsOf(documents, 's_sacrifice_price')[1]).toMatchObject({ sk_type: 61, sk_count: 2, sk_emoney_price: 50 });
});

test('a block of ids ends before the next begins', () => {
  expect(idsOf('hub', 99).item(99) + 1).toBe(idsOf('bag', 0).item(0));
  expect(() => idsOf('hub', 0).item(100)).toThrow();
});
