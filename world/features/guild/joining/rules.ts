import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MOST_NEEDED_POWER } from '#game/ui/guild/joining/joinRules';
import { HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { GuildCode } from '#wire/GuildCode';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgGuild';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, take } from '#world/game/goods';
import { isResident } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { Alarm } from '#world/game/schedule';
import { answerCoded } from '../home/answerCoded';
import { changeGuild, checkGuildName, checkMayLead, guildByName } from '../home/changes';
import { addMember, foundGuild, type Guild, guildById, guildOf, hasRoom, leaderOf, rankedGuilds } from '../home/guilds';
import { freeResidents } from '../home/residentGuilds';
import { listedGuild, tellPeople } from '../home/telling';

const RESIDENTS_NOTICE_S = 30;
const LEADERS_ANSWER_S = 120;
const RESIDENTS_WHO_APPLY = 4;

/** Goes off when residents have noticed a new guild. */
const noticed = new Alarm<{ idGuild: number }>('guild/noticed');

/** Goes off when a resident who leads a guild has read an application. */
const applicationRead = new Alarm<{ idGuild: number; idPlayer: number }>('guild/applicationRead');

/** Finding, joining and founding guilds. */
export const rules = (): Feature => ({
  adds: [noticed.on(letResidentsApply), applicationRead.on(letLeaderAnswer)],
  answers: [
    answer(wire.CreateMSGGUILD_GET_GUILDLIST_REQ, (session, { first, last, notFull }) => {
      const guilds = rankedGuilds(session.server).filter((guild) => !notFull || hasRoom(session.server, guild));
      const listed = guilds.slice(first, last + 1).map((guild) => listedGuild(session, guild));
      session.send(wire.parseGuildListInfo, listed);
    }),
    answer(wire.CreateMSGGUILD_FINDGUILDBYNAME_REQ, (session, { name }) => {
      const guild = guildByName(session.server, name.trim());
      session.send(wire.OnFINDGUILDBYNAMERet, guild ? [listedGuild(session, guild)] : []);
    }),
    answerCoded(wire.CreateMSGGUILD_JOINGUILD_REQ, wire.OnJOINGUILDRet, applyTo),
    answer(wire.CreateMSGGUILD_CANCELMYJOIN_REQ, withdraw),
    answerCoded(wire.CreateMSGGUILD_CREATEGUILD_REQ, wire.OnCREATEGUILDRet, create),
    answer(wire.CreateSetAutoAllowPowerReq, (session, { power }) => {
      checkPower(power);
      changeGuild(session, 'sk_set_allow_power', { neededPower: power });
    }),
    answer(wire.CreateSetLeaderAllowReq, (session, { leaderAllow }) =>
      changeGuild(session, 'sk_set_allow_power', { needsApproval: !!leaderAllow }),
    ),
  ],
});

const checkPower = (power: number) => refuseUnless(power >= 0 && power <= MOST_NEEDED_POWER, `${power} is no power limit`);

function checkIsFree(actor: Actor): void {
  const { player, now } = actor;
  refuseUnless(!guildOf(actor), 'he has a guild', GuildCode.hasGuild);
  const hours = ZX_GLOBAL.GetGuildLeaveCDHours(attributeOf(player, Attr.guildLeaves));
  refuseUnless(now - attributeOf(player, Attr.lastGuildLeave) >= hours * HOUR_S, 'he has only just left', GuildCode.coolingDown);
}

const isStrongEnough = ({ player }: Actor, guild: Guild) => attributeOf(player, Attr.battlePower) >= guild.neededPower;

function applyTo(session: Session, { idGuild }: { idGuild: number }): void {
  const guild = guildById(session.server, idGuild);
  checkIsFree(session);
  refuseUnless(guild, `there is no guild ${idGuild}`, GuildCode.noSuchGuild);
  refuseUnless(hasRoom(session.server, guild), 'the guild is full', GuildCode.full);
  refuseUnless(isStrongEnough(session, guild), 'he is too weak', GuildCode.tooWeak);
  refuseUnless(!guild.needsApproval || !guild.applicants.includes(session.player.id), 'he has applied', GuildCode.alreadyApplied);
  knock(guild, session);
}

function knock(guild: Guild, actor: Actor): void {
  const { player, server, now } = actor;
  if (guild.needsApproval) {
    guild.applicants.push(player.id);
    if (isResident(leaderOf(server, guild).player))
      applicationRead.set(server, server.newId(), now + LEADERS_ANSWER_S, { idGuild: guild.id, idPlayer: player.id });
  } else addMember(guild, actor);
  tellPeople(server, guild);
}

/** Takes the applicant in, unless a member has decided before. */
function letLeaderAnswer(server: GameServer, { idGuild, idPlayer }: { idGuild: number; idPlayer: number }): void {
  const [guild, applicant] = [guildById(server, idGuild), server.actorOf(idPlayer)];
  if (!guild?.applicants.includes(idPlayer) || !applicant || !hasRoom(server, guild)) return;
  addMember(guild, applicant);
  tellPeople(server, guild);
}

function withdraw({ server, player }: Session, { idGuild }: { idGuild: number }): void {
  const guild = guildById(server, idGuild);
  refuseUnless(guild, `there is no guild ${idGuild}`);
  guild.applicants = guild.applicants.filter((id) => id !== player.id);
  tellPeople(server, guild);
}

function create(session: Session, { name, joinNeedPower, leaderAllow }: RequestOf<typeof wire.CreateMSGGUILD_CREATEGUILD_REQ>): void {
  const { server, now } = session;
  checkIsFree(session);
  checkMayLead(session);
  checkGuildName(server, name);
  checkPower(joinNeedPower);
  take(session, [{ itemType: Item.diamonds, amount: ZX_GLOBAL.GUILD_CREATE_COST }], GuildCode.cannotPay);
  const guild = foundGuild(session, name, { neededPower: joinNeedPower, needsApproval: !!leaderAllow });
  noticed.set(server, guild.id, now + RESIDENTS_NOTICE_S, { idGuild: guild.id });
  tellPeople(server, guild);
}

function letResidentsApply(server: GameServer, { idGuild }: { idGuild: number }): void {
  const guild = guildById(server, idGuild);
  if (!guild) return;
  const keen = freeResidents(server).filter((resident) => isStrongEnough(resident, guild));
  for (const resident of keen.slice(0, RESIDENTS_WHO_APPLY)) if (hasRoom(server, guild)) knock(guild, resident);
}
