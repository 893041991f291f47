import { FriendGift, FriendStatus } from '#game/ui/social/friends/FriendInfo';
import * as wire from '#wire/MsgFriend';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickSome } from '#world/game/dice';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { isOnline, isResident, noteSeen, residentsOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { every } from '#world/game/schedule';
import { hasRoom, operations, Refused, sendGift } from './operations';
import { befriend, friends, recordsFor, relate, relatedTo, relationOf } from './relations';

const RECOMMENDED = 6;
const APPLICANTS = 2;
const OLD_FRIENDS = 5;

/** Friends, friend requests and black lists, and the vitality that friends give each other once a day. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) => {
    for (const resident of pickStrangers(actor, residentsOf(actor.server), OLD_FRIENDS)) {
      befriend(actor, resident);
      if (isOnline(resident)) sendGift(resident, actor);
    }
  },
  afterLogin: (session) => {
    noteSeen(session);
    tell(session);
    tellFriends(session, true);
  },
  schedule: [every(60, lookWhoIsIn)],
  newDay: beginDay,
  answers: [
    answer(wire.Create_FriendOperateReq, (session, { operate, idUser }) => run(session, operate, session.server.actorOf(idUser)), refuse),
    answer(wire.Create_Friend_OperateByNameReq, (session, { operate, name }) => run(session, operate, named(session, name)), refuse),
    answer(wire.CreateRecommendUserListReq, recommend),
  ],
});

function tell(actor: Actor): void {
  actor.send(wire.SetAttr, { value: friends.of(actor.player).receivedToday });
  actor.send(wire.parseFriendList, recordsFor(actor, relatedTo(actor)));
}

function tellFriends(actor: Actor, isIn: boolean): void {
  friends.of(actor.player).isIn = isIn;
  for (const friend of relatedTo(actor, FriendStatus.friend)) friend.send(wire.OnOnline, { idUser: actor.player.id, online: Number(isIn) });
}

function lookWhoIsIn(server: GameServer): void {
  noteSeen(...server.playing);
  for (const player of server.players) if (friends.of(player).isIn && !server.sessionOf(player)) tellFriends(server.actor(player), false);
}

function named({ server }: Actor, typed: string): Actor | undefined {
  const name = typed.trim();
  return server.everybody.find(({ player }) => player.name === name);
}

function run(session: Session, operate: number, other: Actor | undefined): void {
  const operation = operations[operate];
  refuseUnless(other && operation, `no such player, or no operation ${operate}`, Refused.noSuchPlayer);
  refuseUnless(other.player.id !== session.player.id, 'that is he himself', Refused.yourself);
  operation(session, other);
  session.send(wire.OnOperateRet, { code: 0, operate, idUser: other.player.id, name: other.player.name });
}

function refuse(session: Session, { operate, idUser }: { operate: number; idUser?: number }, code: number = Refused.outOfDate): void {
  session.send(wire.OnOperateRet, { code, operate, idUser });
}

/**
 * Sends recommended players. The window requests them whenever it opens, so the list of friends is sent too, with who is online. At the
 * first request some residents send friend requests.
 */
function recommend(session: Session): void {
  const own = friends.of(session.player);
  if (!own.isKnown)
    for (const resident of pickStrangers(session, residentsOf(session.server), APPLICANTS))
      relate(session, resident, { status: FriendStatus.applicant });
  own.isKnown = true;
  tell(session);
  session.send(wire.parseFriendRecommendList, recordsFor(session, pickStrangers(session, session.server.everybody, RECOMMENDED)));
}

function pickStrangers(actor: Actor, among: readonly Actor[], count: number): Actor[] {
  const { id } = actor.player;
  const isStranger = ({ player }: Actor) =>
    player.id !== id && !relationOf(actor.player, player.id).status && !relationOf(player, id).status;
  return pickSome(diceOf(actor, 'friends'), among.filter(isStranger), count);
}

/** On a new day, residents accept the friend requests sent to them, and residents who are online give vitality to their friends. */
function beginDay(actor: Actor): void {
  if (isResident(actor.player)) {
    for (const applicant of relatedTo(actor, FriendStatus.applicant)) if (hasRoom(actor) && hasRoom(applicant)) befriend(actor, applicant);
    return;
  }
  const own = friends.of(actor.player);
  own.receivedToday = 0;
  for (const other of relatedTo(actor)) {
    const relation = own.relations[other.player.id];
    relation.givingVit = 0;
    // A gift that he has not taken yet goes on waiting.
    if (relation.receiverVit === FriendGift.received) relation.receiverVit = FriendGift.none;
    if (!isResident(other.player)) continue;
    relate(other, actor, { givingVit: 0 });
    if (isOnline(other) && relation.status === FriendStatus.friend) sendGift(other, actor);
  }
  // The records of all friends take a while, and somebody who is away gets them at his login.
  if (actor.server.sessionOf(actor.player)) tell(actor);
}
