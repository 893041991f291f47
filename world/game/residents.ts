/** The simulated players of a server. They are ordinary players without an account. Features equip them in their `resident` hook. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import type { Actor } from './Actor';
import type { GameServer } from './GameServer';
import { attributeOf, battlePowerOf } from './goods';
import { newResident } from './newPlayer';
import type { Player } from './Player';
import { playerPart } from './parts';
import { ROLES_A_SERVER } from './World';

/** The number of the first resident within the role ids of a server. */
const FIRST_NUMBER = 1001;

const words = (text: string) => text.split(' ');
const BEGINNINGS = words(
  'Ash Amber Black Briar Cinder Dawn Dusk Ember Fern Frost Gold Grim Hazel Iron Ivy Moon Moss Night Oak Rain Raven Rose Rune Silver Snow Star Storm Sun Thorn Wild',
);
const ENDINGS = words('blade bloom brook claw crest fall fang fox hart hawk heart leaf mane shade song spark veil ward wing wolf');
const NAMES = BEGINNINGS.length * ENDINGS.length;
/** The beginning and the end of a resident's name, for a regular expression. */
export const RESIDENTS_NAME = `(?:${BEGINNINGS.join('|')})(?:${ENDINGS.join('|')})\\d*`;
/** The step between names. It has no common divisor with the number of names, so that each name is used once. */
const STEP = 157;

export const isResident = (player: Player): boolean => !player.uid;

/** The residents of a server, with the weakest first. */
export function residentsOf(server: GameServer): Actor[] {
  return server.everybody.filter(({ player }) => isResident(player)).sort((a, b) => battlePowerOf(a) - battlePowerOf(b));
}

/** Adds a resident with a new name and id, for features that need more of them. `strength` is from 0 to 1. */
export function addResident(server: GameServer, strength: number): Actor {
  let id = server.id * ROLES_A_SERVER + FIRST_NUMBER;
  while (server.realm.players[id]) id++;
  const lookFace = ZX_GLOBAL.COMMON_HEAD[id % ZX_GLOBAL.COMMON_HEAD.length];
  return server.actor(newResident(server, { id, name: freeName(server), lookFace, avatarUrl: '' }, strength));
}

/** Whether a player is online. Two of three residents count as online. */
export const isOnline = ({ server, player }: Actor): boolean => (isResident(player) ? player.id % 3 !== 0 : !!server.sessionOf(player));

const seen = playerPart('seen', () => ({ at: 0 }));

/** Remembers that these players are online now. */
export function noteSeen(...players: readonly Actor[]): void {
  for (const { player, now } of players) seen.of(player).at = now;
}

/** When a player was last online, in seconds. For an online player this is now, for a resident up to three days ago. */
export function lastSeenOf(actor: Actor): number {
  const { player, now } = actor;
  if (isOnline(actor)) return now;
  if (isResident(player)) return now - (1 + ((7 * player.id) % 72)) * HOUR_S;
  // In an older world nobody has noted it yet. He has at least emptied his chest then.
  return seen.of(player).at || attributeOf(player, Attr.offlineStart) || now;
}

/** An unused name. Each server begins at another one, so that cross-server lists contain no equal names. */
function freeName(server: GameServer): string {
  const taken = new Set(server.players.map(({ name }) => name));
  for (let tried = 0; ; tried++) {
    const n = ((100 * server.id + tried) * STEP) % NAMES;
    const name = `${BEGINNINGS[n % BEGINNINGS.length]}${ENDINGS[Math.floor(n / BEGINNINGS.length)]}${Math.floor(tried / NAMES) || ''}`;
    if (!taken.has(name)) return name;
  }
}
