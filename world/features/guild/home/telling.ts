/** The messages about guilds. */

import { Attr } from '#wire/Attr';
import type { GivenOf } from '#wire/layout';
import * as wire from '#wire/MsgGuild';
import { Ranking } from '#wire/Ranking';
import { packedTime } from '#world/features/activity/frame/calendar/announcing';
import type { Actor } from '#world/game/Actor';
import { Contributions } from '#world/game/additions';
import { appearanceOf } from '#world/game/appearance';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { type RankedGuild, ranksOf } from '#world/game/rankings';
import { isOnline, lastSeenOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { type Guild, guildOf, holdsRight, jobOf, leaderOf, membersOf, powerOfGuild, rankedGuilds, standings } from './guilds';
import { tallyAt } from './tally';

export type GuildRecord = GivenOf<typeof wire.parseMyGuildInfo.body>;

/** Fields of the guild record that other features provide: `adds: [guildRecordShares.add((actor, guild) => ({ nInspireNum }))]`. */
export const guildRecordShares = new Contributions<(actor: Actor, guild: Guild) => GuildRecord>('share of the guild record');

/** The members who are in the game. */
export const listenersOf = (server: GameServer, guild: Guild): Session[] =>
  server.playing.filter(({ player }) => guild.members.includes(player.id));

export function tellOwnGuild(actor: Actor): void {
  const guild = guildOf(actor);
  const counts = {
    nShopBuyNum: attributeOf(actor.player, Attr.guildShopPurchases),
    nGuildHelpNum: attributeOf(actor.player, Attr.guildHelpsGiven),
  };
  actor.send(wire.parseMyGuildInfo, { ...counts, ...(guild && recordOf(actor, guild)) });
}

/** Sends the guild record to each member in the game. */
export function tellGuild(server: GameServer, guild: Guild): void {
  for (const member of listenersOf(server, guild)) tellOwnGuild(member);
}

/** Like `tellGuild`, but also sends the members and the applications. For when somebody has joined, left or changed his job. */
export function tellPeople(server: GameServer, guild: Guild): void {
  const hearers = listenersOf(server, guild);
  if (!hearers.length) return;
  const places = arenaPlaces(hearers[0]);
  for (const member of hearers) {
    tellOwnGuild(member);
    tellMembers(member, guild, places);
    tellApplicants(member, guild, places);
  }
}

export function tellMembers(actor: Actor, guild: Guild, places = arenaPlaces(actor)): void {
  actor.send(
    wire.parseMemberListInfo,
    membersOf(actor.server, guild).map((member) => memberOf(member, places)),
  );
}

/** Sends the applications. The list is empty for members who may not decide on them. */
export function tellApplicants(actor: Actor, guild: Guild, places = arenaPlaces(actor)): void {
  const ids = holdsRight(actor, 'sk_add_member') ? guild.applicants : [];
  const applicants = ids.flatMap((id) => actor.server.actorOf(id) ?? []);
  actor.send(
    wire.parseJoinListInfo,
    applicants.map((applicant) => applicationOf(applicant, places)),
  );
}

/** Sends some lines of the guild's log. Number 1 is the newest line. */
export function tellLog(actor: Actor, guild: Guild, first = 1, last = 20): void {
  const lines = guild.log.slice(Math.max(0, first - 1), last).flatMap(({ idUser, action, param, at }) => {
    const doer = actor.server.actorOf(idUser);
    if (!doer) return [];
    const { name, growthVip } = appearanceOf(doer);
    return { operatorName: name, operatorJob: jobOf(doer), operatorGrowthVip: growthVip, action, param, timestamp: at };
  });
  actor.send(wire.parseLogListInfo, lines);
}

/** A guild in a list for this player. */
export function listedGuild({ server, player }: Actor, guild: Guild): GivenOf<typeof wire.guild> {
  const leader = appearanceOf(leaderOf(server, guild));
  return {
    ...outlineOf(server, guild),
    bIsSendJoin: Number(guild.applicants.includes(player.id)),
    leaderBattlePower: leader.battlePower,
    leaderLookface: leader.lookFace,
    facadeCard: leader.cardType,
    u32NameFrame: leader.nameFrame,
  };
}

/** The entry of a guild in a ranking of guilds. */
export const guildRank = (server: GameServer, guild: Guild, value: number, extVal = 0): RankedGuild => ({
  guild: { guildId: guild.id, guildName: guild.name, guildPower: powerOfGuild(server, guild), GsId: server.id, extVal },
  value,
});

function outlineOf(server: GameServer, guild: Guild) {
  return {
    idGuild: guild.id,
    guildName: guild.name,
    lev: guild.level,
    point: guild.points,
    memberNum: guild.members.length,
    leaderName: leaderOf(server, guild).player.name,
    announce: guild.announcement,
    pos: rankedGuilds(server).indexOf(guild) + 1,
    battlePower: powerOfGuild(server, guild),
    joinNeedPower: guild.neededPower,
    leaderAllow: Number(guild.needsApproval),
  };
}

function recordOf(actor: Actor, guild: Guild): GuildRecord {
  const { server, player, now } = actor;
  const { job, joinedAt } = standings.of(player);
  const activity = tallyAt(guild.activity, now);
  const own = earningsOf(actor);
  const record: GuildRecord = {
    ...outlineOf(server, guild),
    ...own,
    idCreator: guild.idFounder,
    nLeaderUserId: leaderOf(server, guild).player.id,
    contact: guild.contact,
    bFreeNameFlag: Number(guild.hasFreeRename),
    bindedWx: Number(guild.isBoundToGroup),
    job,
    joinTimestamp: joinedAt,
    myCurWeekBuildVal: own.curWeekBuildVal,
    u32TodayActivePoint: activity.today,
    curWeekBuildVal: activity.week,
    lastWeekBuildVal: activity.lastWeek,
  };
  return Object.assign(record, ...guildRecordShares.all(server).map((share) => share(actor, guild)));
}

function earningsOf({ player, now }: Actor) {
  const standing = standings.of(player);
  const [activity, contribution] = [tallyAt(standing.activity, now), tallyAt(standing.contribution, now)];
  return {
    todayDevote: contribution.today,
    totalDevote: contribution.total,
    todayPoint: activity.today,
    totalPoint: activity.total,
    curWeekBuildVal: activity.week,
    lastWeekBuildVal: activity.lastWeek,
  };
}

/** Places in the arena by role id, from 0. */
type Places = ReadonlyMap<number, number>;

/** Sorting all players takes a while, so a list asks for the places only once. */
const arenaPlaces = (asker: Actor): Places =>
  new Map(ranksOf(asker, Ranking.arena).flatMap((rank, place) => ('actor' in rank ? [[rank.actor.player.id, place]] : [])));

function memberOf(actor: Actor, places: Places) {
  const look = appearanceOf(actor);
  return {
    ...earningsOf(actor),
    idMember: look.id,
    userName: look.name,
    userLev: look.level,
    vipLev: look.vipLevel,
    growthVip: look.growthVip,
    lookface: look.lookFace,
    avatarUrl: look.avatarUrl,
    nHeadFrame: look.headFrame,
    nNameFrame: look.nameFrame,
    battlePower: look.battlePower,
    job: jobOf(actor),
    joinTimeStamp: standings.of(actor.player).joinedAt,
    bIsOnline: Number(isOnline(actor)),
    loginTimeStamp: packedTime(lastSeenOf(actor)),
    u32HighBuildNum: attributeOf(actor.player, Attr.highGuildBuilds),
    pvpPos: places.get(look.id) ?? -1,
  };
}

function applicationOf(actor: Actor, places: Places) {
  const member = memberOf(actor, places);
  return {
    idTarget: member.idMember,
    userName: member.userName,
    lev: member.userLev,
    vipLev: member.vipLev,
    GrowthVip: member.growthVip,
    lookFace: member.lookface,
    LookfaceUrl: member.avatarUrl,
    lookFaceFrame: member.nHeadFrame,
    nNameFrame: member.nNameFrame,
    battlePower: member.battlePower,
    PKPos: member.pvpPos,
    isOnline: member.bIsOnline,
    LoginTimeStamp: member.loginTimeStamp,
  };
}
