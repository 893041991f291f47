/** A server's progress in its tasks. */
import { dayNumber, dayOf, startOfWeek } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { realmPart } from '#world/game/parts';
import { SERVER_TASKS } from './content';

export type ServerTask = (typeof SERVER_TASKS)[number];

/** The players who have advanced each task, and the time at which they did so. */
const helpers = realmPart('activity/serverTasks', (): Record<number, { idPlayer: number; at: number }[]> => ({}));

export const helpersOf = (server: GameServer, { task }: ServerTask) => (helpers.of(server)[task] ??= []);

/** The number of residents who have advanced a task. It depends on the server's age. */
export const residentsIn = (server: GameServer, { goal, residentsADay }: ServerTask): number =>
  Math.min(goal, residentsADay * dayNumber(server.openedAt, server.now));

export const valueOfTask = (server: GameServer, task: ServerTask): number =>
  Math.min(task.goal, residentsIn(server, task) + helpersOf(server, task).length);

export const isTaskOver = (server: GameServer, taskType: number): boolean =>
  SERVER_TASKS.every((task) => task.task !== taskType || valueOfTask(server, task) >= task.goal);

/** Returns 1 and 2 in turn, from week to week. */
export const weekParityOf = (time: number): number => 1 + (Math.floor(dayOf(startOfWeek(time)) / 7) % 2);
