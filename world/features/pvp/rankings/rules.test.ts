import { expect, it } from 'vitest';
import { DAY_S } from '#platform/time/durations';
import * as wire from '#wire/MsgCard2';
import { CreateUserToptenzLikeReq, parseToptenzLikedUpdata, parseUserLikeAdd } from '#wire/MsgVD';
import { table } from '#world/content/tables/table';
import { rankings, rankPlayers } from '#world/game/rankings';
import { Tables } from '#world/game/Tables';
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

it('takes one like for each other player, up to the cap of the day', () => {
  const everybody = rankings.add(BY_NAME, ({ server }) => rankPlayers(server, () => 1));
  const tables = new Tables(table('s_toptenz_like_reward', ['sk_id'], [{ sk_id: BY_NAME, sk_max_count: 2 }]));
  const server = openServer({ tables, rules: rulesOf({ 'a/all': { adds: [everybody] } }, 'pvp/rankings') });
  const [ada] = ['Ada', 'Brannock', 'Odile', 'Pip'].map((name, i) => new RawClient(server).enter(i + 1, name));
  const [own, first, second, third] = server.players.map(({ id }) => id);
  const like = (...ids: number[]) => {
    for (const idUser of ids) ada.say(CreateUserToptenzLikeReq, { idUser, topType: BY_NAME });
  };
  like(own, first, first, second, third);
  server.world.pass(DAY_S);
  like(third);
  expect(ada.heard(parseToptenzLikedUpdata).map(({ idUser }) => idUser)).toEqual([first, second, third]);
  // The three refused requests are answered too.
  expect(ada.heard(parseUserLikeAdd)).toHaveLength(6);
});
