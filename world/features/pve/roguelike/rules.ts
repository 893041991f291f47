import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgCommon';
import { Ranking } from '#wire/Ranking';
import { formationHeroes } from '#world/features/formation/editor/rules';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature } from '#world/game/Feature';
import { attributeOf } from '#world/game/goods';
import { answerAward } from '#world/game/mapModes';
import { rankings, rankPlayers } from '#world/game/rankings';
import { isResident } from '#world/game/residents';
import { FLOORS, MAZE_LEVEL } from './content';
import { explore, light, refuseExploration, revive, tellOfFight } from './exploring';
import { chooseParty, claimBox, endRun, showMap } from './floors';
import { mazes, tellAll, tellParty, tellProgress } from './run';

/** A resident has passed a floor for each 12 levels above the level of the maze. */
const LEVELS_A_FLOOR = 12;

/**
 * The roguelike: runs through the camps of a floor. The god kings keep their wounds, and the player gets the items in the bag at the end.
 */
export const rules = (): Feature => ({
  atLogin: tellAll,
  newDay(actor) {
    mazes.of(actor.player).runsToday = 0;
    tellProgress(actor);
  },
  answers: [
    answerOk(wire.CreateUserRoguelikeSelectCardReq, wire.OnUserRoguelikeSelectCardRet, chooseParty),
    answer(wire.CreateUserRoguelikeQueryGridListReq, showMap, tellAll),
    answer(wire.CreateUserRoguelikeLightGridReq, light),
    answer(wire.CreateUserRoguelikeExploreGridReq, explore, refuseExploration),
    answerAward(MapType.roguelike, tellOfFight),
    answer(wire.CreateUserRoguelikeReviveReq, revive, tellParty),
    answer(wire.CreateUserRoguelikeEndExplore, (session) => endRun(session, false), tellAll),
    answer(wire.CreateUserRoguelikeRecvCampGiftReq, claimBox, tellProgress),
  ],
  adds: [
    formationHeroes.add(FormType.roguelike, ({ player }) =>
      Object.fromEntries(mazes.of(player).run?.party.map((hero) => [hero.idCard, hero]) ?? []),
    ),
    rankings.add(Ranking.roguelike, ({ server }) => rankPlayers(server, floorsPassedBy)),
  ],
});

function floorsPassedBy({ player }: Actor): number {
  if (!isResident(player)) return mazes.of(player).floorsPassed;
  return Math.min(FLOORS.length, Math.floor((attributeOf(player, Attr.teamLevel) - MAZE_LEVEL) / LEVELS_A_FLOOR));
}
