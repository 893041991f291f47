/** What the server stores for both kinds of voyages: an offer of six events, and the missions that have not ended. */

import { VOYAGE_SLOTS } from '#game/ui/pve/voyage/VoyageStore';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { diceOf, pickWeighted } from '#world/game/dice';
import { refuseUnless } from '#world/game/Feature';

export interface Mission {
  readonly id: number;
  readonly eventID: number;
  readonly heroes: readonly number[];
  readonly endsAt: number;
}

export interface Board {
  /** Empty until the player looks at it on a day. */
  offer: number[];
  /** Bit n is set if heroes were sent on the event in slot n. */
  dispatchBits: number;
  missions: Mission[];
  refreshesToday: number;
  boughtToday: number;
  completed: number;
}

export const emptyBoard = (): Board => ({ offer: [], dispatchBits: 0, missions: [], refreshesToday: 0, boughtToday: 0, completed: 0 });

export function beginDay(board: Board): void {
  Object.assign(board, { offer: [], refreshesToday: 0, boughtToday: 0 });
}

/** `events`: the events that can be offered, with their weights. */
export function drawOffer(actor: Actor, board: Board, events: readonly (readonly [eventID: number, weight: number])[]): void {
  const dice = diceOf(actor, 'voyages');
  board.offer = Array.from({ length: VOYAGE_SLOTS }, () => pickWeighted(dice, events, ([, weight]) => weight)[0]);
  board.dispatchBits = 0;
}

/** Refuses the request unless the slot has this event and is free, and the heroes are different and at home. */
export function beginMission(actor: Actor, board: Board, pos: number, mission: Omit<Mission, 'id'>): Mission {
  const { eventID, heroes } = mission;
  const away = board.missions.flatMap((one) => one.heroes);
  refuseUnless(board.offer[pos] === eventID && !(board.dispatchBits & (1 << pos)), `slot ${pos} does not offer event ${eventID}`);
  refuseUnless(new Set(heroes).size === heroes.length && !heroes.some((id) => away.includes(id)), 'a hero is named twice, or is away');
  board.dispatchBits |= 1 << pos;
  const begun = { ...mission, id: actor.server.newId() };
  board.missions.push(begun);
  countDeed(actor, 'voyageSent');
  return begun;
}

/**
 * Removes the missions of a request from the board; with `all` those that have ended, which can be none. If one has not ended, `payToHurry`
 * has to charge for that.
 */
export function endMissions(
  actor: Actor,
  board: Board,
  request: { id: number; speed: number; all: number },
  payToHurry: (secondsLeft: number) => void,
): Mission[] {
  const ended = board.missions.filter(({ id, endsAt }) => (request.all ? endsAt <= actor.now : id === request.id));
  refuseUnless(request.all || ended.length, 'no such mission');
  for (const { endsAt } of ended.filter((one) => one.endsAt > actor.now)) {
    refuseUnless(request.speed, 'the mission has not ended');
    payToHurry(endsAt - actor.now);
  }
  board.missions = board.missions.filter((one) => !ended.includes(one));
  board.completed += ended.length;
  countDeed(actor, 'voyageFinished', ended.length);
  return ended;
}
