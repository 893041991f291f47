/** Today's requests for items, and the help for them. */

import type { s_guild_help_item_item } from '#game/data/tables/s_guild_help_item';
import type { GivenOf } from '#wire/layout';
import * as wire from '#wire/MsgGuild';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import type { GameServer } from '#world/game/GameServer';
import { realmPart } from '#world/game/parts';
import { type Guild, guildOf, ownGuild, residentMembersOf } from '../home/guilds';
import { listenersOf } from '../home/telling';

/**
 * The functions here hand out the stored object, not a copy, so a change to `progress` or
 * `claimed` is at once a change to the day's data.
 */
export interface HelpRequest {
  readonly id: number;
  readonly idUser: number;
  readonly itemType: number;
  progress: number;
  /**
   * The part of `progress` that the player has already received. It stays at or below `progress`,
   * and the difference is what `claim` or the mail at the end of the day pays out.
   */
  claimed: number;
}

/**
 * Only ids are kept, and names are looked up when a log is sent. `idGuild` is the guild in which
 * the help was given, so the line stays in that guild's log after a player has moved on.
 */
interface Help {
  readonly idGuild: number;
  readonly idHelper: number;
  readonly idUser: number;
  readonly itemType: number;
  readonly at: number;
}

/** In the messages, the length of a list is one byte. */
const MOST_LISTED = 100;
const RESIDENTS_WHO_ASK = 5;

/** `askedIn`: the guilds whose residents have made their requests already. */
export const helpDay = realmPart('guild/help', () => ({ requests: [] as HelpRequest[], helps: [] as Help[], askedIn: [] as number[] }));

export const requestsBy = ({ server, player }: Actor): HelpRequest[] =>
  helpDay.of(server).requests.filter(({ idUser }) => idUser === player.id);

export const isFulfilled = ({ tables }: GameServer, { progress }: HelpRequest): boolean =>
  progress >= tables.setting('GUILD_HELP_MAX_PROGRESS');

export const helpItems = ({ tables }: GameServer): number[] =>
  tables.rows<s_guild_help_item_item>('s_guild_help_item').map(({ sk_item_type }) => sk_item_type);

/**
 * Membership is checked at each call, so the requests of a member who leaves drop out of this list
 * without being deleted.
 */
export function requestsIn(server: GameServer, guild: Guild): HelpRequest[] {
  letResidentsAsk(server, guild);
  return helpDay.of(server).requests.filter(({ idUser }) => guild.members.includes(idUser));
}

export function addRequest({ server, player }: Actor, itemType: number): HelpRequest {
  const request = { id: server.newId(), idUser: player.id, itemType, progress: 0, claimed: 0 };
  helpDay.of(server).requests.push(request);
  return request;
}

/**
 * The actor is the helper, not the one who asked. Nothing is checked here: callers must make sure
 * that the request is not fulfilled yet.
 */
export function addHelp(guild: Guild, { server, player, now }: Actor, request: HelpRequest): void {
  request.progress += server.tables.setting('GUILD_HELP_ADD_PROGRESS');
  helpDay.of(server).helps.push({ idGuild: guild.id, idHelper: player.id, idUser: request.idUser, itemType: request.itemType, at: now });
  for (const member of listenersOf(server, guild))
    member.send(wire.parseHelpInfoUpdate, { idHelp: request.id, nCurProgress: request.progress });
}

export function ownRequestOf({ id, itemType, progress, claimed }: HelpRequest): GivenOf<typeof wire.ownHelpRequest> {
  return { idHelp: id, nItemType: itemType, nCurProgress: progress, nGetProgress: claimed };
}

export function listedRequestOf(server: GameServer, request: HelpRequest): GivenOf<typeof wire.helpRequest> {
  const { name, growthVip } = nameOf(server, request.idUser);
  return { ...ownRequestOf(request), idUser: request.idUser, szName: name, u8GrowthVip: growthVip };
}

export function tellRequests(actor: Actor): void {
  const { server, player } = actor;
  const guild = guildOf(actor);
  // Without a guild the list of others is sent empty, while the player's own requests still
  // follow, because those are found by his id alone.
  const ofOthers = guild ? requestsIn(server, guild).filter(({ idUser }) => idUser !== player.id) : [];
  const listed = ofOthers.slice(0, MOST_LISTED).map((request) => listedRequestOf(server, request));
  actor.send(wire.parseHelpInfoList, listed);
  actor.send(wire.parseMyHelpInfoList, requestsBy(actor).map(ownRequestOf));
}

export function tellHelpLogs(actor: Actor): void {
  const { server, player } = actor;
  const guild = ownGuild(actor);
  letResidentsAsk(server, guild);
  const helps = helpDay.of(server).helps.filter(({ idGuild }) => idGuild === guild.id);
  // Helps are stored oldest first, so the negative slice keeps the newest: of 150 lines, the last
  // 100 are sent. The flag splits the log into helps that the player gave or received, and those
  // among the others.
  const linesOf = (involved: boolean) =>
    helps
      .filter(({ idHelper, idUser }) => [idHelper, idUser].includes(player.id) === involved)
      .slice(-MOST_LISTED)
      .map((help) => logLineOf(server, help));
  actor.send(wire.parseMyHelpLogList, linesOf(true));
  actor.send(wire.parseHelpLogList, linesOf(false));
}

function logLineOf(server: GameServer, { idHelper, idUser, itemType, at }: Help): GivenOf<typeof wire.helpLog> {
  const [helper, helped] = [nameOf(server, idHelper), nameOf(server, idUser)];
  return {
    ...{ idHelpUser: idHelper, szHelpName: helper.name, u8HelpGrowthVip: helper.growthVip },
    ...{ idBeHelpUser: idUser, szBeHelpName: helped.name, u8BeHelpGrowthVip: helped.growthVip },
    nItemType: itemType,
    nTime: at,
  };
}

function nameOf(server: GameServer, id: number): { name: string; growthVip: number } {
  const actor = server.actorOf(id);
  return actor ? appearanceOf(actor) : { name: '', growthVip: 0 };
}

/** Called when somebody opens the list, but works only once a day. Every other request gets one help from the next resident. */
function letResidentsAsk(server: GameServer, guild: Guild): void {
  const { askedIn } = helpDay.of(server);
  const residents = askedIn.includes(guild.id) ? [] : residentMembersOf(server, guild);
  // A guild without residents is not marked as asked, so it is looked at again the next time.
  if (!residents.length) return;
  askedIn.push(guild.id);
  const items = helpItems(server);
  for (const [i, resident] of residents.slice(0, RESIDENTS_WHO_ASK).entries()) {
    // The items are dealt out in turn and start again when they run out: with three items, the
    // fourth resident asks for the first one.
    const request = addRequest(resident, items[i % items.length]);
    // With five residents, the second is helped by the third and the fourth by the fifth. With
    // only four, the fourth request has no next resident and starts without help.
    if (i % 2 && residents[i + 1]) addHelp(guild, residents[i + 1], request);
  }
}
