/**
 * The rounds of the blessing raffle. There is one for each hour of the raffle. Every two minutes a resident joins, until the round is full.
 */

import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { DAY_S, HOUR_S } from '#platform/time/durations';
import type { RecordOf } from '#wire/layout';
import type { joiner } from '#wire/MsgPWAE';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { dayNumber, startOfDay } from '#world/game/calendar';
import { realmDice } from '#world/game/dice';
import type { GameServer } from '#world/game/GameServer';
import { packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { realmPart } from '#world/game/parts';
import { residentsOf } from '#world/game/residents';
import { CONSOLATION_GIFT } from './activities';
import { BLESSING_GIFTS } from './content';

type Joiner = RecordOf<typeof joiner>;

export const JOINERS = 30;
export const [FIRST_HOUR, END_HOUR] = ZX_GLOBAL.MS_BLESSING_TIME.map((time) => time / 100);
const ROUNDS_A_DAY = END_HOUR - FIRST_HOUR;
/** The rounds are numbered anew after this time, because clients only show three digits. */
const NUMBERED_DAYS = 28;
const JOIN_EVERY_S = 120;
/** The number of residents who have joined when the round begins. */
const EARLY = 4;
export const KEPT_ROUNDS = 5;

/** The rounds that players have joined; others are not kept. `winner` is an index in the list of joiners. */
const joined = realmPart('activity/blessing', (): Record<number, { players: { id: number; joiner: Joiner }[]; winner?: number }> => ({}));

const hourOf = (time: number) => Math.floor((time - startOfDay(time)) / HOUR_S);

export const isRaffleHour = (time: number): boolean => hourOf(time) >= FIRST_HOUR && hourOf(time) < END_HOUR;

/** The full days since the numbers began at 1. */
const numberedDays = ({ openedAt, now }: GameServer): number => (dayNumber(openedAt, now) - 1) % NUMBERED_DAYS;

/** The number of the current round or, outside the raffle's hours, of the next one. */
export const currentRound = (server: GameServer): number =>
  1 + numberedDays(server) * ROUNDS_A_DAY + Math.min(Math.max(hourOf(server.now) - FIRST_HOUR, 0), ROUNDS_A_DAY);

function startOfRound(server: GameServer, round: number): number {
  const day = Math.floor((round - 1) / ROUNDS_A_DAY) - numberedDays(server);
  return startOfDay(server.now) + day * DAY_S + (FIRST_HOUR + ((round - 1) % ROUNDS_A_DAY)) * HOUR_S;
}

function joinerOf(actor: Actor, TimeStamp: number): Joiner {
  const { name, idServer, growthVip, lookFace, headFrame, nameFrame } = appearanceOf(actor);
  return {
    AwardFlag: 0,
    GrowthVip: growthVip,
    LookFace: lookFace,
    LookFaceFrame: headFrame,
    Name: name,
    TimeStamp,
    serverid: idServer,
    NameFrame: nameFrame,
  };
}

const playersIn = (server: GameServer, round: number) => joined.of(server)[round]?.players ?? [];

export const hasJoined = ({ server, player }: Actor): boolean => playersIn(server, currentRound(server)).some(({ id }) => id === player.id);

export function addJoiner(actor: Actor): void {
  const round = (joined.of(actor.server)[currentRound(actor.server)] ??= { players: [] });
  round.players.push({ id: actor.player.id, joiner: joinerOf(actor, actor.now) });
}

/** All who have joined a round so far, in the order in which they joined. */
function arrivals(server: GameServer, round: number): Joiner[] {
  const players = playersIn(server, round).map(({ joiner }) => joiner);
  const residents = residentsOf(server);
  const others = Array.from({ length: JOINERS - players.length }, (_, i) =>
    joinerOf(residents[(round + i) % residents.length], startOfRound(server, round) + (i + 1 - EARLY) * JOIN_EVERY_S),
  );
  return [...others, ...players].filter(({ TimeStamp }) => TimeStamp <= server.now).sort((a, b) => a.TimeStamp - b.TimeStamp);
}

/** All who have joined a round. If the round is over, the winner comes first. */
export function joinersOf(server: GameServer, round: number): Joiner[] {
  const all = arrivals(server, round);
  if (round >= currentRound(server)) return all;
  const [winner] = all.splice(joined.of(server)[round]?.winner ?? (7 * round) % JOINERS, 1);
  return [{ ...winner, AwardFlag: 1 }, ...all];
}

/** Draws the winner of the round that has just ended, if a player has joined it, and mails the prizes. */
export function drawLastRound(server: GameServer): void {
  const [rounds, last] = [joined.of(server), currentRound(server) - 1];
  for (const kept of Object.keys(rounds).map(Number)) if (kept > last || kept <= last - KEPT_ROUNDS) delete rounds[kept];
  const round = rounds[last];
  if (!round) return;
  round.winner = realmDice(server, 'blessing').between(0, JOINERS - 1);
  const winner = arrivals(server, last)[round.winner];
  const prizes = BLESSING_GIFTS.flatMap(({ idPackage }) => packageOf(server, idPackage));
  const consolation = CONSOLATION_GIFT.map(([itemType, amount]) => ({ itemType, amount }));
  for (const { id, joiner } of round.players) {
    const actor = server.actorOf(id);
    const [text, goods] =
      joiner === winner ? ['The blessing is yours!', prizes] : ['Another was blessed. Thank you for joining.', consolation];
    if (actor) sendMail(actor, { title: `Blessing Raffle, round ${last}`, text, goods });
  }
}
