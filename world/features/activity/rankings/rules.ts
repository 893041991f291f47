import { ActRanking } from '#game/ui/activity/rankings/ActRanking';
import { periodAt } from '#game/ui/activity/rankings/periods';
import { SECOND_MS } from '#platform/time/durations';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import { type Deed, deedDone } from '#world/game/deeds';
import type { Feature } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { battlePowerOf } from '#world/game/goods';
import { realmPart } from '#world/game/parts';
import type { RankedPlayer } from '#world/game/rankings';
import { rankings, rankPlayers } from '#world/game/rankings';
import { daily, weekly } from '#world/game/schedule';
import { progressIn as towerOf } from '../../pve/progress/progress';
import { type ActHooks, actHooks, progressIn, type Run, runOf, scoreOf } from '../frame/server';
import { moneyOf } from '../packs/selling';
import { activities, DICE, FIRST_ROUND_END, KIND_RANKING, RANKED_GROUP, RECHARGE, ROUND_HOURS, ROUNDS } from './activities';
import { payRanks, rankAmongRivals } from './contests';
import { bestOfGroup, rankEudemons } from './eudemonRanks';

type Ranks = (server: GameServer) => RankedPlayer[];

const FLOORS_A_MODE = 100_000;
const ROUNDS_END_AT = [12, 18, 24];

/** The ids of the players who have looked at each ranking, by rank type. Only they get its rewards by mail. */
const entrants = realmPart('activity/rankings', (): Record<number, number[]> => ({}));

/** The ranking activities. Each counts something, and mails the rewards for the places when it ends. */
export const rules = (): Feature => ({
  adds: [
    ...contest(658, ActRanking.loop1, byProgress(658, 120)),
    ...contest(659, ActRanking.loop2, byProgress(659, 40)),
    ...contest(660, ActRanking.loop3, byProgress(660, 3000)),
    ...contest(661, ActRanking.loop4, byProgress(661, 30)),
    ...contest(2608, ActRanking.spending, byProgress(2608, 12_000)),
    ...contest(2587, Ranking.magicCall, byProgress(2587, 90)),
    ...contest(RECHARGE, ActRanking.recharge, byProgress(RECHARGE, 300), { progress: (_, { state }) => moneyOf(state.recharged) }),
    ...contest(DICE, ActRanking.dice, (server) => rankAmongRivals(server, 300, (actor) => scoreOf(actor, DICE))),
    ...contest(4430, ActRanking.power, (server) => rankPlayers(server, battlePowerOf)),
    ...contest(2585, ActRanking.champions, (server) => rankPlayers(server, (actor) => highestMapOf(actor) % FLOORS_A_MODE)),
    ...contest(KIND_RANKING, ActRanking.eudemonKind, (server) =>
      rankEudemons(server, RANKED_GROUP, (actor) => bestOfGroup(actor, RANKED_GROUP)),
    ),
    open(Ranking.godKingTemple, climbers),
    open(ActRanking.today, byRound(dayKey, 0)),
    open(ActRanking.yesterday, byRound(dayKey, 1)),
    open(ActRanking.thisPeriod, byRound(periodKey, 0)),
    open(ActRanking.lastPeriod, byRound(periodKey, 1)),
    deedDone.on(countTouches),
  ],
  schedule: [
    weekly(7, 23, 59, (server) => pay(server, Ranking.godKingTemple, climbers, 'God-king ranking')),
    daily(23, 59, (server) => pay(server, ActRanking.today, byRound(dayKey, 0), 'Gold Rush of the day')),
    ...ROUNDS_END_AT.map((hour) =>
      daily(hour - 1, 59, (server) => pay(server, ActRanking.thisPeriod, byRound(periodKey, 0), 'Gold Rush round')),
    ),
  ],
});

const highestMapOf = (actor: Actor): number => towerOf(actor, MapType.trialTower).highest;
const climbers: Ranks = (server) => rankPlayers(server, highestMapOf);

function contest(actId: number, rankType: number, ranks: Ranks, hooks: ActHooks = {}): Addition[] {
  const title = activities.find(({ id }) => id === actId)?.title ?? '';
  return [open(rankType, ranks), actHooks.add(actId, { ...hooks, ends: (server) => pay(server, rankType, ranks, title) })];
}

function open(topType: number, ranks: Ranks): Addition {
  return rankings.add(topType, ({ server, player }) => {
    const entered = (entrants.of(server)[topType] ??= []);
    if (!entered.includes(player.id)) entered.push(player.id);
    return ranks(server);
  });
}

function pay(server: GameServer, rankType: number, ranks: Ranks, title: string): void {
  const entered = entrants.of(server)[rankType];
  if (entered) payRanks(ranks(server), rankType, { title, takesPart: ({ player }) => entered.includes(player.id) });
}

function byProgress(actId: number, best: number): Ranks {
  return (server) =>
    rankAmongRivals(server, best, (actor) => {
      const run = runOf(actor, actId);
      return run ? progressIn(actor, run) : 0;
    });
}

// ---- days and rounds

/** Returns the key under which the player's state counts a day or a round. `back` is how many days or rounds ago it was. */
type RoundKey = (actor: Actor, run: Run, back: number) => string;

const dayKey: RoundKey = (_, { day }, back) => `day ${day - back}`;
const periodKey: RoundKey = ({ now }, { edition }, back) =>
  `round ${periodAt((now - edition.start) * SECOND_MS, FIRST_ROUND_END, ROUND_HOURS) - back}`;

function byRound(keyOf: RoundKey, back: number): Ranks {
  return (server) =>
    rankAmongRivals(server, keyOf === dayKey ? 16 : 10, (actor) => {
      const run = runOf(actor, ROUNDS);
      return run?.state.own[keyOf(actor, run, back)] ?? 0;
    });
}

function countTouches(actor: Actor, deed: Deed, times: number): void {
  const run = deed === 'goldTouch' && runOf(actor, ROUNDS);
  if (!run) return;
  const counts = run.state.own;
  for (const key of [dayKey(actor, run, 0), periodKey(actor, run, 0)]) counts[key] = (counts[key] ?? 0) + times;
}
