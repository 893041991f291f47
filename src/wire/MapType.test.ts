import { expect, it } from 'vitest';
import { MapType, mapIdOf } from './MapType';

it('numbers the maps as the servers do', () => {
  const { mainLine, trialTower, elementTower2, guildBattleMap } = MapType;
  expect([mapIdOf(mainLine, 1), mapIdOf(trialTower, 15), mapIdOf(elementTower2, 1), mapIdOf(guildBattleMap, 1)]).toEqual([
    100001, 2700015, 9300000, 10200000,
  ]);
});
