/** The ranking of the destiny tower. */

import type { s_destiny_tower_rank_item } from '#game/data/tables/s_destiny_tower_rank';
import type { DestinyTowerSchedule } from '#game/ui/pve/destiny/schedule';
import { FIRST_PLACE, Step, scheduleAt } from '#game/ui/pve/destiny/schedule';
import { SECOND_MS } from '#platform/time/durations';
import { MapType } from '#wire/MapType';
import type { Actor } from '#world/game/Actor';
import { startOfDay } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { playerPart } from '#world/game/parts';
import type { RankedPlayer } from '#world/game/rankings';
import { rankPlayers } from '#world/game/rankings';
import { isResident } from '#world/game/residents';
import { progressIn } from '../progress/progress';

const ZONE = '+08:00';

export const entry = playerPart('pve/destiny', () => ({
  /** The multi-server round for which the player has signed up, and his division in it. */
  round: 0,
  division: 0,
  /** The player's floor when the ranking was last locked. */
  lockedFloor: 0,
}));

const floorOf = (actor: Actor) => progressIn(actor, MapType.trialTower).passed;

export function scheduleOf(server: GameServer, passedFloor = 0): DestinyTowerSchedule {
  const setting = (name: string) => server.tables.setting(name);
  const begin = String(setting('MS_DESTINY_TOWER_BEGIN_TIME')).replace(/(\d\d)(\d\d)(\d\d)/, `20$1-$2-$3T00:00${ZONE}`);
  const serverOpened = startOfDay(server.openedAt) * SECOND_MS;
  return scheduleAt({ now: server.now * SECOND_MS, serverOpened, multiServerBegins: Date.parse(begin), passedFloor, setting });
}

/** The division for the player's floor; 0 if it is below the first one. */
export const divisionFor = (actor: Actor): number =>
  actor.server.tables.rows<s_destiny_tower_rank_item>('s_destiny_tower_rank').findLast(({ sk_begin_map }) => sk_begin_map <= floorOf(actor))
    ?.sk_rank ?? 0;

/** The player's division in a multi-server round; 0 if he takes no part. Residents always do. */
export function divisionOf(actor: Actor, { mult_round }: DestinyTowerSchedule): number {
  if (isResident(actor.player)) return divisionFor(actor);
  const { round, division } = entry.of(actor.player);
  return mult_round && round === mult_round ? division : 0;
}

/** The number of a server's pair. Servers 1 and 2 are ranked together, then 3 and 4. */
export const groupOf = ({ id }: GameServer): number => Math.ceil(id / 2);

/** The players with whom `asker` is ranked, the highest first. Each value is the part of them that this player has passed. */
export function standingsAround(asker: Actor): RankedPlayer[] {
  const { server } = asker;
  const schedule = scheduleOf(server);
  const { step, mult_server: isMulti } = schedule;
  const division = divisionOf(asker, schedule) || divisionFor(asker);
  const servers = isMulti
    ? server.world.servers.filter((other) => groupOf(other) === groupOf(server) && scheduleOf(other).mult_server)
    : [server];
  const heightOf = (actor: Actor) =>
    step >= Step.locked && !isResident(actor.player) ? entry.of(actor.player).lockedFloor : floorOf(actor);
  const ranked = rankPlayers(servers, (actor) => (!isMulti || divisionOf(actor, schedule) === division ? heightOf(actor) : 0));
  return ranked.map(({ actor }, place) => ({
    actor,
    value: place ? Math.floor((100 * (ranked.length - 1 - place)) / ranked.length) * 100 : FIRST_PLACE,
  }));
}
