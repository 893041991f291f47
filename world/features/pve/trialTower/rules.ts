import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { MapType } from '#wire/MapType';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { guardsOf } from '#world/game/guards';
import { lineUpOf } from '#world/game/lineUps';
import { holdRecord } from '#world/game/replays';
import { residentsOf } from '#world/game/residents';
import { placeOn, rulesOfModes } from '../progress/modes';
import { hasPassed, mapsOfMode } from '../progress/progress';
import { FIRST_SWEEP_FLOOR, FLOORS } from './content';

const LONG_TIME_FLOOR = 12;
/** A resident gets the record of a floor if his power is this many times that of its guards, so that he is sure to win. */
const SURE_VICTORY = 1.5;

/** The trial tower. Climbing uses up no attempts, and some sweeps are free each day. */
export function rules(): Feature {
  const { answers, adds } = rulesOfModes({
    type: MapType.trialTower,
    goal: AchieveType.trialTowerRewards,
    sweep: { from: FIRST_SWEEP_FLOOR },
    buy: { buyType: BuyType.trialTowerSweep, limit: ({ server }) => server.tables.setting('DESTINY_TOWER_BUY_SWEEP_NUM') },
  });
  return {
    longTimePlayer: (actor) => climbTo(actor, MapType.trialTower, LONG_TIME_FLOOR),
    resident: (actor, strength) => climbTo(actor, MapType.trialTower, Math.round(strength * (FLOORS - 2))),
    populate: setRecords,
    adds,
    answers,
  };
}

/** Marks all floors up to this one as passed, without any gift. `floor` counts from 1. */
export function climbTo(actor: Actor, mapType: number, floor: number): void {
  const map = mapsOfMode(actor.server, mapType)[floor - 1];
  if (map) placeOn(actor, map);
}

/** Gives the record of each floor to the weakest resident who is strong enough. */
function setRecords(server: GameServer): void {
  const residents = residentsOf(server);
  for (const map of mapsOfMode(server, MapType.trialTower)) {
    const isStrongEnough = ({ player }: Actor) => attributeOf(player, Attr.battlePower) >= SURE_VICTORY * map.sk_battle_power;
    const holder = residents.find((resident) => isStrongEnough(resident) && hasPassed(resident, map.sk_id));
    if (!holder) continue;
    const fights = [{ left: lineUpOf(holder), right: guardsOf(server, map), field: 1 }];
    holdRecord(holder, map.sk_id, { occasion: { mapId: map.sk_id }, fights, seed: map.sk_id, idBattle: server.newId(), idAward: 0 });
  }
}
