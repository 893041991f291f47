import { E_GOODS_UNLOCK_TYPE } from '#game/ui/shop/goods/E_GOODS_UNLOCK_TYPE';
import { GuildCode } from '#wire/GuildCode';
import { GuildJob } from '#wire/GuildJob';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgGuild';
import { Ranking } from '#wire/Ranking';
import { lockValues } from '#world/features/shop/goods/Shop';
import type { Actor } from '#world/game/Actor';
import { appearances } from '#world/game/appearance';
import { dayNumber } from '#world/game/calendar';
import { deedDone } from '#world/game/deeds';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import { rankings } from '#world/game/rankings';
import type { Session } from '#world/game/Session';
import { answerCoded } from './answerCoded';
import { changeGuild, checkGuildName } from './changes';
import { guildLevelled, guildOf, levelRowOf, membersOf, ownGuild, rankedGuilds, standings } from './guilds';
import { joinResidents, settleResidents } from './residentGuilds';
import { addToTally } from './tally';
import { guildRank, tellApplicants, tellGuild, tellLog, tellMembers, tellOwnGuild, tellPeople } from './telling';

/** The guilds: their records, levels, names and announcements. */
export const rules = (): Feature => ({
  // The features of the guild come later, because they need the guilds of a long-time player and of the residents.
  order: 10,
  populate: settleResidents,
  longTimePlayer: (actor) => void joinResidents(actor, GuildJob.deputy),
  afterLogin(session) {
    const guild = guildOf(session);
    if (!guild) return;
    tellMembers(session, guild);
    tellApplicants(session, guild);
  },
  adds: [
    appearances.add((actor) => ({ idGuild: guildOf(actor)?.id ?? 0, guildName: guildOf(actor)?.name ?? '' })),
    rankings.add(Ranking.guildLevel, ({ server }) =>
      rankedGuilds(server).map((guild) => guildRank(server, guild, guild.level, guild.points)),
    ),
    lockValues.add(E_GOODS_UNLOCK_TYPE.GOODS_UNLOCK_TYPE_GUILDLEV, (actor) => guildOf(actor)?.level ?? 0),
    deedDone.on((actor, deed, amount, itemType) => deed === 'goodsGained' && countEarnings(actor, itemType, amount)),
  ],
  answers: [
    answer(wire.CreateMSGGUILD_GUILD_MYINFO_REQ, tellOwnGuild),
    answer(wire.CreateMSGGUILD_QUERYLOG_REQ, (session, { first, last }) => tellLog(session, ownGuild(session), first, last)),
    answerCoded(wire.CreateMSGGUILD_GUILDUPLEV_REQ, wire.OnGUILDUPLEVRet, raiseLevel),
    answerCoded(wire.CreateMSGGUILD2_SETGUILD2NAME_REQ, wire.OnSETGUILD2NAMERet, rename),
    answerCoded(wire.CreateMSGGUILD_SETANNOUNCE_REQ, wire.OnSETANNOUNCERet, announce),
    answer(wire.CreateSetGuildContactReq, (session, { contact }) => {
      refuseUnless(/^\d*$/.test(contact), 'a contact is made of digits');
      changeGuild(session, 'sk_set_announce', { contact });
    }),
    answer(wire.CreateBindWxqSuc, (session) => changeGuild(session, 'sk_sk_bind_wxq', { isBoundToGroup: true })),
  ],
  commands: {
    joinguild(actor, job) {
      const guild = joinResidents(actor, job);
      if (guild) tellPeople(actor.server, guild);
    },
  },
});

/** Honour counts for the member and for his guild, wherever he has earned it. */
function countEarnings(actor: Actor, itemType: number, amount: number): void {
  const guild = guildOf(actor);
  if (!guild) return;
  const standing = standings.of(actor.player);
  if (itemType === Item.contribution) addToTally(standing.contribution, actor.now, amount);
  if (itemType !== Item.guildHonour) return;
  for (const tally of [standing.activity, guild.activity]) addToTally(tally, actor.now, amount);
  guild.points += amount;
  tellGuild(actor.server, guild);
}

function raiseLevel(session: Session): void {
  const guild = ownGuild(session, 'sk_up_guild');
  const { level, points } = guild;
  const next = levelRowOf(session.server, level + 1);
  refuseUnless(next && points >= next.sk_up_point, 'too few points for another level', GuildCode.tooFewPoints);
  changeGuild(session, 'sk_up_guild', { level: level + 1 });
  for (const member of membersOf(session.server, guild)) guildLevelled.raise(member, guild);
}

function rename(session: Session, { name, paid }: RequestOf<typeof wire.CreateMSGGUILD2_SETGUILD2NAME_REQ>): void {
  const { hasFreeRename } = ownGuild(session, 'sk_chg_leader');
  checkGuildName(session.server, name);
  refuseUnless(hasFreeRename || paid, 'the free rename is used', GuildCode.cannotPay);
  const amount = hasFreeRename ? 0 : session.server.tables.setting('GUILD_CHANGE_NAME_COST');
  take(session, [{ itemType: Item.diamonds, amount }], GuildCode.cannotPay);
  changeGuild(session, 'sk_chg_leader', { name, hasFreeRename: false });
}

function announce(session: Session, { announce: announcement }: RequestOf<typeof wire.CreateMSGGUILD_SETANNOUNCE_REQ>): void {
  const { openedAt, tables } = session.server;
  refuseUnless(dayNumber(openedAt, session.now) >= tables.setting('GUILD_SET_ANNOUNCE_LIMIT_DAY'), 'the server is too young');
  refuseUnless(!/\d/.test(announcement), 'an announcement has no digits');
  changeGuild(session, 'sk_set_announce', { announcement });
}
