/** The monsters of maps. Fights, previews and monster lists all ask `guardsOf`, so they agree. */
import { IsBoss } from '#game/data/itemKinds';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { MapType } from '#wire/MapType';
import { strengthened } from '#world/battle/health';
import type { LineUp } from '#world/battle/rules';
import { monsters } from '#world/content/tables/heroes';
import { Cases } from './additions';
import type { GameServer } from './GameServer';
import { heroOf } from './heroOf';
import { lineUpOfHeroes } from './lineUps';
import type { Tables } from './Tables';

/** The positions of the monsters, with the leader in front. */
const PLACES = [2, 5, 4, 6, 8];
/** The factors for the guards' HP and attack. With fewer HP and more attack than heroes, a fight takes less than a minute. */
const [BRITTLE, FIERCE] = [0.4, 1.4];

/** After so many blows a leader uses his special skill. One who has others behind him falls sooner than a boss. */
const RAGE = { boss: 6, leader: 3 };

/** Lets modes define their own guards by map type: `mapGuards.add(MapType.guildBoss, (server, map) => …)`. */
export const mapGuards = new Cases<(server: GameServer, map: s_sgmap_item, field: number) => LineUp>('guards of map type');

/** The guards of a map's field. The first field is 1. */
export function guardsOf(server: GameServer, map: s_sgmap_item, field = 1): LineUp {
  return mapGuards.find(server, map.sk_activity_type)?.(server, map, field) ?? usualGuardsOf(server.tables, map, field);
}

/**
 * The usual guards: the card in `sk_lookface` and four monsters, with the total power `sk_battle_power`. A boss is alone, and the first
 * maps of the main line have fewer guards.
 */
export function usualGuardsOf(tables: Tables, map: s_sgmap_item, field = 1): LineUp {
  const { sk_id, sk_activity_type, sk_lookface, sk_name, sk_battle_power } = map;
  const stage = sk_id % 1000;
  const others = Object.keys(monsters)
    .map(Number)
    .filter((type) => type !== sk_lookface);
  const followers = others.map((_, i) => others[(i + (stage % 4) + 2 * (field - 1)) % others.length]);
  const leader = tables.row('s_card', { sk_id: sk_lookface }) ? [sk_lookface] : [];
  const count = sk_activity_type === MapType.mainLine ? 1 + Math.ceil(stage / 3) : PLACES.length;
  return monstersOf(tables, sk_name, [...leader, ...followers].slice(0, IsBoss(sk_lookface) ? 1 : count), sk_battle_power || 1);
}

/** A line-up of up to five cards, with the leader first. Their level is chosen so that their total power is close to `power`. */
export function monstersOf(tables: Tables, name: string, cardTypes: readonly number[], power: number): LineUp {
  const types = cardTypes.slice(0, PLACES.length);
  const at = (u8Lev: number) => {
    const placed = types.map((idCardType, i) => [PLACES[i], heroOf(tables, { idCard: 0, idCardType, u8Lev })]);
    return lineUpOfHeroes(tables, { name, lookFace: types[0] }, Object.fromEntries(placed));
  };
  let [low, high] = [1, tables.rows('s_card_lev').length];
  while (low < high) {
    const middle = Math.ceil((low + high) / 2);
    [low, high] = at(middle).power <= power ? [middle, high] : [low, middle - 1];
  }
  // HP and attack are adjusted to reach the exact power.
  const nearest = at(low);
  const part = power / (nearest.power || power);
  const { fighters, ...side } = strengthened(nearest, { hp: part * BRITTLE, attack: part * FIERCE });
  const leader = fighters[PLACES[0]];
  const hasSpecial = leader.skills.length > 1;
  const rage = hasSpecial ? RAGE[types.length > 1 ? 'leader' : 'boss'] : 0;
  return { ...side, power, fighters: { ...fighters, [PLACES[0]]: { ...leader, boss: true, rage } } };
}
