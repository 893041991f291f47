import { DAY_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { startOfDay } from '#world/game/calendar';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeChanged, give, packageOf } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { giftOfTask, SERVER_TASKS } from './content';
import { helpersOf, isTaskOver, residentsIn, type ServerTask, valueOfTask, weekParityOf } from './tasks';

/** The highest number of residents in the log of a task. */
const LOGGED_RESIDENTS = 3;

const claims = playerPart('activity/serverTasks', () => ({ tasks: [] as number[] }));

/** The tasks of the whole server. They advance each day through residents, and whenever a player reaches the task's level. */
export const rules = (): Feature => ({
  atLogin(session) {
    tellTasks(session);
    tellClaims(session);
  },
  newDay: (actor) => actor.server.sessionOf(actor.player) && tellTasks(actor),
  answers: [answer(wire.CreateQueryUserRecvActiveTaskGiftReq, claim, tellClaims)],
  adds: [attributeChanged.on((actor, id, value, before) => id === Attr.teamLevel && countLevels(actor, before, value))],
});

function tellTasks(actor: Actor): void {
  const { server, now } = actor;
  actor.send(wire.parseWeekParity, { parity: weekParityOf(now) });
  actor.send(
    wire.parseSvrActiveTaskList,
    SERVER_TASKS.map((task) => ({ taskType: task.task, value: valueOfTask(server, task) })),
  );
  actor.send(
    wire.parseSvrActiveTaskLogList,
    SERVER_TASKS.flatMap((task) => logOf(server, task)),
  );
}

function tellClaims(actor: Actor): void {
  const { tasks } = claims.of(actor.player);
  actor.send(
    wire.parseUserSvrActiveTaskList,
    SERVER_TASKS.map(({ task }) => ({ taskType: task, hasGet: Number(tasks.includes(task)) })),
  );
}

/** The log of a task. Creating the residents takes a while, so for a finished task only those who exist already are listed. */
function logOf(server: GameServer, task: ServerTask) {
  const everybody = isTaskOver(server, task.task) ? server.players.map((player) => server.actor(player)) : server.everybody;
  const residents = everybody.filter(({ player }) => !player.uid).slice(0, Math.min(LOGGED_RESIDENTS, residentsIn(server, task)));
  const firstDay = startOfDay(server.openedAt);
  const step = Math.min(DAY_S, server.now - firstDay) / (LOGGED_RESIDENTS + 1);
  const entries = [
    ...residents.map(({ player }, i) => ({ idPlayer: player.id, at: Math.floor(firstDay + (i + 1) * step) })),
    ...helpersOf(server, task),
  ];
  return entries.flatMap(({ idPlayer, at }) => {
    const actor = server.actorOf(idPlayer);
    return actor ? logEntry(actor, task, at) : [];
  });
}

function logEntry(actor: Actor, { task }: ServerTask, u32TimeStamp: number) {
  const { id, name, battlePower, cardType, growthVip } = appearanceOf(actor);
  return {
    u32TaskType: task,
    idUser: id,
    nBattlePower: battlePower,
    u32TimeStamp,
    u32FacadeCard: cardType,
    szName: name,
    u8GrowthVip: growthVip,
  };
}

function countLevels(actor: Actor, before: number, level: number): void {
  const { server, player, now } = actor;
  for (const task of SERVER_TASKS) {
    const helpers = helpersOf(server, task);
    const counts = player.uid && before < task.level && level >= task.level && !helpers.some(({ idPlayer }) => idPlayer === player.id);
    if (!counts || isTaskOver(server, task.task)) continue;
    helpers.push({ idPlayer: player.id, at: now });
    server.tellAll(wire.parseSvrActiveTaskInfo, { taskType: task.task, value: valueOfTask(server, task) });
    server.tellAll(wire.parseSvrActiveTaskLogList, [logEntry(actor, task, now)]);
  }
}

function claim(actor: Actor, { taskType }: { taskType: number }): void {
  const { tasks } = claims.of(actor.player);
  refuseUnless(SERVER_TASKS.some(({ task }) => task === taskType) && isTaskOver(actor.server, taskType), `task ${taskType} is not over`);
  refuseUnless(!tasks.includes(taskType), `task ${taskType} is claimed already`);
  tasks.push(taskType);
  give(actor, packageOf(actor.server, giftOfTask(taskType)), GainGroup.popup);
  tellClaims(actor);
}
