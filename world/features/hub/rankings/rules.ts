import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import type { Hero } from '#world/game/Player';
import { levelOf } from '#world/game/power';
import { type Rank, rankings, rankPlayers } from '#world/game/rankings';
import { RANKED_HEROES } from './content';

/** The rankings of single heroes. Each player takes part with his strongest hero of the type. */
export const rules = (): Feature => ({ adds: [rankings.add(RANKED_HEROES, rankHeroes)] });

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
