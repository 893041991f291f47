import { expect, it } from 'vitest';
import { DAY_S, HOUR_S } from '#platform/time/durations';
import { Item } from '#wire/Item';
import { documents } from '#world/content/tables/documents';
import { mailbox } from '#world/game/mail';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { enrol, membership } from '../league/league';

it('a box that was not claimed comes by mail once, also to who is away while no server runs', () => {
  const server = openServer({ tables: new Tables(documents()), ageDays: 20 });
  const players = [1, 2, 3, 4].map((uid) => {
    new RawClient(server).enter(uid).hangUp();
    return server.players.filter((player) => player.uid === uid)[0];
  });
  const [, claimed, idle] = players;
  for (const player of players.slice(0, 3)) enrol(server.actor(player));
  // What is enough for the first box is enough for the best one.
  for (const player of players) membership.of(player).stagePoints[1] = player === idle ? 1 : 10;
  membership.of(claimed).stagesClaimed.push(1);
  const boxes = () =>
    players.map((player) =>
      mailbox.of(player).mails.flatMap(({ title, time, goods }) => (title.startsWith('The box') ? { title, time, goods } : [])),
    );
  // Stage 2 ends on day 21. From then on the window does not show stage 1.
  server.world.pass(HOUR_S);
  expect(boxes().flat()).toEqual([]);
  server.world.pass(5 * DAY_S);
  const goods = [
    { itemType: Item.diamonds, amount: 100 },
    { itemType: Item.familyCrest, amount: 200 },
    { itemType: Item.breakthroughStone, amount: 40 },
  ];
  expect(boxes()).toEqual([[{ title: 'The box of stage 1', time: 16 * HOUR_S, goods }], [], [], []]);
});
