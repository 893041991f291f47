/** The rounds of a server's treasure raffle. More and more residents join during a round. */

import { HOUR_S } from '#platform/time/durations';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { dayOf, startOfDay } from '#world/game/calendar';
import { realmDice } from '#world/game/dice';
import type { GameServer } from '#world/game/GameServer';
import { packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { realmPart } from '#world/game/parts';
import { residentsOf } from '#world/game/residents';
import { MILESTONES, PLACES, ROUNDS_A_DAY } from './activities';
import { DRAW_HOURS, ROUND_PRIZES } from './content';

const FIRST_RESIDENTS = 4;
const MOST_RESIDENTS = 17;

interface Place {
  name: string;
  idJoiner: number;
  growthVip: number;
}

interface Raffle {
  /** `joins` are the places that players have taken. `received` is the last milestone that each player has claimed. */
  joins: Place[];
  received: Record<number, number>;
  last: { at: number; winner?: Place; places: Place[] };
}

export const raffles = realmPart('activity/treasureRaffle', (): Raffle => ({ joins: [], received: {}, last: { at: 0, places: [] } }));

/** The round of the day, counted from 0. After the last draw it is the number of rounds. */
export const roundAt = (time: number): number => DRAW_HOURS.filter((hour) => time >= startOfDay(time) + hour * HOUR_S).length;

export function placeOf(actor: Actor): Place {
  const { id, name, growthVip } = appearanceOf(actor);
  return { name, idJoiner: id, growthVip };
}

export function placesAt(server: GameServer, time: number): Place[] {
  const round = roundAt(time);
  if (round >= ROUNDS_A_DAY) return [];
  const { joins } = raffles.of(server);
  const [from, until] = [DRAW_HOURS[round - 1] ?? 0, DRAW_HOURS[round]];
  const share = ((time - startOfDay(time)) / HOUR_S - from) / (until - from);
  const count = Math.min(PLACES - joins.length, Math.round(FIRST_RESIDENTS + share * (MOST_RESIDENTS - FIRST_RESIDENTS)));
  const first = (dayOf(time) + 7 * round) % MOST_RESIDENTS;
  return [
    ...residentsOf(server)
      .slice(first, first + count)
      .map(placeOf),
    ...joins,
  ];
}

/** Draws the winner of the round that has just ended, and mails the prize. Milestones that players have reached and not claimed are mailed, too. */
export function drawRound(server: GameServer): void {
  const raffle = raffles.of(server);
  const places = placesAt(server, server.now - 1);
  const winner = realmDice(server, 'treasure raffle').pick(places);
  const actor = raffle.joins.includes(winner) ? server.actorOf(winner.idJoiner) : undefined;
  const goods = packageOf(server, ROUND_PRIZES[roundAt(server.now - 1)]);
  if (actor) sendMail(actor, { title: 'Treasure Raffle', text: 'Your place was drawn. The treasure is yours!', goods });
  for (const id of new Set(raffle.joins.map(({ idJoiner }) => idJoiner))) mailMilestones(server, id, places.length);
  Object.assign(raffle, { joins: [], received: {}, last: { at: server.now, winner, places } });
}

function mailMilestones(server: GameServer, idPlayer: number, joins: number): void {
  const received = raffles.of(server).received[idPlayer] ?? 0;
  const actor = server.actorOf(idPlayer);
  const due = MILESTONES.filter(({ goal = 0 }) => goal > received && goal <= joins);
  const goods = due.flatMap((line) => line.goods ?? []).map(([itemType, amount]) => ({ itemType, amount }));
  if (actor && goods.length) sendMail(actor, { title: 'Treasure Raffle', text: 'Your round has reached these milestones.', goods });
}
