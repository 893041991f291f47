import { expect, it } from 'vitest';
import { DAY_S, WEEK_S } from '#platform/time/durations';
import { gameServers } from '#world/account/servers';
import { timeOf } from '#world/game/testing/calendar';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer, rulesOf } from '#world/game/testing/smallWorld';
import { World, type WorldState } from '#world/game/World';
import { EXTRA_SKILLS, LEADER_SKILLS } from './skills';
import { serversOfWar, warOf } from './war';

const MONDAY = timeOf('2026-01-05 09:00', 0);

function open(state?: WorldState): World {
  const world = new World(() => MONDAY, state);
  const rules = rulesOf({}, 'pvp/serverBattle');
  for (const { id, ageDays } of gameServers) openServer({ id, ageDays, world, rules });
  return world;
}

it('lets the youngest server join when its task is over, and one of the five sit out in turn, also in a world from before the turns', () => {
  const before = open();
  before.pass(4 * DAY_S);
  const saved = JSON.parse(JSON.stringify(before.state));
  delete saved.parts['pvp/serverBattle'].idSittingOut;

  // The youngest server has become ready today, on Friday. The running war keeps its four.
  const world = open(saved);
  const weeks = Array.from({ length: 8 }, (_, week) => {
    if (week) world.pass(WEEK_S);
    return serversOfWar(world.servers[0]);
  });
  expect(weeks).toEqual([
    [1, 2, 4, 5],
    [2, 4, 5, 6],
    [1, 4, 5, 6],
    [1, 2, 5, 6],
    [1, 2, 4, 6],
    [1, 2, 4, 5],
    [2, 4, 5, 6],
    [1, 4, 5, 6],
  ]);
});

it('still knows the skills of a war that an older world has saved', () => {
  const world = open();
  world.pass(4 * DAY_S);
  const [server] = world.servers;
  const [camp] = warOf(server).groups[0].camps;
  Object.assign(camp, { skills: [3820001], offered: [3820008, 3820011] });
  new RawClient(server).enter(1001);
  expect(camp).toMatchObject({ skills: [LEADER_SKILLS[0].id], offered: [LEADER_SKILLS[7].id, EXTRA_SKILLS[0].id] });
});
