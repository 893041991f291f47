import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, setAttribute, take } from '#world/game/goods';
import { Alarm } from '#world/game/schedule';

export const triesRecovered = new Alarm<{ idPlayer: number }>('plunder/free try');

/** Sets the number of free attempts. Unless it is full, the next one is added after a while. */
export function setTries(actor: Actor, wanted: number, isWaitOver = false): void {
  const { server, player, now } = actor;
  const most = server.tables.setting('TALENT_ROB_RECOVER_MAX_NUM');
  const wasFull = triesOf(actor) >= most;
  setAttribute(actor, Attr.talentPlunderFreeTries, Math.min(wanted, most));
  if (wanted >= most || !(wasFull || isWaitOver)) return;
  setAttribute(actor, Attr.talentPlunderRecovery, now);
  triesRecovered.set(server, player.id, now + server.tables.setting('TALENT_ROB_AUTO_RECOVER_INTERVAL'), { idPlayer: player.id });
}

export function recoverTry(server: GameServer, { idPlayer }: { idPlayer: number }): void {
  const actor = server.actorOf(idPlayer);
  if (actor) setTries(actor, triesOf(actor) + 1, true);
}

/** Takes a free attempt, or else a token. Refuses the request if the player has neither. */
export function payTry(actor: Actor): void {
  if (triesOf(actor)) setTries(actor, triesOf(actor) - 1);
  else take(actor, [{ itemType: Item.plunderToken, amount: 1 }]);
}

const triesOf = ({ player }: Actor): number => attributeOf(player, Attr.talentPlunderFreeTries);
