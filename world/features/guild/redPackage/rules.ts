import { FINISHED_A_PAGE, MORE_TAKES } from '#game/ui/guild/redPackage/redPackages';
import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgT7VQ2';
import { paid } from '#world/features/shop/pay/orders';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { pickSome, realmDice } from '#world/game/dice';
import { answer, answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { addToAttribute, attributeOf, clearAttributes, give } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { Alarm, daily } from '#world/game/schedule';
import { foundedGuilds, type Guild, guildById, guildJoined, guildOf, ownGuild, residentMembersOf } from '../home/guilds';
import {
  infoOf,
  isExpired,
  isFinishedFor,
  makePackage,
  packagesIn,
  type RedPackage,
  redPackages,
  tellPackage,
  tellTakes,
} from './packages';

const KEPT_S = 3 * DAY_S;
const RESIDENTS_ANSWER_S = 20;
const RESIDENTS_WHO_TAKE = 3;
/** The purchase of residents. */
const RESIDENTS_RECHARGE = 2;

/** Goes off when residents have seen a player's package. */
const seen = new Alarm<{ idPackage: number }>('guild/redPackage');

/** A purchase brings a red package, which its owner can share with his guild. */
export const rules = (): Feature => ({
  order: 11,
  longTimePlayer(actor) {
    const guild = guildOf(actor);
    if (guild) addOpenedPackage(actor.server, guild);
  },
  afterLogin: tellPackages,
  newDay: (actor) => clearAttributes(actor, Attr.guildRedPackagesTaken),
  schedule: [daily(12, 0, noon)],
  adds: [
    seen.on(letResidentsAnswer),
    guildJoined.on(tellPackages),
    paid.on((actor, { packageId }) => {
      const made = makePackage(actor, packageId);
      if (made) actor.send(wire.parseRedPackageInfo, infoOf(actor.server, made));
    }),
  ],
  answers: [
    answerOk(wire.CreateGuildRedPackagePut, wire.OnGuildRedPackagePutRet, put),
    answerOk(wire.CreateGuildRedPackageGet, wire.OnGuildRedPackageGetRet, takeShare),
    answer(wire.CreateGuildRedPackageQueryLog, (session, { idRedPackage }) => {
      const asked = packagesIn(session.server, ownGuild(session)).filter(({ id }) => id === idRedPackage);
      tellTakes(session, asked);
    }),
    answer(wire.CreateGuildRedPackageQueryOver, tellFinished),
  ],
});

/**
 * Sends the packages that have not expired: the player's own ones that he has not shared, and those of his guild. The page requests older
 * ones.
 */
function tellPackages(actor: Actor): void {
  const { server, player, now } = actor;
  const isHis = ({ idGuild, idOwner }: RedPackage) => (idGuild ? idGuild === guildOf(actor)?.id : idOwner === player.id);
  const current = redPackages.of(server).all.filter((one) => isHis(one) && !isExpired(one, now));
  if (!current.length) return;
  tellTakes(actor, current);
  for (const one of current) actor.send(wire.parseRedPackageInfo, infoOf(server, one));
}

function tellFinished(session: Session, { page }: { page: number }): void {
  const { server } = session;
  const finished = packagesIn(server, ownGuild(session)).filter((one) => isFinishedFor(session, one));
  const asked = finished.reverse().slice((page - 1) * FINISHED_A_PAGE, page * FINISHED_A_PAGE);
  tellTakes(session, asked);
  session.send(wire.OnGuildRedPackageQueryOverRet, { mRPOverNum: finished.length, packages: asked.map((one) => infoOf(server, one)) });
}

function put(session: Session, { idRedPackage }: { idRedPackage: number }): void {
  const { server, player, now } = session;
  const guild = ownGuild(session);
  const one = redPackages.of(server).all.find(({ id }) => id === idRedPackage);
  refuseUnless(one?.idOwner === player.id && !one.idGuild && !isExpired(one, now), `package ${idRedPackage} is not his to put`);
  tellPackage(server, Object.assign(one, { idGuild: guild.id, putAt: now }));
  seen.set(server, one.id, now + RESIDENTS_ANSWER_S, { idPackage: one.id });
}

function takeShare(session: Session, { idRedPackage }: { idRedPackage: number }): void {
  const { server, player, now } = session;
  const one = packagesIn(server, ownGuild(session)).find(({ id }) => id === idRedPackage);
  refuseUnless(one && !isExpired(one, now) && !isFinishedFor(session, one), `package ${idRedPackage} has no share for him`);
  const most =
    server.tables.setting('GUILD_REDPACKAGE_RECV_MAX_NUM') + server.tables.privilege(MORE_TAKES, attributeOf(player, Attr.vipLevel));
  refuseUnless(attributeOf(player, Attr.guildRedPackagesTaken) < most, 'he has taken enough today');
  give(session, [{ itemType: one.itemType, amount: one.shares[one.takes.length] }], GainGroup.guildRedPackage);
  addToAttribute(session, Attr.guildRedPackagesTaken);
  countDeed(session, 'guildRedPackageTaken');
  one.takes.push({ idUser: player.id, at: now });
  tellPackage(server, one);
}

// ---- residents

function letResidentsTake(server: GameServer, guild: Guild, one: RedPackage): void {
  for (const resident of residentMembersOf(server, guild).slice(0, RESIDENTS_WHO_TAKE)) {
    if (!isFinishedFor(resident, one)) one.takes.push({ idUser: resident.player.id, at: server.now });
  }
}

/** Creates a resident's package. Nobody is told yet. */
function residentsPackage(server: GameServer, guild: Guild): RedPackage | undefined {
  const [donor] = pickSome(realmDice(server, 'guild/redPackage'), residentMembersOf(server, guild), 1);
  const made = donor && makePackage(donor, RESIDENTS_RECHARGE);
  return made && Object.assign(made, { idGuild: guild.id, putAt: server.now });
}

/** Adds a resident's package of which others have taken their shares already. */
function addOpenedPackage(server: GameServer, guild: Guild): void {
  const one = residentsPackage(server, guild);
  if (!one) return;
  letResidentsTake(server, guild, one);
  tellPackage(server, one);
}

/** Some residents take their shares, and one shares a package in return. */
function letResidentsAnswer(server: GameServer, { idPackage }: { idPackage: number }): void {
  const one = redPackages.of(server).all.find(({ id }) => id === idPackage);
  const guild = one && guildById(server, one.idGuild);
  if (!one || !guild) return;
  letResidentsTake(server, guild, one);
  tellPackage(server, one);
  const favour = residentsPackage(server, guild);
  if (favour) tellPackage(server, favour);
}

/** Removes old packages, and adds a new one to each guild with a player in it. */
function noon(server: GameServer): void {
  const store = redPackages.of(server);
  store.all = store.all.filter(({ createdAt }) => server.now - createdAt < KEPT_S);
  for (const guild of foundedGuilds(server)) {
    if (residentMembersOf(server, guild).length < guild.members.length) addOpenedPackage(server, guild);
  }
}
