import { beforeAll, expect, it } from 'vitest';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { CreateQueryCardInfo, OnCardInfo } from '#wire/MsgCard2';
import { parseSGMapMonsterInfo, QueryMonsterReq } from '#wire/Msgh5new';
import * as wire from '#wire/MsgT7VQ2';
import { documents } from '#world/content/tables/documents';
import type { GameServer } from '#world/game/GameServer';
import { isOnline, residentsOf } from '#world/game/residents';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { World } from '#world/game/World';

const MAP = 100012;
const tables = new Tables(documents());
let servers: GameServer[];
let ada: RawClient;

beforeAll(() => {
  const world = new World(() => 0);
  servers = [1, 2].map((id) => openServer({ id, world, tables }));
  ada = new RawClient(servers[0]).enter(1001);
});

it('each server has residents of its own, from weak to strong, and some of them are away', () => {
  const all = servers.flatMap(residentsOf).map(({ player }) => player);
  const heroIds = all.flatMap(({ heroes }) => Object.keys(heroes));
  expect(new Set(heroIds).size).toBe(heroIds.length);
  const own = residentsOf(servers[0]);
  expect(new Set(own.map(({ player }) => player.name)).size).toBe(own.length);
  expect(own.length).toBeGreaterThanOrEqual(36);
  expect(Math.min(...all.map(({ id }) => id))).toBeGreaterThan(1_000_000);
  expect(new Set(own.map(isOnline))).toEqual(new Set([true, false]));
  const powers = own.map(({ player }) => player.attributes[Attr.battlePower]);
  expect(Math.max(...powers)).toBeGreaterThan(20 * powers[0]);
});

it('tells the formation, a hero and a eudemon of somebody on another server', () => {
  const [{ player }] = residentsOf(servers[1]).slice(-1);
  const { id, name, formations, heroes } = player;
  const { posObj, nBattlePower } = formations[FormType.contest2];
  const [details] = ada.say(wire.CreateUserDetailInfoReq, { id, formType: FormType.contest2 }).heard(wire.parsePlayerInfoAdd);
  expect(details).toMatchObject({ id, name, gs_id: 2, power: nBattlePower, u32FomationHpPercent: 10_000 });
  expect(details.cards.map(({ idCard, pos }) => [idCard, pos])).toEqual(posObj.flatMap((idCard, i) => (idCard ? [[idCard, i + 1]] : [])));

  const [{ idCard }] = details.cards;
  expect(ada.say(CreateQueryCardInfo, { idUser: id, idCard }).heard(OnCardInfo)).toMatchObject([heroes[idCard]]);
  const [idEudemon] = formations[FormType.main].posEudemon;
  ada.say(wire.CreateQueryEudemonsInfo, { idUser: id, idEudemon }).say(wire.CreateQueryEudemonsInfo, { idUser: id, idEudemon: 5 });
  expect(ada.heard(wire.parseOtherEudemonInfo)).toMatchObject([{ idEudemon }]);
  expect(ada.heard(wire.OnQueryEudemonsInfoRet)).toEqual([{ idEudemon: 5 }]);
});

it('tells of robots and of the guards of maps, and of nobody else', () => {
  for (const id of [2, 999, 1_999_999]) ada.say(wire.CreateUserDetailInfoReq, { id, queryType: E_QUERY_INFO_TYPE.eQIT_ROBOT });
  expect(ada.heard(wire.parsePlayerInfoAdd)).toMatchObject([{ id: 2, lev: 3 }]);

  const [guards] = ada.say(wire.CreateUserDetailInfoReq, { id: MAP, queryType: E_QUERY_INFO_TYPE.eQIT_MAP }).heard(wire.parsePlayerInfoAdd);
  const [monsters] = ada.say(QueryMonsterReq, { firstMap: MAP, lastMap: MAP + 1 }).heard(parseSGMapMonsterInfo);
  expect(guards.power).toBe(tables.row('s_sgmap', { sk_id: MAP })?.sk_battle_power);
  expect(monsters.map(({ mapId }) => mapId)).toEqual([MAP, MAP + 1]);
  expect(monsters[0].arrMonsterType).toEqual(guards.cards.map(({ card_type }) => card_type));
});
