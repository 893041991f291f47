/** Creates players. The features define their initial data. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Absent, type Actor } from './Actor';
import { startOfDay } from './calendar';
import type { GameServer } from './GameServer';
import type { Player } from './Player';
import { refreshHeroes } from './power';

export type NewRole = Pick<Player, 'id' | 'uid' | 'name' | 'lookFace' | 'avatarUrl'>;

/** The team level of a long-time player. */
export const LONG_TIME_LEVEL = 60;
const LONG_TIME_DAYS = 60;

/** Adds a beginner to a server. */
export const newPlayer = (server: GameServer, role: NewRole): Player => addPlayer(server, role, {}, () => {});

/** Adds a player who has played for two months and has something of everything. Much of it waits to be claimed, used or looked at. */
export const longTimePlayer = (server: GameServer, role: NewRole): Player => addExperienced(server, role, ['longTimePlayer']);

/** Adds the same player as he is if he was in until yesterday, and has taken and used what he could. */
export const veteran = (server: GameServer, role: NewRole): Player => addExperienced(server, role, ['longTimePlayer', 'upToDate']);

function addExperienced(server: GameServer, role: NewRole, hooks: readonly ('longTimePlayer' | 'upToDate')[]): Player {
  const attributes = {
    [Attr.teamLevel]: LONG_TIME_LEVEL,
    [Attr.vipLevel]: 5,
    [Attr.roleCreateTime]: server.now - LONG_TIME_DAYS * DAY_S,
  };
  return addPlayer(server, role, attributes, (actor) => {
    for (const hook of hooks) server.eachFeature((feature) => feature[hook]?.(actor));
  });
}

/** Adds a simulated player, who has no account. `strength` is from 0 to 1. */
export function newResident(server: GameServer, role: Omit<NewRole, 'uid'>, strength: number): Player {
  return addPlayer(server, { ...role, uid: 0 }, {}, (actor) => server.eachFeature((feature) => feature.resident?.(actor, strength)));
}

/** Runs `newPlayer` of all features for which it has not run yet. */
export function beginFeatures(server: GameServer, player: Player): void {
  server.eachFeature((feature, name) => {
    if (!feature.newPlayer || player.begun.includes(name)) return;
    player.begun.push(name);
    feature.newPlayer(new Absent(server, player));
  });
}

/** Adds a player. `advanced` and `advance` turn a beginner into an advanced player. */
function addPlayer(server: GameServer, role: NewRole, advanced: Player['attributes'], advance: (actor: Actor) => void): Player {
  const attributes = {
    [Attr.teamLevel]: 1,
    [Attr.rechargedEMoney]: ZX_GLOBAL.DEF_EMONEY_TOTAL,
    [Attr.roleCreateTime]: server.now,
    [Attr.serverOpenTime]: startOfDay(server.openedAt),
    [Attr.serverMergeTime]: server.realm.mergedAt,
  };
  const player = {
    ...role,
    attributes,
    items: {},
    equipment: {},
    heroes: {},
    formations: {},
    userData: {},
    awards: {},
    begun: [],
    parts: {},
  };
  server.realm.players[role.id] = player;
  beginFeatures(server, player);
  Object.assign(attributes, advanced);
  const actor = new Absent(server, player);
  advance(actor);
  server.guarded('the values of heroes', () => refreshHeroes(actor));
  return player;
}
