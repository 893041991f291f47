import type { s_league_activity_item } from '#game/data/tables/s_league_activity';
import { E_LEAGUE_ACT_TYPE as Kind } from '#game/ui/family/offerReward/E_LEAGUE_ACT_TYPE';
import { lastDayOfRun } from '#game/ui/family/offerReward/offerRules';
import { DAY_S, HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgT7VQ2';
import { mapPassed } from '#world/features/pve/progress/modes';
import { progressIn } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { startOfDay } from '#world/game/calendar';
import { type Deed, deedDone, deedsOf } from '#world/game/deeds';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeChanged, attributeOf, give, packageOf } from '#world/game/goods';
import { heroSpent } from '#world/game/heroes';
import { type Leftover, leftovers } from '#world/game/leftovers';
import { playerPart, realmPart } from '#world/game/parts';
import { residentsOf } from '#world/game/residents';
import { isMember, memberArrived, ownMembership, serverDay } from '../league/league';
import { medalOf } from '../league/standing';
import { addPoints, playingMembers } from '../league/telling';
import { pointsForTask } from './content';

interface Taker {
  readonly id: number;
  readonly at: number;
}

/** For each task, three residents take the reward, one each evening. */
const [RESIDENT_TAKERS, TAKING_HOUR] = [3, 20];

/** The players who have taken each task's reward. */
const takers = realmPart('family/offers', (): Record<number, Taker[]> => ({}));

/** The most that a player has reached, by the kind of task. It still counts when his heroes have been reset or given away. */
const reached = playerPart('family/offers', (): Record<number, number> => ({}));

const times = (deed: Deed) => (actor: Actor) => deedsOf(actor, deed).total;

/** The value of the player's best hero, or of the hero in this place when they are sorted by the value. */
const heroWith =
  (field: 'u8Lev' | 'u32Star', place: number) =>
  ({ player }: Actor) =>
    Object.values(player.heroes)
      .map((hero) => hero[field] ?? 0)
      .sort((a, b) => b - a)[place - 1] ?? 0;

const MEASURES: Partial<Record<number, (actor: Actor) => number>> = {
  [Kind.eLA_CARD_UPSTAR]: heroWith('u32Star', 1),
  [Kind.eLA_CARD_UPGRADE]: heroWith('u8Lev', 1),
  [Kind.eLA_5_CARD_UPGRADE]: heroWith('u8Lev', 5),
  [Kind.eLA_MAIN_MAP]: ({ player }) => attributeOf(player, Attr.highestMap),
  [Kind.eLA_MAP_TRIAL_TOWER]: (actor) => progressIn(actor, MapType.trialTower).highest,
  [Kind.eLA_LEAGUE_MEDAL_LEV]: (actor) => medalOf(actor),
  [Kind.eLA_SPEND_EMONEY]: times('diamondsSpent'),
  [Kind.eLA_PK_NUM]: times('arenaFight'),
  [Kind.eLA_RAPID_FIGHT]: times('quickFight'),
  [Kind.eLA_COMPOSE_EQUIP]: times('equipmentForged'),
  [Kind.eLA_EMONEY_LOTTERY]: times('heroDrawn'),
  [Kind.eLA_CARD_UPSTAR_COUNT]: times('heroStarredUp'),
};

/** The deeds that can change the progress of a task. */
const COUNTED: readonly Deed[] = [
  'diamondsSpent',
  'arenaFight',
  'quickFight',
  'equipmentForged',
  'heroDrawn',
  'heroStarredUp',
  'heroLevelled',
  'battleWon',
];

/** The tasks of a server's first days. Everything that a member has ever done counts, even before he joined. */
export const rules = (): Feature => ({
  answers: [answer(wire.CreateGetLeagueActGiftReq, takeReward, tellProgress), answer(wire.CreateQueryLeagueActGetedLog, tellLog)],
  adds: [
    memberArrived.on((actor) => {
      tellCounts(actor);
      tellProgress(actor);
    }),
    deedDone.on((actor, deed) => COUNTED.includes(deed) && tellProgress(actor)),
    attributeChanged.on((actor, id) => id === Attr.highestMap && tellProgress(actor)),
    mapPassed.on(tellProgress),
    heroSpent.on(keepReached),
    leftovers.add(leftRewards),
  ],
});

