/*
 * Turns the battle requests of several modes into a fight against a rival from the fixed list.
 * Requests that name a place instead of an opponent go through `holderOf`, which maps the place to
 * a rival id. `duel` then checks that id and either fights or refuses, so each request gets a
 * battle or a refusal. The result request reads the award that the fight left on the player.
 */
import { ReportType } from '#game/battle/report/ReportType';
import { Attr } from '#wire/Attr';
import { CreatePKResult, OnPKResRetEnd } from '#wire/MsgCard2';
import { CreateCSBattle, CreateMSExpeditionBattle, CreateUserRoguelikeExploreGridReq } from '#wire/MsgCommon';
import { CreatePKReq, CreateRobReventReq } from '#wire/Msgh5new';
import { CreateUserMineOp } from '#wire/MsgT7VQ2';
import type { LineUp } from '#world/battle/rules';
import { answer, type Feature } from '../Feature';
import { fight, refuseFight } from '../fight';
import { attributeOf } from '../goods';
import { rivalIds, rivalOf } from '../rivals';
import type { Session } from '../Session';

/**
 * Battles of the modes that have no rules of their own in this world. A rival of the player's level stands in for every enemy,
 * and nothing is to be won.
 */
export const sparring: Feature = {
  answers: [
    answer(CreatePKReq, (session, { idTarget, type }) => duel(session, idTarget, type)),
    answer(CreateCSBattle, (session, { idTarget }) => duel(session, idTarget, ReportType.csArena)),
    answer(CreateRobReventReq, (session, { idEvent }) => duel(session, holderOf(idEvent), ReportType.talentRevenge)),
    answer(CreateUserMineOp, (session, { idOreVein }) => duel(session, holderOf(idOreVein), ReportType.mine)),
    answer(CreateMSExpeditionBattle, (session, { mapId }) => duel(session, holderOf(mapId), ReportType.expedition)),
    answer(CreateUserRoguelikeExploreGridReq, (session, { nGrid }) => {
      // `holderOf` gives 0 for a grid below 1, which counts as nobody and is refused. This and
      // `duel` rely on no rival having the id 0.
      const guard = holderOf(nGrid);
      if (guard) fight(session, { mapId: 0 }, [rival(session, guard)]);
      else refuseFight(session);
    }),
    answer(CreatePKResult, (session, { idBattle, kind }) => {
      // Only reads the award and leaves it in place, so asking again gives the same result.
      // Without a stored award `bWin` is undefined.
      session.send(OnPKResRetEnd, { bWin: session.player.awards[idBattle]?.won, nToptenzType: kind });
    }),
  ],
};

/** Who waits at a place, of whatever kind. Places count from 1. */
const holderOf = (place: number): number => (place > 0 ? rivalIds[place % rivalIds.length] : 0);

/**
 * The level is read at the time of the fight, so rivals grow with the player's team.
 */
const rival = ({ server, player }: Session, id: number): LineUp => rivalOf(server.tables, id, attributeOf(player, Attr.teamLevel));

/**
 * Fights one rival, on three fields for `contest3v3` and on one otherwise. The line-up is built
 * once and `fill` puts the same object into every field, so changing one entry would change them
 * all.
 */
function duel(session: Session, idTarget: number, topType: number): void {
  if (!rivalIds.includes(idTarget)) refuseFight(session);
  else fight(session, { idTarget, topType }, new Array(topType === ReportType.contest3v3 ? 3 : 1).fill(rival(session, idTarget)));
}
