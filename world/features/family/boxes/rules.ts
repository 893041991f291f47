import type { s_league_box_item } from '#game/data/tables/s_league_box';
import { GainGroup } from '#wire/GainGroup';
import { CreateGetLeagueBoxReq } from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { give, packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { isResident } from '#world/game/residents';
import { isMember, membership, ownMembership, serverDay, stageOn, stagesOf } from '../league/league';
import { tellMember } from '../league/telling';
import { boxReachedIn } from './boxes';

/** The box of a stage can be claimed after the end of the stage. The window shows only the last stage, so older boxes arrive by mail. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) => void membership.of(actor.player).stagesClaimed.push(...stagesOutOfSight(actor)),
  newDay: mailOldBoxes,
  answers: [answer(CreateGetLeagueBoxReq, claim, tellMember)],
});

const stagesOutOfSight = ({ server }: Actor) => stagesOf(server).flatMap(({ sk_id }) => (sk_id < stageOn(server) - 1 ? sk_id : []));

/** The box that a player can claim; undefined if he has claimed it or has too few points. The last stage leaves none. */
function boxDueTo({ server, player }: Actor, stage: number): s_league_box_item | undefined {
  const { stagePoints, stagesClaimed } = membership.of(player);
  if (stage === stagesOf(server).length) return undefined;
  const box = stagePoints[stage] && !stagesClaimed.includes(stage) ? boxReachedIn(server, stage) : undefined;
  return box && stagePoints[stage] >= box.sk_get_activity ? box : undefined;
}

function claim(actor: Actor, { leagueLev: stage }: RequestOf<typeof CreateGetLeagueBoxReq>): void {
  const { server } = actor;
  const own = ownMembership(actor);
  const box = boxDueTo(actor, stage);
  const hasEnded = stagesOf(server).some(({ sk_id, sk_end_time }) => sk_id === stage && sk_end_time < serverDay(server));
  refuseUnless(box && hasEnded, `no box of stage ${stage} is due to him`);
  own.stagesClaimed.push(stage);
  give(actor, packageOf(server, box.sk_user_pkg), GainGroup.itemUse);
  tellMember(actor);
}

function mailOldBoxes(actor: Actor): void {
  if (!isMember(actor) || isResident(actor.player)) return;
  for (const stage of stagesOutOfSight(actor)) {
    const box = boxDueTo(actor, stage);
    if (!box) continue;
    membership.of(actor.player).stagesClaimed.push(stage);
    sendMail(actor, {
      title: `The box of stage ${stage}`,
      text: 'You had left it unclaimed.',
      goods: packageOf(actor.server, box.sk_user_pkg),
    });
  }
}
