import { expect, it } from 'vitest';
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { documents } from '#world/content/tables/documents';
import { amountOf, setAttribute } from '#world/game/goods';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer, rulesOf } from '#world/game/testing/smallWorld';

it('a task is moved on by residents and players, and pays once when it is over', () => {
  const server = openServer({ clock: () => 1e12, ageDays: 2, tables: new Tables(documents()), rules: rulesOf({}, 'activity/serverTasks') });
  const ada = new RawClient(server).enter(1001);
  const [player] = server.players;
  const before = amountOf(player, Item.diamonds);
  const gainOfClaim = () => {
    ada.say(wire.CreateQueryUserRecvActiveTaskGiftReq, { taskType: 1 });
    return amountOf(player, Item.diamonds) - before;
  };
  setAttribute(server.actor(player), Attr.teamLevel, 20);
  expect([ada.heard(wire.parseSvrActiveTaskInfo), gainOfClaim()]).toEqual([[{ taskType: 1, value: 16 }], 0]);
  server.world.pass(DAY_S);
  expect([gainOfClaim(), gainOfClaim()]).toEqual([100, 100]);
  expect(
    ada
      .heard(wire.parseUserSvrActiveTaskList)
      .at(-1)
      ?.map(({ hasGet }) => hasGet),
  ).toEqual([1, 0, 0, 0]);
});
