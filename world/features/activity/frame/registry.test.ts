import '#game/ui/allWindows';
import { expect, it } from 'vitest';
import { givenTwice, knownAct } from '#game/ui/activity/frame/registry';
import { allActivities } from './calendar/found';

it('no feature says of an activity what another has said', () => {
  expect(givenTwice).toEqual([]);
});

it('every activity with a tab has a page', () => {
  expect(allActivities.filter(({ id, tab }) => tab && !knownAct(id).page && !knownAct(id).ownWindow).map(({ id }) => id)).toEqual([]);
});
