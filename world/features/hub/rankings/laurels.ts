/** The laurels of heroes and eudemons, which show their place in the ranking of their type. */
import { CardAttr } from '#game/model/CardInfo';
import { parseCardInfoUpdate } from '#wire/MsgCard2';
import { eudemonsOf } from '#world/game/eudemons';
import type { GameServer } from '#world/game/GameServer';
import { type Rank, ranksOf } from '#world/game/rankings';
import { changeEudemon } from '../../eudemon/store/eudemons';
import { REWARDED, REWARDED_PLACES } from './content';

/** The rewarded places of a ranking, the first one first. */
export const winnersOf = (server: GameServer, topType: number): readonly Rank[] =>
  ranksOf(server.everybody[0], topType).slice(0, REWARDED_PLACES);

/** Gives laurels to whoever is on a rewarded place now, and takes them from all others. */
export function awardLaurels(server: GameServer): void {
  const idOf = (rank: Rank) => ('actor' in rank ? rank.shown?.extData : undefined);
  const places = new Map(REWARDED.flatMap((topType) => winnersOf(server, topType).map((rank, n) => [idOf(rank), n + 1])));
  for (const actor of server.everybody) {
    for (const hero of Object.values(actor.player.heroes)) {
      const newValue = places.get(hero.idCard) ?? 0;
      if (newValue === (hero.nTopTenz ?? 0)) continue;
      hero.nTopTenz = newValue;
      actor.send(parseCardInfoUpdate, { idCard: hero.idCard, attrType: CardAttr.nTopTenz, newValue });
    }
    for (const eudemon of Object.values(eudemonsOf.of(actor.player))) {
      const u16ToptenzPos = places.get(eudemon.idEudemon) ?? 0;
      if (u16ToptenzPos !== (eudemon.u16ToptenzPos ?? 0)) changeEudemon(actor, eudemon, { u16ToptenzPos });
    }
  }
}
