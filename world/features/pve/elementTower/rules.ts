import { elementTowers } from '#game/ui/pve/elementTower/towers';
import { FormType } from '#wire/FormType';
import type { Feature } from '#world/game/Feature';
import { rankings, rankPlayers } from '#world/game/rankings';
import { rulesOfModes } from '../progress/modes';
import { progressIn } from '../progress/progress';
import { climbTo } from '../trialTower/rules';
import { FLOORS } from './content';

const LONG_TIME_FLOOR = 2;

/** The four element towers. A floor uses up one of the day's attempts if it is won. */
export function rules(): Feature {
  const { answers, adds } = rulesOfModes(
    ...elementTowers.map(({ camp, mapType, achieveType }) => ({
      type: mapType,
      form: FormType.elementTower1 + camp - 1,
      goal: achieveType,
      triesToWin: 1,
    })),
  );
  const byHeight = elementTowers.map(({ mapType, topType }) =>
    rankings.add(topType, ({ server }) => rankPlayers(server, (actor) => progressIn(actor, mapType).passed)),
  );
  return {
    longTimePlayer(actor) {
      for (const { mapType } of elementTowers) climbTo(actor, mapType, LONG_TIME_FLOOR);
    },
    resident(actor, strength) {
      // Each resident is better in some towers than in others.
      for (const { camp, mapType } of elementTowers)
        climbTo(actor, mapType, Math.round(strength * FLOORS) - ((actor.player.id + camp) % 4));
    },
    answers,
    adds: [...adds, ...byHeight],
  };
}
