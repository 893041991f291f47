/** The guilds of a server, and their members. */

import type { s_guild_job_item } from '#game/data/tables/s_guild_job';
import type { s_guild_up_item } from '#game/data/tables/s_guild_up';
import type { GuildRight } from '#game/ui/guild/home/membership';
import { Attr } from '#wire/Attr';
import { GuildCode, type GuildLogAction } from '#wire/GuildCode';
import { GuildJob } from '#wire/GuildJob';
import type { Actor } from '#world/game/Actor';
import { Signal } from '#world/game/additions';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { playerPart, realmPart } from '#world/game/parts';
import { isResident } from '#world/game/residents';
import { newTally, type Tally } from './tally';

export interface Guild {
  readonly id: number;
  readonly idFounder: number;
  name: string;
  level: number;
  /** Build points. They raise the level, but are not spent on that. */
  points: number;
  announcement: string;
  contact: string;
  /** The power that a player needs to join, and whether his application has to be approved. */
  neededPower: number;
  needsApproval: boolean;
  hasFreeRename: boolean;
  isBoundToGroup: boolean;
  members: number[];
  applicants: number[];
  /** The newest line first. */
  log: LogLine[];
  builds: Tally;
  seniorBuilds: Tally;
  /** The points that its members have earned. */
  activity: Tally;
}

/** The data of a player in his guild. It is reset when he joins another one. */
export interface Standing {
  idGuild: number;
  job: GuildJob;
  joinedAt: number;
  activity: Tally;
  contribution: Tally;
}

export interface LogLine {
  readonly idUser: number;
  readonly action: GuildLogAction;
  readonly param: number;
  readonly at: number;
}

const LOG_LINES = 50;

const register = realmPart('guild/home', () => ({ guilds: {} as Record<number, Guild> }));
export const standings = playerPart('guild/home', (): Standing => newStanding());

/** Raised when a player has joined or founded a guild, and when he has left it. */
export const guildJoined = new Signal<[guild: Guild]>('guild joined');
export const guildLeft = new Signal<[guild: Guild]>('guild left');
/** Raised for each member when the guild has reached a new level. */
export const guildLevelled = new Signal<[guild: Guild]>('guild levelled');

export const guildById = (server: GameServer, id: number): Guild | undefined => register.of(server).guilds[id];

export const guildOf = ({ server, player }: Actor): Guild | undefined => guildById(server, standings.of(player).idGuild);

/** The guilds that exist already. Unlike `rankedGuilds`, this does not create a server's residents. */
export const foundedGuilds = (server: GameServer): Guild[] => Object.values(register.of(server).guilds);

/** All guilds, first those with the highest level, then those with the most points. */
export function rankedGuilds(server: GameServer): Guild[] {
  server.populate();
  return foundedGuilds(server).sort((a, b) => b.level - a.level || b.points - a.points || a.id - b.id);
}

export const membersOf = (server: GameServer, guild: Guild): Actor[] => guild.members.flatMap((id) => server.actorOf(id) ?? []);

export const residentMembersOf = (server: GameServer, guild: Guild): Actor[] =>
  membersOf(server, guild).filter(({ player }) => isResident(player));

export const jobOf = ({ player }: Actor): GuildJob => standings.of(player).job;

export function leaderOf(server: GameServer, guild: Guild): Actor {
  const members = membersOf(server, guild);
  return members.find((member) => jobOf(member) === GuildJob.leader) ?? members[0];
}

export const powerOfGuild = (server: GameServer, guild: Guild): number =>
  membersOf(server, guild).reduce((sum, { player }) => sum + attributeOf(player, Attr.battlePower), 0);

export const levelRowOf = ({ tables }: GameServer, level: number): s_guild_up_item | undefined =>
  tables.row<s_guild_up_item & { sk_id: number }>('s_guild_up', { sk_id: level });

export const hasRoom = (server: GameServer, guild: Guild): boolean =>
  guild.members.length < (levelRowOf(server, guild.level)?.sk_max_member ?? 0);

export function holdsRight(actor: Actor, right: GuildRight): boolean {
  const row = actor.server.tables.row<s_guild_job_item & { sk_id: number }>('s_guild_job', { sk_id: jobOf(actor) });
  return !!guildOf(actor) && !!row?.[right];
}

/** The player's guild. Refuses the request if he has none, or if his job lacks the right. */
export function ownGuild(actor: Actor, right?: GuildRight): Guild {
  const guild = guildOf(actor);
  refuseUnless(guild, 'he has no guild', GuildCode.notMember);
  refuseUnless(!right || holdsRight(actor, right), `his job lacks ${right}`, GuildCode.noRight);
  return guild;
}

export function foundGuild(founder: Actor, name: string, more: Partial<Guild> = {}): Guild {
  const guild: Guild = {
    id: founder.server.newId(),
    idFounder: founder.player.id,
    name,
    level: 1,
    points: 0,
    announcement: '',
    contact: '',
    neededPower: 0,
    needsApproval: false,
    hasFreeRename: true,
    isBoundToGroup: false,
    members: [],
    applicants: [],
    log: [],
    builds: newTally(),
    seniorBuilds: newTally(),
    activity: newTally(),
    ...more,
  };
  register.of(founder.server).guilds[guild.id] = guild;
  addMember(guild, founder, GuildJob.leader);
  return guild;
}

/** Adds a member, and removes his applications to all guilds. */
export function addMember(guild: Guild, actor: Actor, job = GuildJob.member): void {
  const { player, server, now } = actor;
  Object.assign(standings.of(player), newStanding(), { idGuild: guild.id, job, joinedAt: now });
  guild.members.push(player.id);
  for (const other of foundedGuilds(server)) other.applicants = other.applicants.filter((id) => id !== player.id);
  guildJoined.raise(actor, guild);
}

/** Removes a member. After the last one, the guild is deleted. */
export function removeMember(guild: Guild, actor: Actor): void {
  Object.assign(standings.of(actor.player), newStanding());
  guild.members = guild.members.filter((id) => id !== actor.player.id);
  if (!guild.members.length) delete register.of(actor.server).guilds[guild.id];
  guildLeft.raise(actor, guild);
}

export function writeGuildLog(guild: Guild, { player, now }: Actor, action: GuildLogAction, param = 0): void {
  guild.log = [{ idUser: player.id, action, param, at: now }, ...guild.log].slice(0, LOG_LINES);
}

function newStanding(): Standing {
  return { idGuild: 0, job: GuildJob.member, joinedAt: 0, activity: newTally(), contribution: newTally() };
}
