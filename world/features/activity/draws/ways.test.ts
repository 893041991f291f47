import { expect, it } from 'vitest';
import { Func } from '#wire/Func';
import { documents } from '#world/content/tables/documents';
import { rowsOf } from '#world/content/tables/table';
import { Tables } from '#world/game/Tables';
import { allActivities } from '../frame/calendar/found';
import { levelOf } from '../frame/calendar/state';
import { functionOfAct } from '../frame/records';

it('an item leads to an activity from the level on at which players get it', () => {
  const levels = new Map(rowsOf(documents(), 's_getway_detail').map((row) => [row.sk_id, row.sk_open_param1]));
  const ways = rowsOf(documents(), 's_item_getway').flatMap(({ sk_getway, sk_go_getway }) => [sk_getway, sk_go_getway].flat());
  const tables = new Tables(documents());
  // Nobody sees a page before the hubs open.
  const seenFrom = (level: unknown) => Math.max(Number(level), Number(levels.get(Func.activityHub)));
  const wrong = allActivities.filter((activity) => {
    const func = functionOfAct(activity.id);
    return ways.includes(func) && seenFrom(levels.get(func)) !== seenFrom(levelOf(tables, activity));
  });
  expect(wrong.map(({ title }) => title)).toEqual([]);
});
