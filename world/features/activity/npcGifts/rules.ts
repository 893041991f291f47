import { HOUR_S, MINUTE_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { clearAttributes } from '#world/game/goods';
import { every } from '#world/game/schedule';
import { isThere } from '../frame/server';
import { comeIn, forgetOpened, letPacketsFall, openPacket } from './rain';
import { takeGift, tellVisitor } from './visitor';

/** Small gifts without a page: from a visitor in the city, and from red packets that fall from the sky. */
export const rules = (): Feature => ({
  afterLogin(session) {
    tellVisitor(session);
    comeIn(session);
  },
  newDay(actor) {
    clearAttributes(actor, Attr.npcGiftsTaken);
    forgetOpened(actor);
  },
  schedule: [every(HOUR_S, forAll(tellVisitor)), every(MINUTE_S, forAll(letPacketsFall))],
  answers: [
    // The request has no message for its result, so the visitor's record is sent both after a success and after a refusal.
    answer(wire.ActNpcClickReq, takeGift, tellVisitor),
    answerOk(wire.SkyDropRedPackageReq, wire.OnSkyDropRedPackageRet, openPacket),
  ],
});

const forAll = (run: (actor: Actor) => void) => (server: GameServer) => {
  for (const session of server.playing) if (isThere(session)) run(session);
};
