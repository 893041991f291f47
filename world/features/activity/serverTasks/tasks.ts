/** How far a server is with its tasks. */
import { dayNumber, dayOf, startOfWeek } from '#world/game/calendar';
import type { GameServer } from '#world/game/GameServer';
import { realmPart } from '#world/game/parts';
import { SERVER_TASKS } from './content';

export type ServerTask = (typeof SERVER_TASKS)[number];

/** By task: the accounts' players who have moved it on, and when. */
const helpers = realmPart('activity/serverTasks', (): Record<number, { idPlayer: number; at: number }[]> => ({}));

export const helpersOf = (server: GameServer, { task }: ServerTask) => (helpers.of(server)[task] ??= []);

/** The residents' share follows from the server's age. */
export const residentsIn = (server: GameServer, { goal, residentsADay }: ServerTask): number =>
  Math.min(goal, residentsADay * dayNumber(server.openedAt, server.now));

export const valueOfTask = (server: GameServer, task: ServerTask): number =>
  Math.min(task.goal, residentsIn(server, task) + helpersOf(server, task).length);

export const isTaskOver = (server: GameServer, taskType: number): boolean =>
  SERVER_TASKS.every((task) => task.task !== taskType || valueOfTask(server, task) >= task.goal);

/** Weeks of kind 1 and 2 take turns. */
export const weekParityOf = (time: number): number => 1 + (Math.floor(dayOf(startOfWeek(time)) / 7) % 2);
