/** A player's free attacks, which return one by one, and his inspirations. */

import { Item } from '#wire/Item';
import { parseDragonUserInfo } from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { Alarm } from '#world/game/schedule';

export const allowance = playerPart('guild/battle', () => ({ used: 0, since: 0, made: 0, inspirations: 0 }));
export const attackBack = new Alarm<{ idPlayer: number }>('guild/attack back');

const mostOf = ({ server }: Actor) => server.tables.setting('EVIL_DRGON_MAX_NUM');
const pauseOf = ({ server }: Actor) => server.tables.setting('EVIL_DRGON_NUM_CD');

export function tellAllowance(actor: Actor): void {
  const { used, since, made, inspirations } = allowance.of(actor.player);
  actor.send(parseDragonUserInfo, {
    dragonLeftAtkNum: mostOf(actor) - used,
    dragonLastTime: since,
    dragonAtkedNum: made,
    dragonInspireNum: inspirations,
  });
}

/** Uses up a free attack or, if there is none, an item. */
export function spendAttack(actor: Actor): void {
  const own = allowance.of(actor.player);
  if (own.used >= mostOf(actor)) take(actor, [{ itemType: Item.warHorn, amount: 1 }]);
  else if (++own.used === 1) awaitAttack(actor);
  own.made++;
  tellAllowance(actor);
}

export function regainAttack(actor: Actor): void {
  const own = allowance.of(actor.player);
  own.used = Math.max(0, own.used - 1);
  if (own.used) awaitAttack(actor);
  tellAllowance(actor);
}

function awaitAttack(actor: Actor): void {
  const { player, server, now } = actor;
  allowance.of(player).since = now;
  attackBack.set(server, player.id, now + pauseOf(actor), { idPlayer: player.id });
}
