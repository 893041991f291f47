import { MINUTE_S } from '#platform/time/durations';
import { CreateToptenzQuery } from '#wire/MsgCard2';
import type { Actor } from '#world/game/Actor';
import { answerCase, type Feature } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { joined, packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import type { Hero } from '#world/game/Player';
import { levelOf } from '#world/game/power';
import { type Rank, rankings, rankPlayers } from '#world/game/rankings';
import { isResident } from '#world/game/residents';
import { every, weekly } from '#world/game/schedule';
import { rewardOfPlace } from '../../pvp/rankings/payPlaces';
import { tellRanking } from '../../pvp/rankings/rules';
import { RANKED_HEROES, REWARDED } from './content';
import { awardLaurels, winnersOf } from './laurels';

/** The rankings of single heroes, and the weekly rewards of the hall. Each player takes part with his strongest hero of the type. */
export const rules = (): Feature => ({
  atLogin: ({ server }) => awardLaurels(server),
  answers: [
    // The places that somebody reads here are those that the laurels show.
    answerCase(CreateToptenzQuery, 'topType', REWARDED, (session, request) => {
      awardLaurels(session.server);
      tellRanking(session, request);
    }),
  ],
  schedule: [
    weekly(1, 0, 0, rewardPlaces),
    every(MINUTE_S, (server) => {
      if (server.playing.length) awardLaurels(server);
    }),
  ],
  adds: [rankings.add(RANKED_HEROES, rankHeroes)],
});

/** Sends each player one mail with the rewards for all his places. */
function rewardPlaces(server: GameServer): void {
  const won = REWARDED.flatMap((topType) => {
    const name = server.tables.row('s_item_type', { sk_id: topType })?.sk_name;
    return winnersOf(server, topType).flatMap((rank, n) => {
      const reward = rewardOfPlace(server, topType, n + 1);
      if (!reward || !('actor' in rank) || isResident(rank.actor.player)) return [];
      return { player: rank.actor.player, place: `${name}: place ${n + 1}`, goods: packageOf(server, reward.sk_gift) };
    });
  });
  for (const winner of new Set(won.map(({ player }) => player))) {
    const own = won.filter(({ player }) => player === winner);
    const text = `Your heroes and eudemons are among the best:\n\n${own.map(({ place }) => place).join('\n')}`;
    sendMail(server.actor(winner), { title: 'Rankings: your places', text, goods: joined(own.flatMap(({ goods }) => goods)) });
  }
}

function rankHeroes({ server }: Actor, cardType: number): Rank[] {
  const powerOf = (hero?: Hero) => hero?.nBattlePower ?? 0;
  const bestOf = ({ player }: Actor) =>
    Object.values(player.heroes)
      .filter(({ idCardType }) => idCardType === cardType)
      .sort((a, b) => powerOf(b) - powerOf(a))[0];
  return rankPlayers(server, (actor) => powerOf(bestOf(actor))).map((rank) => {
    const hero = bestOf(rank.actor);
    return { ...rank, shown: { extData: hero.idCard, card: { showCardLev: levelOf(rank.actor, hero), showCardStar: hero.u32Star } } };
  });
}
