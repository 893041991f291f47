import type { s_eudemon_item } from '#game/data/tables/s_eudemon';
import type { Actor } from '#world/game/Actor';
import { type Eudemon, eudemonsOf } from '#world/game/eudemons';
import type { GameServer } from '#world/game/GameServer';
import type { RankedPlayer } from '#world/game/rankings';
import { rankPlayers } from '#world/game/rankings';
import { isResident } from '#world/game/residents';
import { addEudemon, kindRowOf } from '../../eudemon/store/eudemons';
import { rivalsOn } from './contests';

/** The player's eudemon with the highest score in a group. */
export const bestOfGroup = (actor: Actor, group: number): Eudemon | undefined =>
  Object.values(eudemonsOf.of(actor.player))
    .filter(({ nType }) => kindRowOf(actor, nType).sk_group === group)
    .sort((a, b) => (b.u32Score ?? 0) - (a.u32Score ?? 0))
    .at(0);

/** A ranking of the players' eudemons. A rival without an eudemon of the group gets one, so that the client can request its details. */
export function rankEudemons(server: GameServer, group: number, entrantOf: (actor: Actor) => Eudemon | undefined): RankedPlayer[] {
  const rivals = rivalsOn(server);
  const kind = server.tables.rows<s_eudemon_item>('s_eudemon').find(({ sk_group }) => sk_group === group);
  const rankedOf = (actor: Actor) => {
    if (!isResident(actor.player)) return entrantOf(actor);
    return kind && rivals.has(actor.player.id) ? (bestOfGroup(actor, group) ?? addEudemon(actor, kind.sk_id)) : undefined;
  };
  return rankPlayers(server, (actor) => rankedOf(actor)?.u32Score ?? 0).map((rank) => ({
    ...rank,
    shown: { extData2: rankedOf(rank.actor)?.idEudemon },
  }));
}
