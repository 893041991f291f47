import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgPWAE';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf, take } from '#world/game/goods';
import { daily } from '#world/game/schedule';
import { BLESSING_GIFTS } from './content';
import {
  addJoiner,
  currentRound,
  drawLastRound,
  END_HOUR,
  FIRST_HOUR,
  hasJoined,
  isRaffleHour,
  JOINERS,
  joinersOf,
  KEPT_ROUNDS,
} from './rounds';

const JOINERS_A_PART = 20;

/** The blessing raffle. The client requests the round again and again while its window is open. */
export const rules = (): Feature => ({
  atLogin: (actor) => hasJoined(actor) && tellRound(actor),
  schedule: Array.from({ length: END_HOUR - FIRST_HOUR }, (_, i) => daily(FIRST_HOUR + i + 1, 0, drawLastRound)),
  answers: [
    answer(wire.QueryNationalTreasureRoundReq, tellRound),
    answer(wire.QueryNationalTreasureJoinerInfoReq, tellJoiners),
    answer(wire.JoinNationalTreasureReq, join, tellRound),
  ],
});

function tellRound(actor: Actor): void {
  const { server } = actor;
  const CurRound = currentRound(server);
  const rounds = Array.from({ length: Math.min(KEPT_ROUNDS, CurRound - 1) }, (_, i) => CurRound - 1 - i);
  actor.send(wire.MSBlessRound, {
    CurRound,
    JoinerNum: joinersOf(server, CurRound).length,
    MaxPrg: JOINERS,
    joinFlag: Number(hasJoined(actor)),
    gifts: BLESSING_GIFTS,
    winners: rounds.map((round) => joinersOf(server, round)[0]).reverse(),
    rounds,
  });
}

function tellJoiners(actor: Actor, { round, first }: { round: number; first: number }): void {
  refuseUnless(round >= 1 && round <= currentRound(actor.server), `no round ${round}`);
  actor.send(wire.MSBlessJoinerInfo, { round, joiners: joinersOf(actor.server, round).slice(first, first + JOINERS_A_PART) });
}

function join(actor: Actor): void {
  const { server, player, now } = actor;
  refuseUnless(isRaffleHour(now) && attributeOf(player, Attr.vipLevel) >= ZX_GLOBAL.MS_BLESSING_SVIP, 'the raffle is not open to him');
  refuseUnless(!hasJoined(actor) && joinersOf(server, currentRound(server)).length < JOINERS, 'no place left');
  take(actor, [{ itemType: Item.blessingTicket, amount: 1 }]);
  addJoiner(actor);
  tellRound(actor);
}
