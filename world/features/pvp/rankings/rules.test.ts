import { expect, it } from 'vitest';
import * as wire from '#wire/MsgCard2';
import { rankings, rankPlayers } from '#world/game/rankings';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer, rulesOf } from '#world/game/testing/smallWorld';

const BY_NAME = 9001;

it('tells the places that were asked for and the own one; an unknown ranking is empty', () => {
  const byName = rankings.add(BY_NAME, ({ server }) => rankPlayers(server, ({ player }) => player.name.length));
  const server = openServer({ rules: rulesOf({ 'a/names': { adds: [byName] } }, 'pvp/rankings') });
  const [ada] = ['Ada', 'Brannock', 'Odile'].map((name, i) => new RawClient(server).enter(i + 1, name));
  ada.say(wire.CreateToptenzQuery, { topType: BY_NAME, first: 1, last: 19 });
  ada.say(wire.CreateToptenzQuery, { topType: BY_NAME + 1, first: 0, last: 19 });
  expect(ada.heard(wire.parseToptenzInfoStart)).toMatchObject([
    { amount: 3, myPos: 2, myVal: 3 },
    { amount: 0, myPos: -1 },
  ]);
  expect(ada.heard(wire.parseToptenzInfoUser)).toMatchObject([
    { pos: 1, name: 'Odile', val: 5, GsId: 1 },
    { pos: 2, name: 'Ada' },
  ]);
  expect(ada.heard(wire.parseToptenzInfoEnd)).toHaveLength(2);
});
