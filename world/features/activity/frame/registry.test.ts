import '#game/ui/allWindows';
import { expect, it } from 'vitest';
import { givenTwice, knownAct } from '#game/ui/activity/frame/registry';
import { allActivities } from './calendar/found';
import { Hub } from './calendar/groups';

it('no feature says of an activity what another has said', () => {
  expect(givenTwice).toEqual([]);
});

it('every activity with a tab has a page', () => {
  const listed = allActivities.filter(({ tab }) => tab && tab.group !== Hub.unlisted);
  expect(listed.filter(({ id }) => !knownAct(id).page && !knownAct(id).ownWindow).map(({ id }) => id)).toEqual([]);
});
