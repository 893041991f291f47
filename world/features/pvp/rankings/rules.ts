import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgCard2';
import { CreateToptenzLikedList, CreateUserToptenzLikeReq } from '#wire/MsgVD';
import { Ranking } from '#wire/Ranking';
import { appearanceOf } from '#world/game/appearance';
import { answer, type Feature, type RequestOf } from '#world/game/Feature';
import { attributeOf, battlePowerOf } from '#world/game/goods';
import { type Rank, rankings, rankPlayers, ranksOf } from '#world/game/rankings';
import type { Session } from '#world/game/Session';
import { like, refuseLike, tellLikes, tellOwnLikes } from './likes';
import { rowOf } from './rowOf';

const MOST_ROWS = 100;

/** Sends the rankings that features add. In the messages places count from 0, and -1 means none. */
export const rules = (): Feature => ({
  adds: [
    rankings.add(Ranking.power, ({ server }) => rankPlayers(server, battlePowerOf)),
    rankings.add(Ranking.level, ({ server }) => rankPlayers(server, ({ player }) => attributeOf(player, Attr.teamLevel))),
  ],
  atLogin: tellOwnLikes,
  answers: [
    answer(CreateToptenzLikedList, tellLikes),
    answer(CreateUserToptenzLikeReq, like, refuseLike),
    answer(wire.CreateToptenzQuery, tellRanking),
    answer(wire.CreateMyPKRankPos, (session, { topType }) => {
      session.send(wire.parseUserPos, { topType, pos: placeOf(session, ranksOf(session, topType)) });
    }),
    answer(wire.CreateQueryToptenzVal, (session, { topType }) => {
      const best = ranksOf(session, topType).slice(0, MOST_ROWS);
      session.send(wire.parseToptenzVal, { topType, vals: best.map(({ value }) => value) });
    }),
  ],
});

export function tellRanking(session: Session, { topType, first, last }: RequestOf<typeof wire.CreateToptenzQuery>): void {
  const ranks = ranksOf(session, topType);
  const myPos = placeOf(session, ranks);
  session.send(wire.parseToptenzInfoStart, { topType, amount: ranks.length, myPos, myVal: ranks[myPos]?.value ?? 0 });
  const from = Math.max(0, first);
  const end = Math.min(last + 1, from + MOST_ROWS, ranks.length);
  for (let pos = from; pos < end; pos++) tellRank(session, topType, pos, ranks[pos]);
  session.send(wire.parseToptenzInfoEnd);
}

/** The place of the player or, in a ranking of guilds, of his guild. */
function placeOf(session: Session, ranks: readonly Rank[]): number {
  const { id, idGuild } = appearanceOf(session);
  return ranks.findIndex((rank) => ('guild' in rank ? rank.guild.guildId === idGuild : 'actor' in rank && rank.actor.player.id === id));
}

function tellRank(session: Session, topType: number, pos: number, rank: Rank): void {
  const place = { pos, val: rank.value };
  if ('guild' in rank) session.send(wire.parseToptenzGuild, { ...rank.guild, ...place });
  else if ('robot' in rank) session.send(wire.parseToptenzInfoRobot, { ...rank.robot, ...place });
  else session.send(wire.parseToptenzInfoUser, { ...rowOf(rank.actor), ...rank.shown, ...place, topType });
}
