import type { s_league_box_item } from '#game/data/tables/s_league_box';
import { GainGroup } from '#wire/GainGroup';
import { CreateGetLeagueBoxReq } from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { give, packageOf } from '#world/game/goods';
import { sendMail } from '#world/game/mail';
import { isResident } from '#world/game/residents';
import { daily } from '#world/game/schedule';
import { membership, membersOf, ownMembership, stageOn, stagesOf } from '../league/league';
import { tellMember } from '../league/telling';
import { boxReachedIn } from './boxes';

/** The box of a stage can be claimed after the end of the stage. The window shows only the last stage, so older boxes arrive by mail. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) => void membership.of(actor.player).stagesClaimed.push(...stagesOutOfSight(actor.server)),
  upToDate: ({ player, server }) => {
    membership.of(player).stagesClaimed = stagesOf(server).flatMap(({ sk_id }) => (sk_id < stageOn(server) ? sk_id : []));
  },
  schedule: [daily(0, 0, mailOldBoxes)],
  answers: [answer(CreateGetLeagueBoxReq, claim, tellMember)],
});

const stagesOutOfSight = (server: GameServer) => stagesOf(server).flatMap(({ sk_id }) => (sk_id < stageOn(server) - 1 ? sk_id : []));

/** Whether a player has enough points for the box of a stage and has not claimed it. */
function isDueTo({ player }: Actor, { sk_league_lev: stage, sk_get_activity: needed }: s_league_box_item): boolean {
  const { stagePoints, stagesClaimed } = membership.of(player);
  return !!stagePoints[stage] && stagePoints[stage] >= needed && !stagesClaimed.includes(stage);
}

function claim(actor: Actor, { leagueLev: stage }: RequestOf<typeof CreateGetLeagueBoxReq>): void {
  const { server } = actor;
  const own = ownMembership(actor);
  const box = boxReachedIn(server, stage);
  // The last stage never ends.
  refuseUnless(box && isDueTo(actor, box) && stage < stageOn(server), `no box of stage ${stage} is due to him`);
  own.stagesClaimed.push(stage);
  give(actor, packageOf(server, box.sk_user_pkg), GainGroup.itemUse);
  tellMember(actor);
}

/** Adding up the family's points takes a while, so this is done once for a stage, not for each player. */
function mailOldBoxes(server: GameServer): void {
  for (const stage of stagesOutOfSight(server)) {
    const box = boxReachedIn(server, stage);
    if (box) for (const member of membersOf(server)) if (!isResident(member.player) && isDueTo(member, box)) mailBox(member, box);
  }
}

function mailBox(actor: Actor, { sk_league_lev: stage, sk_user_pkg }: s_league_box_item): void {
  membership.of(actor.player).stagesClaimed.push(stage);
  sendMail(actor, {
    title: `The box of stage ${stage}`,
    text: 'You had left it unclaimed.',
    goods: packageOf(actor.server, sk_user_pkg),
  });
}
