import { DRAWING_S } from '#game/ui/activity/treasureRaffle/raffle';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import * as wire from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, give, take } from '#world/game/goods';
import { Alarm, daily, every } from '#world/game/schedule';
import { lineIdOf } from '../frame/records';
import { POPUP } from '../frame/server';
import { MILESTONES, MOST_JOINS, PLACES, ROUNDS_A_DAY, TICKETS_A_JOIN } from './activities';
import { DRAW_HOURS, OPENING_LEVEL, ROUND_PRIZES } from './content';
import { drawRound, placeOf, placesAt, raffles, roundAt } from './rounds';

const EMPTY_PLACE = { name: '', idJoiner: 0, growthVip: 0 };
const NEWS_EVERY_S = 600;

const drawShown = new Alarm<number>('activity/treasureRaffle');

/** The treasure raffle, with two draws a day. */
export const rules = (): Feature => ({
  atLogin: tellIfOpen,
  newDay: (actor) => actor.server.sessionOf(actor.player) && tellIfOpen(actor),
  schedule: [...DRAW_HOURS.map((hour) => daily(hour, 0, draw)), every(NEWS_EVERY_S, tellAll)],
  answers: [answer(wire.CreateJoinTreasureReq, join, tell), answer(wire.CreateUserRecvJoinAwardReq, receive, tell)],
  adds: [drawShown.on(tellAll)],
});

const takesPart = ({ player }: Actor) => attributeOf(player, Attr.teamLevel) >= OPENING_LEVEL;
const isDrawing = (server: GameServer) => server.now < raffles.of(server).last.at + DRAWING_S;
const joinsOf = ({ server, player }: Actor) => raffles.of(server).joins.filter(({ idJoiner }) => idJoiner === player.id).length;

/** Sends the round. While a draw is being shown, it is still the drawn one. */
function tell(actor: Actor): void {
  const { server, player, now } = actor;
  const { last, received } = raffles.of(server);
  const places = isDrawing(server) ? last.places : placesAt(server, now);
  const curRound = roundAt(isDrawing(server) ? last.at - 1 : now);
  actor.send(wire.parseNationalTreasure, {
    joiners: Array.from({ length: PLACES }, (_, i) => places[i] ?? EMPTY_PLACE),
    curRound,
    curCheckFlag: 0,
    realAwardTime: last.at,
    lastName: last.winner?.name ?? '',
    growthVip: last.winner?.growthVip ?? 0,
    u32CurActGift: ROUND_PRIZES[curRound % ROUNDS_A_DAY],
  });
  actor.send(wire.parseUserTreasureInfo, { mJoinRecvFlag: received[player.id] ?? 0 });
}

function tellIfOpen(actor: Actor): void {
  if (takesPart(actor)) tell(actor);
}

function tellAll(server: GameServer): void {
  for (const session of server.playing) tellIfOpen(session);
}

/** Draws a winner. A round that no player has joined or is watching needs none. */
function draw(server: GameServer): void {
  if (!raffles.of(server).joins.length && !server.playing.some(takesPart)) return;
  drawRound(server);
  tellAll(server);
  drawShown.set(server, 0, server.now + DRAWING_S, 0);
}

function join(actor: Actor): void {
  const { server, now } = actor;
  refuseUnless(takesPart(actor) && roundAt(now) < ROUNDS_A_DAY && !isDrawing(server), 'no round is open');
  refuseUnless(joinsOf(actor) < MOST_JOINS && placesAt(server, now).length < PLACES, 'no place left');
  take(actor, [{ itemType: Item.raffleTicket, amount: TICKETS_A_JOIN }]);
  raffles.of(server).joins.push(placeOf(actor));
  tellAll(server);
}

function receive(actor: Actor, { lineId }: { lineId: number }): void {
  const { server, player, now } = actor;
  const { received } = raffles.of(server);
  const next = MILESTONES.findIndex(({ goal = 0 }) => goal > (received[player.id] ?? 0));
  const { goal = 0, goods = [] } = MILESTONES[next] ?? {};
  refuseUnless(goal && lineId === lineIdOf(Act.treasureRaffle, next + 1), 'not the next milestone');
  refuseUnless(joinsOf(actor) && placesAt(server, now).length >= goal, 'the milestone is not reached');
  give(
    actor,
    goods.map(([itemType, amount]) => ({ itemType, amount })),
    POPUP,
  );
  received[player.id] = goal;
  tell(actor);
}
