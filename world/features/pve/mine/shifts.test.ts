import { expect, it } from 'vitest';
import { HOUR_S } from '#platform/time/durations';
import * as wire from '#wire/MsgT7VQ2';
import { documents } from '#world/content/tables/documents';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { veinIdOf } from './content';
import { holderOf, holdingAt, miners, vacate } from './holdings';

const MONDAY = Date.parse('2026-01-05T08:00:00+08:00');

it('residents who relieve each other are paid once for each hour, and are seen on veins that were free before', () => {
  const server = openServer({ tables: new Tables(documents()), clock: () => MONDAY, ageDays: 70 });
  const ada = new RawClient(server).enter(1001).say(wire.QueryInfo, { group: 2 });
  const [kept, freed] = [1, 8].map((pos) => veinIdOf(2, pos));
  const pointsOfHolder = () => miners.of(holderOf(server, holdingAt(server, kept))?.player ?? expect.fail('nobody digs')).points.today;
  const anHour = pointsOfHolder() / 2;
  const holding = holdingAt(server, freed);
  if (holding) vacate(server, holding);
  ada.heard(wire.OreVeinBattleInfo);

  for (const hours of [6, 1]) server.world.pass(hours * HOUR_S);
  expect(pointsOfHolder()).toBe(9 * anHour);
  const occupants = ada.heard(wire.OreVeinBattleInfo).flat();
  expect(occupants.findLast(({ sk_id }) => sk_id === freed)?.idUser).toBe(holdingAt(server, freed)?.idPlayer);
});
