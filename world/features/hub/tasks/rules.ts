import { GetConditionGoal, type s_getway_detail_item } from '#game/data/tables/s_getway_detail';
import type { s_main_quest_item } from '#game/data/tables/s_main_quest';
import { TaskType } from '#game/model/TaskMgr';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { GainGroup } from '#wire/GainGroup';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgKVRE';
import { CreateAutoBattle } from '#wire/MsgVD';
import { Counter } from '#world/content/tables/goals';
import { FIRST_MAP } from '#world/content/tables/maps';
import type { Actor } from '#world/game/Actor';
import { answer, answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { goalCounts, goalsOn, progressOf, reachGoal, tellProgress } from '#world/game/goals';
import { attributeChanged, attributeOf, give, packageOf } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { mapPassed } from '../../pve/progress/modes';
import { progressIn } from '../../pve/progress/progress';
import { TaskCounter } from './content';

const LINES = [TaskType.bar1, TaskType.bar2];
const FINISHED = -1;
/** The modes that have tasks, with the counters of the maps that the player has passed there. */
const MODES = [
  [MapType.trialTower, TaskCounter.trialTower],
  [MapType.ancientTemple, TaskCounter.temple],
  [MapType.voidTower, TaskCounter.voidTower],
] as const;
/** Types of conditions in the rows of functions. */
const Condition = { teamLevel: 1, passedMap: 3 };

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
      if (id !== Attr.highestMap && id !== Attr.teamLevel) return;
      followProgress(actor);
      // The next guided task may have waited for this.
      if (currentTask(actor, TaskType.bar2)) tell(actor, TaskType.bar2);
    }),
    mapPassed.on((actor, { sk_activity_type: type }) => MODES.some(([mode]) => mode === type) && followProgress(actor)),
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
  for (const [mode, counter] of MODES) {
    const { highest } = progressIn(actor, mode);
    reachGoal(
      actor,
      counter,
      actor.server.tables.rowsWith('s_sgmap', 'sk_activity_type', mode).filter(({ sk_id }) => sk_id <= highest).length,
    );
  }
  closeMapTasks(actor);
}

/**
 * Map tasks share their counter with the rewards for chapters, whose red dot would also show for a task that is paid or not yet the current
 * one. So these count as claimed, unless a reward for a chapter before them still waits.
 */
export function closeMapTasks(actor: Actor): void {
  // The line begins at his first login.
  if (current.of(actor.player)[TaskType.bar1] === undefined) return;
  const counter = Counter.mapInChapter;
  const reached = tasksOf(actor, TaskType.bar1).filter((one) => one.sk_achieve_id1 === counter && isReached(actor, one));
  const task = currentTask(actor, TaskType.bar1);
  const closed = task && reached.includes(task) ? reached.slice(0, reached.indexOf(task)) : reached;
  const last = closed.at(-1)?.sk_achieve_val1 ?? 0;
  const progress = progressOf(actor, counter);
  const isWaiting = goalsOn(actor.server.tables, counter).some(({ sk_goalVal: goal }) => goal > progress.claimed && goal <= last);
  if (last <= progress.claimed || isWaiting) return;
  progress.claimed = last;
  tellProgress(actor, counter);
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

/** What some tasks ask for opens later than the tasks before can be done. */
const DONE_IN: Readonly<Record<number, number | undefined>> = {
  [TaskCounter.heroesRecruited]: Func.recruitment,
  [TaskCounter.quickFights]: Func.quickFight,
  [TaskCounter.equipmentForged]: Func.equipCompound,
  [TaskCounter.arenaFights]: Func.arena,
};

function canBeDone({ player, server }: Actor, { sk_achieve_id1: counter }: s_main_quest_item): boolean {
  const row = server.tables.row<s_getway_detail_item>('s_getway_detail', { sk_id: DONE_IN[counter] ?? 0 });
  return (
    GetConditionGoal(row, Condition.teamLevel) <= attributeOf(player, Attr.teamLevel) &&
    GetConditionGoal(row, Condition.passedMap) <= attributeOf(player, Attr.highestMap)
  );
}

/** A task is only shown once it can be done. */
function tell(actor: Actor, taskType: number): void {
  const task = currentTask(actor, taskType);
  actor.send(wire.SetTaskDic, { taskType, taskOrder: task && canBeDone(actor, task) ? task.sk_order : FINISHED });
}

function claim(actor: Actor, { taskType }: RequestOf<typeof wire.CreateGetMainRewardReq>): void {
  const task = currentTask(actor, taskType);
  refuseUnless(task && isReached(actor, task), `the task of line ${taskType} is not reached`);
  current.of(actor.player)[taskType] = task.sk_order + 1;
  closeMapTasks(actor);
  give(actor, packageOf(actor.server, task.sk_gift_id), GainGroup.itemUse);
  tell(actor, taskType);
}
