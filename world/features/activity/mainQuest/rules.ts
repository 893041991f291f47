import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { TaskType } from '#game/model/TaskMgr';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/MsgKVRE';
import type { Actor } from '#world/game/Actor';
import { answerCase, type Feature, refuseUnless } from '#world/game/Feature';
import { goalCounts, progressOf, reachGoal } from '#world/game/goals';
import { attributeChanged, attributeOf, give, packageOf } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { isResident } from '#world/game/residents';
import { actHooks, POPUP, runOf, setOff } from '../frame/server';
import { MAIN_QUEST } from './activities';
import { goals, HERO_GIFT, MAPS, RECRUITS, TEAM_LEVEL } from './content';

const own = playerPart('activity/mainQuest', () => ({ isClaimed: false }));

/** A hero as the reward for three goals in a player's first week. */
export const rules = (): Feature => ({
  newPlayer(actor) {
    if (!isResident(actor.player)) setOff(actor, MAIN_QUEST);
  },
  afterLogin(session) {
    followProgress(session);
    tell(session);
  },
  adds: [
    goalCounts(RECRUITS, 'heroDrawn'),
    actHooks.add(MAIN_QUEST, { leftovers: (actor) => [() => claim(actor)] }),
    attributeChanged.on((actor, id) => {
      if (id === Attr.highestMap || id === Attr.teamLevel) followProgress(actor);
    }),
  ],
  answers: [answerCase(wire.CreateGetMainRewardReq, 'taskType', [TaskType.mainQuest], claim, tell)],
});

function followProgress(actor: Actor): void {
  reachGoal(actor, MAPS, attributeOf(actor.player, Attr.highestMap));
  reachGoal(actor, TEAM_LEVEL, attributeOf(actor.player, Attr.teamLevel));
}

const tell = (actor: Actor) =>
  actor.send(wire.SetTaskDic, { taskType: TaskType.mainQuest, taskOrder: 0, hasGet: Number(own.of(actor.player).isClaimed) });

function claim(actor: Actor): void {
  const mine = own.of(actor.player);
  refuseUnless(runOf(actor, MAIN_QUEST) && !mine.isClaimed, 'the hero is no longer waiting');
  refuseUnless(
    goals.every(({ counter, goal }) => progressOf(actor, counter).now >= goal),
    'a goal is not reached',
  );
  mine.isClaimed = true;
  const gifts = [HERO_GIFT, ...ZX_GLOBAL.CUNNUNG_GOD_ACHI_GIFT].flatMap((gift) => packageOf(actor.server, gift));
  give(actor, gifts, POPUP);
  tell(actor);
}