const openTasks = (server: GameServer) =>
  server.tables.rows<s_league_activity_item>('s_league_activity').filter((task) => lastDayOfRun(task, serverDay(server)));

const measureOf = (actor: Actor, { sk_type }: s_league_activity_item): number =>
  Math.max(reached.of(actor.player)[sk_type] ?? 0, MEASURES[sk_type]?.(actor) ?? 0);

/** Call this when the player is told how far he is, and before he loses a hero. */
function keepReached(actor: Actor): void {
  for (const task of openTasks(actor.server)) reached.of(actor.player)[task.sk_type] = measureOf(actor, task);
}

const hasTaken = ({ server, player }: Actor, idTask: number) => !!takers.of(server)[idTask]?.some(({ id }) => id === player.id);

/** The members who have taken a task's reward, the earliest first. Residents get it only while it is available. */
function takersOf(server: GameServer, { sk_id, sk_limit_num }: s_league_activity_item): Taker[] {
  const residents = residentsOf(server)
    .toReversed()
    .slice(sk_id, sk_id + RESIDENT_TAKERS)
    .map(({ player }, day) => ({ id: player.id, at: startOfDay(server.openedAt) + day * DAY_S + TAKING_HOUR * HOUR_S }));
  return [...residents.filter(({ at }) => at <= server.now), ...(takers.of(server)[sk_id] ?? [])]
    .sort((a, b) => a.at - b.at)
    .slice(0, sk_limit_num);
}

function tellCounts(actor: Actor): void {
  const counts = openTasks(actor.server).map((task) => ({ actId: task.sk_id, gotNum: takersOf(actor.server, task).length }));
  if (counts.length) actor.send(wire.ParseLeagueActInfoList, counts);
}

function tellProgress(actor: Actor): void {
  if (!isMember(actor)) return;
  keepReached(actor);
  const own = openTasks(actor.server).map((task) => ({
    actId: task.sk_id,
    curVal: measureOf(actor, task),
    bGet: hasTaken(actor, task.sk_id),
  }));
  if (own.length) actor.send(wire.ParseUserLeagueActList, own);
}

/** On a task's last day its reward is owed to all who have earned it, as long as there are some. */
function leftRewards(actor: Actor): Leftover[] {
  if (!isMember(actor)) return [];
  const today = serverDay(actor.server);
  const last = openTasks(actor.server).filter((task) => lastDayOfRun(task, today) === today);
  const earned = last.filter((task) => measureOf(actor, task) >= task.sk_param && !hasTaken(actor, task.sk_id));
  return [{ title: 'Family Offers', claims: earned.map(({ sk_id: actId }) => takeReward.bind(null, actor, { actId })) }];
}

function takeReward(actor: Actor, { actId }: RequestOf<typeof wire.CreateGetLeagueActGiftReq>): void {
  const { server, player, now } = actor;
  const task = openTasks(server).find(({ sk_id }) => sk_id === actId);
  ownMembership(actor);
  refuseUnless(task && measureOf(actor, task) >= task.sk_param && !hasTaken(actor, actId), `task ${actId} has nothing for him`);
  refuseUnless(takersOf(server, task).length < task.sk_limit_num, `the rewards of task ${actId} are gone`);
  give(actor, packageOf(server, task.sk_pkg), GainGroup.itemUse);
  (takers.of(server)[actId] ??= []).push({ id: player.id, at: now });
  addPoints(actor, pointsForTask(task.sk_quality));
  playingMembers(server).forEach(tellCounts);
  tellProgress(actor);
}

function tellLog(actor: Actor, { actId }: RequestOf<typeof wire.CreateQueryLeagueActGetedLog>): void {
  const { server } = actor;
  const task = openTasks(server).find(({ sk_id, sk_is_log }) => sk_id === actId && sk_is_log);
  const log = (task ? takersOf(server, task) : []).flatMap(({ id, at }) => {
    const taker = server.actorOf(id);
    if (!taker) return [];
    const { name, level, lookFace, vipLevel, growthVip, headFrame, nameFrame, avatarUrl } = appearanceOf(taker);
    const frames = { lookFaceFrame: headFrame, nNameFrame: nameFrame };
    return { idUser: id, getTime: at, userName: name, userLev: level, lookFace, vipLev: vipLevel, growthVip, avatarUrl, ...frames };
  });
  actor.send(wire.ParseLeagueActGetedLogList, { actId, log });
}
