import { DICE_RANKING } from '#game/ui/activity/dice/board';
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
import type { RankedPlayer } from '#world/game/rankings';
import { rankings, rankPlayers } from '#world/game/rankings';
import { daily, justBefore, weekly } from '#world/game/schedule';
import { progressIn as towerOf } from '../../pve/progress/progress';
import { shareOfPool } from '../dice/pool';
import { type ActState, actHooks, progressIn, type Run, runOf, scoreOf } from '../frame/server';
import { moneyOf } from '../packs/selling';
import { activities, FIRST_ROUND_END, KIND_RANKING, RANKED_GROUP, RECHARGE, ROUND_HOURS, ROUNDS, VOYAGERS } from './activities';
import { closedRanks, closing, type Payment, payRanks, type Ranks, rankAmongRivals } from './contests';
import { bestOfGroup, rankEudemons } from './eudemonRanks';

const FLOORS_A_MODE = 100_000;
const ROUNDS_END_AT = [0, 12, 18];

interface Contest {
  readonly actId: number;
  readonly rankType: number;
  readonly ranks: Ranks;
  readonly closesEarly?: boolean;
  /** What counts, if it is not the activity's progress. */
  readonly progress?: (state: ActState) => number;
  readonly extraOf?: Payment['extraOf'];
}

const CONTESTS: readonly Contest[] = [
  { actId: 658, rankType: ActRanking.loop1, ranks: byProgress(658, 120), closesEarly: true },
  { actId: 659, rankType: ActRanking.loop2, ranks: byProgress(659, 40), closesEarly: true },
  { actId: VOYAGERS, rankType: ActRanking.loop3, ranks: byProgress(VOYAGERS, 200), closesEarly: true },
  { actId: 661, rankType: ActRanking.loop4, ranks: byProgress(661, 30), closesEarly: true },
  {
    actId: RECHARGE,
    rankType: ActRanking.recharge,
    ranks: byProgress(RECHARGE, 300),
    closesEarly: true,
    progress: ({ recharged }) => moneyOf(recharged),
  },
  {
    actId: KIND_RANKING,
    rankType: ActRanking.eudemonKind,
    ranks: (server) => rankEudemons(server, RANKED_GROUP, (actor) => bestOfGroup(actor, RANKED_GROUP)),
    closesEarly: true,
  },
  { actId: 2608, rankType: ActRanking.spending, ranks: byProgress(2608, 12_000) },
  { actId: 2587, rankType: Ranking.magicCall, ranks: byProgress(2587, 90) },
  // The dice game itself closes an hour before its end.
  {
    actId: DICE_RANKING,
    rankType: ActRanking.dice,
    ranks: (server) => rankAmongRivals(server, 300, (actor) => scoreOf(actor, DICE_RANKING)),
    extraOf: (server, place) => shareOfPool(server, place),
  },
  { actId: 4430, rankType: ActRanking.power, ranks: (server) => rankPlayers(server, battlePowerOf) },
  {
    actId: 2585,
    rankType: ActRanking.champions,
    ranks: (server) => rankPlayers(server, (actor) => highestMapOf(actor) % FLOORS_A_MODE),
  },
];

/** The ranking activities. Each counts something, and mails the rewards for the places when it ends. */
export const rules = (): Feature => ({
  adds: [
    ...CONTESTS.flatMap(rulesOf),
    show(Ranking.godKingTemple, climbers),
    show(ActRanking.today, byRound(dayKey, 0)),
    show(ActRanking.yesterday, byRound(dayKey, 1)),
    show(ActRanking.thisPeriod, byRound(periodKey, 0)),
    show(ActRanking.lastPeriod, byRound(periodKey, 1)),
    deedDone.on(countTouches),
  ],
  schedule: [
    ...[
      weekly(1, 0, 0, (server) => payRanks(climbers(server), Ranking.godKingTemple, { title: 'God-king ranking' })),
      daily(0, 0, (server) => payRanks(byRound(dayKey, 0)(server), ActRanking.today, { title: 'Gold Rush of the day' })),
      ...ROUNDS_END_AT.map((hour) =>
        daily(hour, 0, (server) => payRanks(byRound(periodKey, 0)(server), ActRanking.thisPeriod, { title: 'Gold Rush round' })),
      ),
    ].map(justBefore),
    ...CONTESTS.flatMap(({ actId, ranks, closesEarly }) => (closesEarly ? closing(actId, ranks) : [])),
  ],
});

function highestMapOf(actor: Actor): number {
  return towerOf(actor, MapType.trialTower).highest;
}

function climbers(server: GameServer): RankedPlayer[] {
  return rankPlayers(server, highestMapOf);
}

const show = (topType: number, ranks: Ranks): Addition => rankings.add(topType, ({ server }) => ranks(server));

function rulesOf({ actId, rankType, ranks, progress, extraOf }: Contest): Addition[] {
  const title = activities.find(({ id }) => id === actId)?.title ?? '';
  const ranksNow: Ranks = (server) => closedRanks(server, actId) ?? ranks(server);
  return [
    show(rankType, ranksNow),
    actHooks.add(actId, {
      ends: (server) => payRanks(ranksNow(server), rankType, { title, extraOf }),
      progress(actor, run) {
        const final = closedRanks(actor.server, actId);
        if (final) return final.find((rank) => rank.actor.player === actor.player)?.value ?? 0;
        return progress?.(run.state) ?? run.state.progress;
      },
    }),
  ];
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
/** The second at which a round ends belongs to the next one. */
const periodKey: RoundKey = ({ now }, { edition }, back) =>
  `round ${periodAt((now - edition.start) * SECOND_MS + 1, FIRST_ROUND_END, ROUND_HOURS) - back}`;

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
