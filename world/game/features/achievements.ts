import * as wire from '#wire/MsgAchieve2';
import { answer, type Feature } from '../Feature';
import { beginDay, claimGoals, progressOf } from '../goals';
import type { Session } from '../Session';

const NOTHING = -1;

/** The goals of the game: how far the player is, and what they bring. */
export const achievements: Feature = {
  atLogin: (session) => {
    beginDay(session);
    const counters = new Set(session.server.tables.rows('s_achieve').map(({ sk_achieveType }) => sk_achieveType));
    const all = [...counters].map((achieveType) => {
      const { now, claimed } = progressOf(session, achieveType);
      return { achieveType, getVal: claimed, curVal: now };
    });
    session.send(wire.parseAcieveUserValList, all);
  },
  answers: [
    answer(wire.CreateGet, (session, { achieveId }) => session.send(wire.OnGetRet, { achieveId: claimOne(session, achieveId) })),
    answer(wire.CreateGetAll, (session, { achieveType }) => {
      claimGoals(session, achieveType);
      session.send(wire.OnGetAllRet);
    }),
  ],
};

/** Goals are claimed in their order. */
function claimOne(session: Session, id: number): number {
  const goals = session.server.tables.rows('s_achieve');
  const goal = goals.find(({ sk_id }) => sk_id === id);
  if (!goal) return NOTHING;
  const { claimed } = progressOf(session, goal.sk_achieveType);
  const isNext = !goals.some((other) => {
    const isBefore = other.sk_achieveType === goal.sk_achieveType && other.sk_goalVal < goal.sk_goalVal;
    return isBefore && other.sk_goalVal > claimed;
  });
  return isNext && claimGoals(session, goal.sk_achieveType, goal.sk_goalVal) ? id : NOTHING;
}
