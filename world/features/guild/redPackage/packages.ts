/** The red packages of a server. */

import type { s_guild_redpackage_item } from '#game/data/tables/s_guild_redpackage';
import type { s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { RED_PACKAGE_LIFE_S } from '#game/ui/guild/redPackage/redPackages';
import type { GivenOf } from '#wire/layout';
import * as wire from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { diceOf, pickSome } from '#world/game/dice';
import type { GameServer } from '#world/game/GameServer';
import { realmPart } from '#world/game/parts';
import { type Guild, guildById } from '../home/guilds';
import { listenersOf } from '../home/telling';

export interface RedPackage {
  readonly id: number;
  readonly idOwner: number;
  /** The purchase that has brought it. */
  readonly rmbLev: number;
  readonly createdAt: number;
  readonly itemType: number;
  /** The amounts for the first player who takes a share, for the second, and so on. */
  readonly shares: readonly number[];
  readonly luckyShare: number;
  /** Both are 0 until the owner shares the package. */
  idGuild: number;
  putAt: number;
  takes: { readonly idUser: number; readonly at: number }[];
}

const LEVEL = 1;
/** The other shares, in percent of the lucky one. */
const USUAL_PERCENTS = [10, 15, 20, 25];

export const redPackages = realmPart('guild/redPackage', () => ({ all: [] as RedPackage[] }));

export const isExpired = ({ putAt, createdAt }: RedPackage, now: number): boolean => now >= (putAt || createdAt) + RED_PACKAGE_LIFE_S;
export const hasTaken = ({ player }: Actor, { takes }: RedPackage): boolean => takes.some(({ idUser }) => idUser === player.id);
export const isFinishedFor = (actor: Actor, one: RedPackage): boolean => one.takes.length >= one.shares.length || hasTaken(actor, one);

export const packagesIn = (server: GameServer, guild: Guild): RedPackage[] =>
  redPackages.of(server).all.filter(({ idGuild }) => idGuild === guild.id);

/** Creates the red package of a purchase; undefined if that brings none. */
export function makePackage(owner: Actor, rmbLev: number): RedPackage | undefined {
  const { server, player, now } = owner;
  const type = server.tables.row<s_rmbpackage_lev_item>('s_rmbpackage_lev', { sk_lev_id: rmbLev })?.sk_guild_redpackage_type;
  const kind = type && server.tables.row<s_guild_redpackage_item>('s_guild_redpackage', { sk_lev: LEVEL, sk_type: type });
  if (!kind) return undefined;
  const dice = diceOf(owner, 'guild/redPackage');
  const positions = Array.from({ length: kind.sk_num }, (_, i) => i);
  const [luckyShare] = pickSome(dice, positions, 1);
  const shares = positions.map((i) =>
    Math.ceil((kind.sk_luck_num * (i === luckyShare ? 100 : pickSome(dice, USUAL_PERCENTS, 1)[0])) / 100),
  );
  const made = { id: server.newId(), idOwner: player.id, rmbLev, createdAt: now, itemType: kind.sk_luck_item, shares, luckyShare };
  const one: RedPackage = { ...made, idGuild: 0, putAt: 0, takes: [] };
  redPackages.of(server).all.push(one);
  return one;
}

/** Sends a red package to the members of the guild in which it was shared. */
export function tellPackage(server: GameServer, one: RedPackage): void {
  const guild = guildById(server, one.idGuild);
  for (const member of guild ? listenersOf(server, guild) : []) {
    member.send(wire.parseRedPackageInfo, infoOf(server, one));
    tellTakes(member, [one]);
  }
}

export function tellTakes(actor: Actor, packages: readonly RedPackage[]): void {
  const lines = packages.flatMap(({ id, idGuild, itemType, shares, takes }) =>
    takes.map(({ idUser, at }, i) => {
      const taker = actor.server.actorOf(idUser);
      const { name, growthVip } = taker ? appearanceOf(taker) : { name: '', growthVip: 0 };
      return { idRedPackage: id, idGuild, idReceiver: idUser, receiveTime: at, itemType, itemNum: shares[i], name, groupVip: growthVip };
    }),
  );
  actor.send(wire.parseRedPackageLogList, lines);
}

export function infoOf(server: GameServer, one: RedPackage): GivenOf<typeof wire.guildRedPackage> {
  const owner = server.actorOf(one.idOwner);
  const look = owner && appearanceOf(owner);
  return {
    idRedPackage: one.id,
    idGuild: one.idGuild,
    idOwner: one.idOwner,
    lev: LEVEL,
    receivedNum: one.takes.length,
    putTime: one.putAt,
    createTime: one.createdAt,
    rmbLev: one.rmbLev,
    luckNum: one.luckyShare,
    ownerName: look?.name,
    ownerLookface: look?.lookFace,
    ownerLev: look?.level,
    ownerVip: look?.vipLevel,
    ownerGroupVip: look?.growthVip,
    lookFaceFrame: look?.headFrame,
    nNameFrame: look?.nameFrame,
  };
}
