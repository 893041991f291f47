import { expect, it } from 'vitest';
import { documents } from '#world/content/tables/documents';
import { rowsOf } from '#world/content/tables/table';
import { allActivities } from '../frame/calendar/found';
import { levelOfGroup } from '../frame/calendar/groups';
import { functionOfAct } from '../frame/records';

it('an item leads to an activity from the level on at which players get it', () => {
  const levels = new Map(rowsOf(documents(), 's_getway_detail').map((row) => [row.sk_id, row.sk_open_param1]));
  const ways = rowsOf(documents(), 's_item_getway').flatMap(({ sk_getway, sk_go_getway }) => [sk_getway, sk_go_getway].flat());
  const wrong = allActivities.filter(({ id, schedule, tab, level = levelOfGroup(tab?.group) }) => {
    const func = functionOfAct(id);
    return schedule && ways.includes(func) && levels.get(func) !== level;
  });
  expect(wrong.map(({ title }) => title)).toEqual([]);
});
