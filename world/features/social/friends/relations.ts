/** The relations between players. Each player has his own side of a relation, and is told of every change to it. */
import { FriendGift, FriendStatus } from '#game/ui/social/friends/FriendInfo';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgFriend';
import { Ranking } from '#wire/Ranking';
import { packedTime } from '#world/features/activity/frame/server';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import type { Player } from '#world/game/Player';
import { playerPart } from '#world/game/parts';
import { ranksOf } from '#world/game/rankings';
import { isOnline, lastSeenOf } from '#world/game/residents';

/**
 * One player's side of a relation. The gifts are those of today, and one that waits since an earlier day. They stay when a friendship ends,
 * so that renewing it does not bring a second gift.
 */
export interface Relation {
  status: FriendStatus;
  givingVit: number;
  receiverVit: FriendGift;
}

const STRANGER: Relation = { status: FriendStatus.none, givingVit: 0, receiverVit: FriendGift.none };

export const friends = playerPart('social/friends', () => ({
  relations: {} as Record<number, Relation>,
  receivedToday: 0,
  /** Whether residents have already sent the player friend requests. */
  isKnown: false,
  /** Whether his friends have been told that he is online. */
  isIn: false,
}));

export const relationOf = (player: Player, idOther: number): Readonly<Relation> => friends.of(player).relations[idOther] ?? STRANGER;

export const areFriends = (player: Player, idOther: number): boolean => relationOf(player, idOther).status === FriendStatus.friend;

/** Returns the players with this status or, without a status, all with whom the player has a relation. */
export function relatedTo({ player, server }: Actor, status?: FriendStatus): Actor[] {
  const related = Object.entries(friends.of(player).relations).filter(([, one]) => status === undefined || one.status === status);
  return related.flatMap(([id]) => server.actorOf(Number(id)) ?? []);
}

/** Changes the side of `actor`. */
export function relate(actor: Actor, other: Actor, change: Partial<Relation>): void {
  friends.of(actor.player).relations[other.player.id] = { ...relationOf(actor.player, other.player.id), ...change };
  if (actor.server.sessionOf(actor.player)) actor.send(wire.parseFriendInfo, recordsFor(actor, [other])[0]);
}

export function befriend(one: Actor, other: Actor): void {
  relate(one, other, { status: FriendStatus.friend });
  relate(other, one, { status: FriendStatus.friend });
}

/** The records of other players for the player's lists. */
export function recordsFor(actor: Actor, others: readonly Actor[]): RecordOf<typeof wire.friend>[] {
  const arena = others.length ? ranksOf(actor, Ranking.arena) : [];
  return others.map((other) => {
    const { id, name, guildName, level, vipLevel, growthVip, lookFace, battlePower, headFrame, nameFrame } = appearanceOf(other);
    return {
      ...relationOf(actor.player, id),
      id,
      name,
      szLeagueName: guildName,
      online: Number(isOnline(other)),
      level,
      vipLev: vipLevel,
      growthVip,
      lookface: lookFace,
      quality: 0,
      pkPos: arena.findIndex((rank) => 'actor' in rank && rank.actor.player.id === id),
      power: battlePower,
      lastLoginTime: packedTime(lastSeenOf(other)),
      nHeadFrameType: headFrame,
      nNameFrameType: nameFrame,
    };
  });
}
