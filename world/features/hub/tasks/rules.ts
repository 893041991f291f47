import type { s_main_quest_item } from '#game/data/tables/s_main_quest';
import { TaskType } from '#game/model/TaskMgr';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgKVRE';
import { CreateAutoBattle } from '#wire/MsgVD';
import { FIRST_MAP } from '#world/content/tables/maps';
import type { Actor } from '#world/game/Actor';
import { answer, answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { goalCounts, progressOf, reachGoal } from '#world/game/goals';
import { attributeChanged, attributeOf, give, packageOf } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { TaskCounter } from './content';

const LINES = [TaskType.bar1, TaskType.bar2];
const FINISHED = -1;

/** The order of the current task, by line. */
const current = playerPart('hub/tasks', (): Record<number, number | undefined> => ({}));

/** The two lines of the task bar: the main tasks, and the tasks for a guide. */
export const rules = (): Feature => ({
  afterLogin: (session) => {
    followProgress(session);
    for (const line of LINES) tell(session, line);
  },
  adds: [
    attributeChanged.on((actor, id) => {
      if (id === Attr.highestMap || id === Attr.teamLevel) followProgress(actor);
    }),
    goalCounts(TaskCounter.chestsEmptied, 'chestEmptied'),
    goalCounts(TaskCounter.heroesLevelled, 'heroLevelled'),
    goalCounts(TaskCounter.heroesRecruited, 'heroDrawn'),
    goalCounts(TaskCounter.quickFights, 'quickFight'),
    goalCounts(TaskCounter.equipmentForged, 'equipmentForged'),
    goalCounts(TaskCounter.arenaFights, 'arenaFight'),
  ],
  answers: [
    answerCase(wire.CreateGetMainRewardReq, 'taskType', LINES, claim, (session, { taskType }) => tell(session, taskType)),
    answer(CreateAutoBattle, (session) => reachGoal(session, TaskCounter.autoBattle, 1)),
  ],
  commands: {
    /** Makes a task of a line the current one. */
    task: (actor, line, order) => {
      current.of(actor.player)[line] = order;
      tell(actor, line);
    },
  },
});

const bossesBeaten = ({ player }: Actor) => Math.max(0, attributeOf(player, Attr.highestMap) - FIRST_MAP + 1);

function followProgress(actor: Actor): void {
  reachGoal(actor, TaskCounter.bosses, bossesBeaten(actor));
  reachGoal(actor, TaskCounter.level, attributeOf(actor.player, Attr.teamLevel));
}

const tasksOf = ({ server }: Actor, line: number) =>
  server.tables.rows<s_main_quest_item>('s_main_quest').filter(({ sk_type }) => sk_type === line);

const isReached = (actor: Actor, task: s_main_quest_item) => progressOf(actor, task.sk_achieve_id1).now >= task.sk_achieve_val1;

function currentTask(actor: Actor, line: number): s_main_quest_item | undefined {
  const order = (current.of(actor.player)[line] ??= firstOrder(actor, line));
  return tasksOf(actor, line).find(({ sk_order }) => sk_order === order);
}

/** A player who has played before he gets tasks begins with the first one that he has not reached, and needs no guide. */
function firstOrder(actor: Actor, line: number): number {
  const hasPlayed = bossesBeaten(actor) > 0 || attributeOf(actor.player, Attr.teamLevel) > 1;
  if (line === TaskType.bar2) return hasPlayed ? FINISHED : 0;
  return tasksOf(actor, line).find((task) => !isReached(actor, task))?.sk_order ?? FINISHED;
}

function tell(actor: Actor, taskType: number): void {
  actor.send(wire.SetTaskDic, { taskType, taskOrder: currentTask(actor, taskType)?.sk_order ?? FINISHED });
}

function claim(actor: Actor, { taskType }: RequestOf<typeof wire.CreateGetMainRewardReq>): void {
  const task = currentTask(actor, taskType);
  refuseUnless(task && isReached(actor, task), `the task of line ${taskType} is not reached`);
  current.of(actor.player)[taskType] = task.sk_order + 1;
  give(actor, packageOf(actor.server, task.sk_gift_id), GainGroup.itemUse);
  tell(actor, taskType);
}
