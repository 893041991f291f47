import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import { type Good, joined, packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import type { Hero } from '#world/game/Player';
import { levelOf } from '#world/game/power';
import { type Rank, rankings, rankPlayers, ranksOf } from '#world/game/rankings';
import { isResident } from '#world/game/residents';
import { rewardOfPlace } from '../../pvp/rankings/payPlaces';
import { RANKED_HEROES, REWARDED } from './content';

/** The rankings of single heroes, and the weekly rewards of the hall. Each player takes part with his strongest hero of the type. */
export const rules = (): Feature => ({
  newWeek: rewardPlaces,
  adds: [rankings.add(RANKED_HEROES, rankHeroes)],
});

/** Sends one mail with the rewards for all places that the player holds. */
function rewardPlaces(actor: Actor): void {
  const { server, player } = actor;
  if (isResident(player)) return;
  const places: string[] = [];
  const goods: Good[] = [];
  for (const topType of REWARDED) {
    const place = 1 + ranksOf(actor, topType).findIndex((rank) => 'actor' in rank && rank.actor.player === player);
    const reward = rewardOfPlace(server, topType, place);
    if (!reward) continue;
    places.push(`${server.tables.row('s_item_type', { sk_id: topType })?.sk_name}: place ${place}`);
    goods.push(...packageOf(server, reward.sk_gift));
  }
  if (!places.length) return;
  const text = `Your heroes and eudemons are among the best:\n\n${places.join('\n')}`;
  sendMail(actor, { title: 'Rankings: your places', text, goods: joined(goods) });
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
