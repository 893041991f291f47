import { CreatePKReq } from '#wire/Msgh5new';
import { answer, type Feature } from '#world/game/Feature';
import { fightPlayer } from '#world/game/fight';

/** Battles of the modes that have no rules of their own in this world. Nothing is to be won. */
export const rules = (): Feature => ({
  answers: [answer(CreatePKReq, (session, { idTarget, type }) => fightPlayer(session, idTarget, type))],
});
