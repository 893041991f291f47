import { CreateUserRoguelikeExploreGridReq } from '#wire/MsgCommon';
import { CreatePKReq } from '#wire/Msgh5new';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { fight, fightPlayer, refuseFight } from '#world/game/fight';
import { lineUpOf } from '#world/game/lineUps';
import { robotIds, robotOf } from '#world/game/robots';
import type { Session } from '#world/game/Session';

/** Battles of the modes that have no rules of their own in this world. A robot holds every place, and nothing is to be won. */
export const rules = (): Feature => ({
  answers: [
    answer(CreatePKReq, (session, { idTarget, type }) => fightPlayer(session, idTarget, type)),
    answer(CreateUserRoguelikeExploreGridReq, (session, { nGrid }) => explore(session, nGrid), refuseFight),
  ],
});

/** Who waits at a place, of whatever kind. Places count from 1. */
const holderOf = (place: number): number => (place > 0 ? robotIds[place % robotIds.length] : 0);

function explore(session: Session, cell: number): void {
  const right = robotOf(session.server.tables, holderOf(cell));
  refuseUnless(right, `nobody waits in cell ${cell}`);
  fight(session, { mapId: 0 }, [{ left: lineUpOf(session), right }]);
}
