/*
 * Runs the weekly boss: it picks him by the calendar, lets players strike him in his open hours,
 * and ranks them by their best damage. That best damage is kept as the progress of the damage
 * task, which a fight writes and the ranking reads, both during the weekend and when the prizes
 * are paid. The batch of the week ties together the announced map, the map accepted for a fight,
 * the tasks and the prizes.
 */
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { tasksOfCamp, WEEKEND_BOSS, WeekendTasks } from '#game/ui/activity/weekendBoss/weekendActs';
import { DAY_S, HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { MapType, mapIdOf } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { UserData } from '#wire/UserData';
import type { Actor } from '#world/game/Actor';
import { startOfWeek, weekdayOf } from '#world/game/calendar';
import { type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { setAttribute } from '#world/game/goods';
import { answerAward, answerBattle } from '#world/game/mapModes';
import { rankings } from '#world/game/rankings';
import type { Session } from '#world/game/Session';
import { tellUserData } from '../../hub/userData/rules';
import { tellRanking } from '../../pvp/rankings/rules';
import { RIVALS_BEST_DAMAGE, strikeBoss, unbeatable } from '../bosses/unbeatable';
import { actHooks, advanceAct, running, runOf, tellAct } from '../frame/server';
import { payRanks, rankAmongRivals } from '../rankings/contests';
import { BATCHES } from './activities';

const WEEK_S = 7 * DAY_S;

/** The weekend boss. There is another one each week. He can be fought from his opening day until one hour before the week ends. */
export const rules = (): Feature => ({
  atLogin: announceBoss,
  newWeek: announceBoss,
  answers: [answerBattle(MapType.weekendBoss, fightBoss), answerAward(MapType.weekendBoss, () => [])],
  adds: [
    unbeatable(MapType.weekendBoss),
    rankings.add(Ranking.weekendBoss, ({ server }) => (hasCome(server) ? rankByBest(server) : [])),
    actHooks.add(WEEKEND_BOSS, {
      // The final places are worked out afresh from the same best damages that the ranking shows.
      ends: (server) => payRanks(rankByBest(server), Ranking.weekendBoss, { title: 'Weekend Boss', batch: batchOn(server) }),
    }),
  ],
});

/**
 * Counts whole weeks since the week of the server's opening. Four weeks later the index is 4 % 6 =
 * 4, which is batch 5, and after six weeks it starts again at batch 1. Both times are moved to the
 * start of their week, so the boss changes with the week and not on the weekday of the opening.
 */
const batchOn = ({ now, openedAt }: GameServer): number => BATCHES[((startOfWeek(now) - startOfWeek(openedAt)) / WEEK_S) % BATCHES.length];
/**
 * Compares with >=, so the boss stays from the day in the setting through the last day of the
 * week.
 */
const hasCome = ({ now, tables }: GameServer): boolean => weekdayOf(now) >= tables.setting('SUPER_FLOP_LOTTER_OPEN_BEGIN_DAY');

/**
 * A player without a run of the damage task counts with 0.
 */
const rankByBest = (server: GameServer) =>
  rankAmongRivals(server, RIVALS_BEST_DAMAGE, (actor) => runOf(actor, WeekendTasks.damage)?.state.progress ?? 0);

/**
 * It runs at login and also at the change of week, so a player who stays online gets the new boss
 * too.
 */
function announceBoss(actor: Actor): void {
  const batch = batchOn(actor.server);
  setAttribute(actor, Attr.weekendBossBatch, batch);
  setAttribute(actor, Attr.weekendBossMap, mapIdOf(MapType.weekendBoss, batch));
}

function fightBoss(session: Session, map: s_sgmap_item): void {
  const { server, player, now } = session;
  const batch = batchOn(server);
  // The last hour is cut off, so fights on the final day are refused from 23:00 on.
  refuseUnless(hasCome(server) && now < startOfWeek(now) + WEEK_S - HOUR_S, 'the boss is not there');
  // The map comes with the request, so it has to match the boss of this week.
  refuseUnless(map.sk_id === mapIdOf(MapType.weekendBoss, batch), `${map.sk_id} is not this week's boss`);
  const { state } = running(session, WeekendTasks.damage);
  const dealt = strikeBoss(session, map);
  // Keeps the best fight and not the sum: 30,000 after 50,000 leaves 50,000. It has to be stored
  // before the ranking is told, because the ranking reads it.
  state.progress = Math.max(state.progress, dealt);
  tellAct(session, WeekendTasks.damage);
  // The result shows the place that the client knows.
  tellRanking(session, { topType: Ranking.weekendBoss, first: 0, last: 4 });
  // The damage task is left out because its progress is a maximum and was set above. The total
  // grows by the damage dealt, the other tasks by one fight.
  for (const actId of tasksOfCamp(batch).filter((id) => id !== WeekendTasks.damage))
    advanceAct(session, actId, actId === WeekendTasks.allDamage ? dealt : 1);
  // A first fight finds no count and starts from 0. Refused fights never get this far.
  player.userData[UserData.weekendBossFights] = (player.userData[UserData.weekendBossFights] ?? 0) + 1;
  tellUserData(session);
}
