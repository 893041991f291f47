/** The rain of red packets. It comes in rounds of five packets, at fixed times of the day. */

import { PACKETS_A_DAY, PACKETS_A_ROUND } from '#game/ui/activity/npcGifts/ZxActNpcGiftMgr';
import { HOUR_S, MINUTE_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import * as wire from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { startOfDay } from '#world/game/calendar';
import { diceOf, pickWeighted } from '#world/game/dice';
import { type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, type Good, give } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { isRunning } from '../frame/server';
import { LEVEL, RAIN, SPRING_RAIN } from './activities';

/** A round begins 40 minutes after its `hour`. The texts on the pages name these times. */
const ROUNDS = [
  { hour: 10, act: RAIN, nType: 0 },
  { hour: 15, act: RAIN, nType: 0 },
  { hour: 16, act: SPRING_RAIN, nType: 1 },
];
const [BEGINS_S, LASTS_S] = [40 * MINUTE_S, 15 * MINUTE_S];
/** A round opens its window by itself. A player who has just logged in therefore gets it only after this time. */
const SETTLING_IN_S = 3 * MINUTE_S;

const PRIZES = [
  { itemType: Item.gold, amount: 20_000, weight: 5 },
  { itemType: Item.diamonds, amount: 8, weight: 3 },
  { itemType: Item.breakthroughStone, amount: 20, weight: 2 },
  { itemType: Item.diamonds, amount: 88, weight: 1 },
];

/** `round` is the start of the last round that the player has seen. `found` holds the prizes by packet. */
const own = playerPart('activity/packetRain', () => ({
  cameInAt: 0,
  round: 0,
  openedToday: 0,
  found: {} as Record<number, Good | undefined>,
}));

function roundFor(actor: Actor) {
  const { now, player } = actor;
  if (attributeOf(player, Attr.teamLevel) < LEVEL) return undefined;
  return ROUNDS.map((round) => ({ ...round, start: startOfDay(now) + round.hour * HOUR_S + BEGINS_S })).find(
    ({ start, act }) => start <= now && now < start + LASTS_S && isRunning(actor, act),
  );
}

export function comeIn(actor: Actor): void {
  own.of(actor.player).cameInAt = actor.now;
  tellRound(actor);
}

export function letPacketsFall(actor: Actor): void {
  const [mine, round] = [own.of(actor.player), roundFor(actor)];
  if (!round || round.start === mine.round || actor.now < mine.cameInAt + SETTLING_IN_S) return;
  Object.assign(mine, { round: round.start, found: {} });
  tellRound(actor);
}

export function forgetOpened({ player }: Actor): void {
  own.of(player).openedToday = 0;
}

export function openPacket(actor: Actor, { index }: RequestOf<typeof wire.SkyDropRedPackageReq>): void {
  const { player, server } = actor;
  const mine = own.of(player);
  refuseUnless(roundFor(actor)?.start === mine.round, 'no packets are falling');
  refuseUnless(index < PACKETS_A_ROUND && !mine.found[index], `packet ${index} is not there, or open`);
  refuseUnless(mine.openedToday < server.tables.privilege(PACKETS_A_DAY, attributeOf(player, Attr.vipLevel)), 'no more packets today');
  const { itemType, amount } = pickWeighted(diceOf(actor, 'packetRain'), PRIZES, ({ weight }) => weight);
  mine.found[index] = { itemType, amount };
  mine.openedToday++;
  give(actor, [{ itemType, amount }]);
  tellOwn(actor);
}

function tellRound(actor: Actor): void {
  const round = roundFor(actor);
  if (round?.start !== own.of(actor.player).round) return;
  tellOwn(actor);
  actor.send(wire.parseSkyDropInfo, {
    idRedPackage: round.act,
    nEndTimeStamep: round.start + LASTS_S,
    nRound: round.start,
    nType: round.nType,
  });
}

function tellOwn(actor: Actor): void {
  const { round, openedToday, found } = own.of(actor.player);
  const packets = Array.from({ length: PACKETS_A_ROUND }, (_, i) => found[i]);
  actor.send(wire.parseSkyDropUserInfo, {
    nRound: round,
    nDailyRecvNum: openedToday,
    nRecvNum: Object.keys(found).length,
    itemArr: packets.map((good) => good?.itemType ?? 0),
    itemNumArr: packets.map((good) => good?.amount ?? 0),
  });
}
