/** The free fights of the arena. A used one is given back after a while. */

import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import type { GameServer } from '#world/game/GameServer';
import { addToAttribute, attributeOf, setAttribute, take } from '#world/game/goods';
import { Alarm } from '#world/game/schedule';

export const recovery = new Alarm<{ idPlayer: number }>('arena/free fight');

const mostOf = ({ server }: Actor) => server.tables.setting('PK_RECOVER_MAX_NUM');
const leftOf = ({ player }: Actor) => attributeOf(player, Attr.arenaFreeFights);

export const fillFreeFights = (actor: Actor): void => setAttribute(actor, Attr.arenaFreeFights, mostOf(actor));

/** Takes a free fight, or else a ticket. Refuses the request if the player has neither. */
export function payFight(actor: Actor): void {
  const left = leftOf(actor);
  if (!left) take(actor, [{ itemType: Item.arenaTicket, amount: 1 }]);
  else addToAttribute(actor, Attr.arenaFreeFights, -1);
  if (left === mostOf(actor)) beginRecovery(actor);
}

export function recover(server: GameServer, { idPlayer }: { idPlayer: number }): void {
  const actor = server.actorOf(idPlayer);
  if (!actor || leftOf(actor) >= mostOf(actor)) return;
  addToAttribute(actor, Attr.arenaFreeFights);
  if (leftOf(actor) < mostOf(actor)) beginRecovery(actor);
}

function beginRecovery(actor: Actor): void {
  const { server, player, now } = actor;
  setAttribute(actor, Attr.arenaFreeFightRecovery, now);
  recovery.set(server, player.id, now + server.tables.setting('PK_AUTO_RECOVER_INTERVAL'), { idPlayer: player.id });
}
