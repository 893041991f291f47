/** Packs whose goods are claimed after the payment. Goods that were not claimed in time are sent by mail. */
import { DAY_S } from '#platform/time/durations';
import type { Actor } from '#world/game/Actor';
import { startOfDay } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { sendMail } from '#world/game/mail';
import { Alarm } from '#world/game/schedule';
import { showEndOf } from '../frame/calendar/state';
import { type ActHooks, progressIn, type Run, runOf, tellAct } from '../frame/server';
import { sellsInOrder } from './selling';

interface Buyer {
  readonly idPlayer: number;
  readonly actId: number;
}

/** Goes off in the last second in which the player can claim the lines that he has bought. */
export const lastCall = new Alarm<Buyer>('activity/packs');

/** The packages are in `packs` and are bought in order. Each lets the player claim the next line. The goals of the lines are 1, 2, 3… */
export const sellsToClaim: ActHooks = { ...sellsInOrder, bought: setLastCall };

/** Call this after a purchase whose goods are still to be claimed. */
export function setLastCall({ server, player, now }: Actor, { activity, edition }: Run): void {
  const end = activity.daily ? startOfDay(now) + DAY_S : showEndOf(activity, edition);
  lastCall.set(server, `${player.id}/${activity.id}`, end - 1, { idPlayer: player.id, actId: activity.id });
}

export function mailUnclaimed(server: GameServer, { idPlayer, actId }: Buyer): void {
  const actor = server.actorOf(idPlayer);
  const run = actor && runOf(actor, actId);
  if (!actor || !run) return;
  const { title, lines = [] } = run.activity;
  for (const [index, { goods = [] }] of lines.slice(0, progressIn(actor, run)).entries()) {
    if (run.state.claimed.includes(index)) continue;
    run.state.claimed.push(index);
    sendMail(actor, {
      title,
      text: 'You bought this pack and left it behind.',
      goods: goods.map(([itemType, amount]) => ({ itemType, amount })),
    });
  }
  tellAct(actor, actId);
}
