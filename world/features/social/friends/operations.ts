/** The operations between two players. Each checks everything before it changes anything. */

import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FriendGift, FriendStatus } from '#game/ui/social/friends/FriendInfo';
import { FriendOperation } from '#wire/FriendOperation';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { SetAttr } from '#wire/MsgFriend';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { refuseUnless } from '#world/game/Feature';
import { give } from '#world/game/goods';
import { isOnline, isResident } from '#world/game/residents';
import { VITALITY_A_GIFT } from './content';
import { areFriends, befriend, friends, relate, relatedTo, relationOf } from './relations';

/** The reasons for refusing an operation. The client has a text for each. */
export enum Refused {
  noSuchPlayer = 1,
  friendsAlready = 2,
  ownListFull = 3,
  askedAlready = 4,
  otherListFull = 5,
  blockedByYou = 6,
  blockedByOther = 7,
  yourself = 8,
  receivedEnough = 9,
  givenAlready = 10,
  outOfDate = 11,
  blackListFull = 12,
}

const { none, applicant, friend, blackListed } = FriendStatus;

export const operations: Readonly<Record<number, ((actor: Actor, other: Actor) => void) | undefined>> = {
  [FriendOperation.apply]: apply,
  [FriendOperation.agree]: agree,
  [FriendOperation.refuse]: (actor, other) => end(actor, other, applicant),
  [FriendOperation.delete]: (actor, other) => end(actor, other, friend),
  [FriendOperation.block]: block,
  [FriendOperation.unblock]: (actor, other) => end(actor, other, blackListed),
  [FriendOperation.giveVitality]: giveOne,
  [FriendOperation.takeVitality]: (actor, other) => receive(actor, [other]),
  [FriendOperation.giveAll]: giveAll,
  [FriendOperation.takeAll]: (actor) => receive(actor, relatedTo(actor, friend)),
  [FriendOperation.agreeAll]: agreeAll,
  [FriendOperation.refuseAll]: (actor) => {
    for (const other of relatedTo(actor, applicant)) end(actor, other, applicant);
  },
};

const statusOf = (actor: Actor, other: Actor) => relationOf(actor.player, other.player.id).status;
export const hasRoom = (actor: Actor): boolean => relatedTo(actor, friend).length < actor.server.tables.setting('FRIEND_MAX_NUM');

// ---- friendship

/**
 * Sends a friend request. If the other player has already sent one, both become friends at once. A resident who is online also agrees at
 * once.
 */
function apply(actor: Actor, other: Actor): void {
  const [mine, theirs] = [statusOf(actor, other), statusOf(other, actor)];
  refuseUnless(mine !== friend, 'friends already', Refused.friendsAlready);
  refuseUnless(mine !== blackListed, 'on his black list', Refused.blockedByYou);
  refuseUnless(theirs !== blackListed, "on the other's black list", Refused.blockedByOther);
  refuseUnless(theirs !== applicant, 'asked already', Refused.askedAlready);
  checkRoom(actor, other);
  if (mine === applicant || (isResident(other.player) && isOnline(other))) befriend(actor, other);
  else relate(other, actor, { status: applicant });
}

function agree(actor: Actor, other: Actor): void {
  refuseUnless(statusOf(actor, other) === applicant, 'no applicant', Refused.outOfDate);
  checkRoom(actor, other);
  befriend(actor, other);
}

/** Accepts as many friend requests as there is room for. */
function agreeAll(actor: Actor, first: Actor): void {
  const [head = first, ...others] = relatedTo(actor, applicant).filter(hasRoom);
  agree(actor, head);
  for (const other of others) if (hasRoom(actor)) befriend(actor, other);
}

function checkRoom(actor: Actor, other: Actor): void {
  refuseUnless(hasRoom(actor), 'his list is full', Refused.ownListFull);
  refuseUnless(hasRoom(other), "the other's list is full", Refused.otherListFull);
}

function end(actor: Actor, other: Actor, status: FriendStatus): void {
  refuseUnless(statusOf(actor, other) === status, `the other is no ${FriendStatus[status]}`, Refused.outOfDate);
  relate(actor, other, { status: none });
  if (status === friend) relate(other, actor, { status: none });
}

function block(actor: Actor, other: Actor): void {
  refuseUnless(statusOf(actor, other) !== blackListed, 'blocked already', Refused.blockedByYou);
  refuseUnless(relatedTo(actor, blackListed).length < ZX_GLOBAL.FRIEND_BACKLIST_MAX_NUM, 'his black list is full', Refused.blackListFull);
  relate(actor, other, { status: blackListed });
  if ([friend, applicant].includes(statusOf(other, actor))) relate(other, actor, { status: none });
}

// ---- vitality

export function sendGift(giver: Actor, receiver: Actor): void {
  relate(giver, receiver, { givingVit: 1 });
  relate(receiver, giver, { receiverVit: FriendGift.waiting });
}

/** Gives vitality to a friend. A resident gives some back. */
function giveOne(actor: Actor, other: Actor): void {
  refuseUnless(areFriends(actor.player, other.player.id), 'no friend', Refused.outOfDate);
  refuseUnless(!relationOf(actor.player, other.player.id).givingVit, 'given today', Refused.givenAlready);
  sendGift(actor, other);
  countDeed(actor, 'friendGift');
  if (isResident(other.player) && !relationOf(other.player, actor.player.id).givingVit) sendGift(other, actor);
}

function giveAll(actor: Actor): void {
  const waiting = relatedTo(actor, friend).filter(({ player }) => !relationOf(actor.player, player.id).givingVit);
  refuseUnless(waiting.length, 'all have had their gift', Refused.givenAlready);
  for (const other of waiting) giveOne(actor, other);
}

/** Takes the gifts of these players, up to the day's limit. */
function receive(actor: Actor, givers: readonly Actor[]): void {
  const own = friends.of(actor.player);
  const left = actor.server.tables.setting('FRIEND_MAX_GET_VIT') - own.receivedToday;
  const hasGift = ({ player }: Actor) => areFriends(actor.player, player.id) && own.relations[player.id].receiverVit === FriendGift.waiting;
  refuseUnless(left > 0, 'enough for today', Refused.receivedEnough);
  const taken = givers.filter(hasGift).slice(0, left);
  refuseUnless(taken.length, 'no gift waits', Refused.outOfDate);
  for (const giver of taken) relate(actor, giver, { receiverVit: FriendGift.received });
  own.receivedToday += taken.length;
  actor.send(SetAttr, { value: own.receivedToday });
  give(actor, [{ itemType: Item.friendshipPoints, amount: VITALITY_A_GIFT * taken.length }], GainGroup.itemUse);
}
