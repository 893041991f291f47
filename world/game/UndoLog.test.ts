import { expect, it } from 'vitest';
import { UndoLog } from './UndoLog';

const fresh = () => ({
  gold: 5,
  marks: [1, 2, 3],
  bag: { 7: { amount: 2 }, 9: { amount: 4 } } as Record<number, { amount: number }>,
  list: [{ id: 1 }, { id: 2 }],
});
type Data = ReturnType<typeof fresh>;

const changes: Record<string, (data: Data) => void> = {
  'a value': (data) => data.gold--,
  'a new record': ({ bag }) => void (bag[8] = { amount: 1 }),
  'a deleted record': ({ bag }) => void delete bag[7],
  'a record that is replaced and changed again': ({ bag }) => {
    bag[7] = { amount: 1 };
    bag[7].amount++;
  },
  'a longer list': ({ marks }) => void marks.push(4, 5),
  'a shorter list': ({ marks }) => void marks.splice(0, 2),
  'an emptied list': ({ marks }) => void (marks.length = 0),
  'a sorted list': ({ marks }) => void marks.sort((a, b) => b - a),
  'a filtered list': (data) => {
    data.list = data.list.filter(({ id }) => id > 1);
    data.list[0].id = 3;
  },
};

it.each(Object.entries(changes))('undoes %s when a step fails, and only then', (_, change) => {
  const [data, log, changed] = [fresh(), new UndoLog(), fresh()];
  change(changed);
  const watched = log.watch(data);
  const fail = () => {
    change(watched);
    expect(data).toEqual(changed);
    throw new Error('too late');
  };
  expect(() => log.whole(fail)).toThrow('too late');
  expect(data).toEqual(fresh());

  const failAfterwards = () => {
    log.whole(() => change(watched));
    throw new Error('too late');
  };
  expect(() => log.whole(failAfterwards)).toThrow('too late');
  expect(data).toEqual(fresh());

  log.whole(() => change(watched));
  expect(() => log.whole(fail.bind(null))).toThrow();
  // Nothing of the log remains in the data: a proxy could not be cloned.
  expect(structuredClone(data)).toEqual(changed);
});
