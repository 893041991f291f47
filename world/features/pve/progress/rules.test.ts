import { expect, it, vi } from 'vitest';
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { CreateMSGT7VQ_BUYTowerTokenReq, OnBUYTowerTokenRet } from '#wire/Msgh5new';
import { documents } from '#world/content/tables/documents';
import { attributeOf } from '#world/game/goods';
import { mapOf } from '#world/game/mapModes';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { trialFloor } from '../trialTower/content';
import { progressIn, progressOn } from './progress';

it('fights on a map are bought back only when some are used', () => {
  const server = openServer({ tables: new Tables(documents()) });
  const ada = new RawClient(server).enter(1001);
  const [session] = server.playing;
  const mapId = trialFloor(1);
  vi.spyOn(server.tables, 'privilege').mockReturnValue(9);
  Object.assign(mapOf(server, mapId) ?? {}, { sk_atk_num: 3 });
  const before = attributeOf(session.player, Attr.diamonds);
  const buy = () => {
    const [answer] = ada.say(CreateMSGT7VQ_BUYTowerTokenReq, { mapId }).heard(OnBUYTowerTokenRet);
    return [answer.ok, attributeOf(session.player, Attr.diamonds) - before, progressOn(session, mapId).fightsToday];
  };
  expect(buy()).toEqual([0, 0, 0]);
  progressOn(session, mapId).fightsToday = 2;
  expect([buy(), buy()]).toEqual([
    [1, -50, 0],
    [0, -50, 0],
  ]);
});

it('keeps bought tries over midnight, and gives the free ones anew', () => {
  const server = openServer({ tables: new Tables(documents()) });
  new RawClient(server).enter(1001);
  const own = progressIn(server.playing[0], MapType.trialTower);
  const nextDay = () => {
    server.world.pass(DAY_S);
    return own.tries;
  };
  const free = own.tries;
  expect([free, nextDay()]).toEqual([2, 2]);
  Object.assign(own, { tries: free + 3, boughtToday: 3 });
  expect([nextDay(), nextDay()]).toEqual([5, 5]);
  own.tries = 1;
  expect(nextDay()).toBe(3);
});
