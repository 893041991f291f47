import type { s_toptenz_like_reward_item } from '#game/data/tables/s_toptenz_like_reward';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { dayOf } from '#world/game/calendar';
import { type RequestOf, refuseUnless } from '#world/game/Feature';
import { playerPart, sharedPart } from '#world/game/parts';
import { ranksOf } from '#world/game/rankings';

/** The players whom the player has liked today, by top type. */
const given = playerPart('rankings/likes given', () => ({ day: 0, liked: {} as Record<number, number[]> }));
/**
 * The number of likes that each player has received today, by top type and then by role id. It is shared by all servers, since some
 * rankings span several.
 */
const received = sharedPart('rankings/likes received', () => ({ day: 0, likes: {} as Record<number, Record<number, number>> }));

function likedBy({ player, now }: Actor): Record<number, number[]> {
  const own = given.of(player);
  if (own.day !== dayOf(now)) Object.assign(own, { day: dayOf(now), liked: {} });
  return own.liked;
}

function likesIn({ server, now }: Actor, topType: number): Record<number, number> {
  const all = received.of(server);
  if (all.day !== dayOf(now)) Object.assign(all, { day: dayOf(now), likes: {} });
  return (all.likes[topType] ??= {});
}

const ownLikes = (topType: number, idUser: readonly number[]) => ({
  topType,
  idUser,
  likesGiven: idUser.length,
  likesADay: ZX_GLOBAL.TOPTENZ_LIKE_TIME,
});

export function tellOwnLikes(actor: Actor): void {
  const records = Object.entries(likedBy(actor)).map(([topType, liked]) => ownLikes(Number(topType), liked));
  if (records.length) actor.send(wire.parseUserLikeList, records);
}

export function tellLikes(actor: Actor, { topType }: RequestOf<typeof wire.CreateToptenzLikedList>): void {
  const records = Object.entries(likesIn(actor, topType)).map(([idUser, likes]) => ({ topType, idUser: Number(idUser), likes }));
  actor.send(wire.parseToptenzLikedList, records);
}

/** A player can like each other player once a day, and only as many a day as the ranking's row allows. */
export function like(actor: Actor, { idUser, topType }: RequestOf<typeof wire.CreateUserToptenzLikeReq>): void {
  const row = actor.server.tables.row<s_toptenz_like_reward_item & { sk_id: number }>('s_toptenz_like_reward', { sk_id: topType });
  const liked = (likedBy(actor)[topType] ??= []);
  const isRanked = ranksOf(actor, topType).some((rank) => 'actor' in rank && rank.actor.player.id === idUser);
  refuseUnless(liked.length < Math.min(row?.sk_max_count ?? 0, ZX_GLOBAL.TOPTENZ_LIKE_TIME), `no like is left in ranking ${topType}`);
  refuseUnless(isRanked && idUser !== actor.player.id && !liked.includes(idUser), `${idUser} cannot be liked`);
  liked.push(idUser);
  const likes = likesIn(actor, topType);
  likes[idUser] = (likes[idUser] ?? 0) + 1;
  actor.send(wire.parseUserLikeAdd, ownLikes(topType, liked));
  actor.send(wire.parseToptenzLikedUpdata, { topType, idUser, likes: likes[idUser] });
}

/** A like has no message of its own for a failure. The like buttons wait for the player's list of likes, so the unchanged list is sent. */
export function refuseLike(actor: Actor, { topType }: RequestOf<typeof wire.CreateUserToptenzLikeReq>): void {
  actor.send(wire.parseUserLikeAdd, ownLikes(topType, likedBy(actor)[topType] ?? []));
}
