/*
 * Imports all windows for their side effects, then compares what the client has registered with
 * the activities of the calendar.
 */
import '#game/ui/allWindows';
import { expect, it } from 'vitest';
import { knownAct } from '#game/ui/activity/frame/registry';
import { givenTwice } from '#game/ui/entrances';
import { allActivities } from './calendar/found';
import { Hub } from './calendar/groups';

it('no feature says of an activity or a function what another has said', () => {
  expect(givenTwice).toEqual([]);
});

it('every activity with a tab has a page', () => {
  const listed = allActivities.filter(({ tab }) => tab && tab.group !== Hub.unlisted);
  // The ids are compared, not a count, so a failure names the activities without a page.
  expect(listed.filter(({ id }) => !knownAct(id).page && !knownAct(id).ownWindow).map(({ id }) => id)).toEqual([]);
});
