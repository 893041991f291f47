import { expect } from 'vitest';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { CreateSacrifice, OnSacrificeRet } from '#wire/MsgCard2';
import {
  Create_BattleReq,
  CreateBattleAwardReq,
  CreateCancelMultiFieldMapReq,
  CreateSweepMap,
  OnSweepMapRet,
  parseActivityMapInfo,
} from '#wire/MsgVD';
import { amountOf } from '#world/game/goods';
import { mapOf } from '#world/game/mapModes';
import { road } from '#world/game/testing/road';
import { elementFloor } from '../elementTower/content';
import { trialFloor } from '../trialTower/content';

road('the server refuses what no client would ask', {}, async (player) => {
  const bob = player.meet('bob', { veteran: true });
  const record = player.recordOf('bob');
  const awards = () => Object.keys(record.awards).map(Number);
  const CLOSED_TODAY = elementFloor(2, 3);
  for (const mapId of [trialFloor(12), trialFloor(14), CLOSED_TODAY]) bob.say(Create_BattleReq, { mapId });
  bob.say(Create_BattleReq, { mapId: trialFloor(13), field: 2 });
  expect(awards()).toEqual([]);

  const sweeps = [
    [13, 1],
    [4, 1],
    [12, 0],
    [12, 3],
    [12, 2],
  ];
  for (const [floor, count] of sweeps) bob.say(CreateSweepMap, { mapId: trialFloor(floor), count });
  expect(bob.heard(OnSweepMapRet).map(({ suc }) => suc)).toEqual([0, 0, 0, 0, 1]);
  for (const count of [4, 3, 1]) bob.say(CreateSacrifice, { buyType: BuyType.trialTowerSweep, count });
  expect(bob.heard(OnSacrificeRet).map(({ suc }) => suc)).toEqual([0, 1, 0]);

  // Two victories on the same floor bring its gift only once.
  const diamonds = () => amountOf(player.recordOf('bob'), Item.diamonds);
  const before = diamonds();
  for (let n = 0; n < 2; n++) bob.say(Create_BattleReq, { mapId: trialFloor(13) });
  for (const idAward of Object.keys(player.recordOf('bob').awards).map(Number)) bob.say(CreateBattleAwardReq, { idAward });
  expect(diamonds() - before).toBe(20);
});

road('a map with several fields is passed when all are won', {}, async (player) => {
  const bob = player.meet('bob', { veteran: true });
  const mapId = trialFloor(13);
  const map = mapOf(player.server, mapId);
  if (!map) throw new Error('the floor is missing');
  const win = (field: number) => {
    bob.say(Create_BattleReq, { mapId, field });
    for (const idAward of Object.keys(player.recordOf('bob').awards).map(Number)) bob.say(CreateBattleAwardReq, { idAward });
    return told();
  };
  const told = () => {
    const info = bob
      .heard(parseActivityMapInfo)
      .flat()
      .findLast(({ AType }) => AType === MapType.trialTower);
    return [info?.nCurMap, info?.nMultiFieldFlag];
  };
  map.sk_battle_field_num = 2;
  try {
    expect(win(2)).toEqual([mapId - 1, 0b10]);
    bob.say(CreateCancelMultiFieldMapReq, { mapType: MapType.trialTower });
    expect([told(), win(1), win(2)]).toEqual([
      [mapId - 1, 0],
      [mapId - 1, 0b01],
      [mapId, 0],
    ]);
  } finally {
    map.sk_battle_field_num = 1;
  }
});
