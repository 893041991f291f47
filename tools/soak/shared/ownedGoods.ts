import type { Actor } from '#world/game/Actor';
import type { GameServer } from '#world/game/GameServer';
import { objectKinds } from '#world/game/goods';
import { remembered } from '#world/game/remembered';
import { type Goods, goodsCounter } from './goods';

/** What a player owns: currencies, items, equipment, heroes, and the spare ones of all other kinds of object. */
export const goodsOf = (actor: Actor): Goods => counterOf(actor.server)(actor);

const counterOf = remembered((server: GameServer) => {
  const count = goodsCounter(server.tables);
  const kinds = server.tables.rows('s_item_type').flatMap(({ sk_id: type }) => {
    const spare = objectKinds.find(server, type)?.spare;
    return spare ? { type, spare } : [];
  });
  return (actor: Actor): Goods => ({
    ...count(actor.player),
    ...Object.fromEntries(kinds.map(({ type, spare }) => [type, spare(actor, type).length])),
  });
});
