import type { s_gift_rate_item } from '#game/data/tables/s_gift_rate';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { AWAKENED_BOSS_LOG, DAMAGE_RECORD, type Terms, termsOf, YEAR_BOSS, YEAR_BOSS_LOG } from '#game/ui/activity/yearBoss/yearBosses';
import { HOUR_S } from '#platform/time/durations';
import { Act } from '#wire/Act';
import { FormType } from '#wire/FormType';
import { MapType, mapIdOf } from '#wire/MapType';
import { CreateSweepMap, OnSweepMapRet } from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { type Good, give, take } from '#world/game/goods';
import { answerAward, answerBattle, mapOf } from '#world/game/mapModes';
import type { Session } from '#world/game/Session';
import { every } from '#world/game/schedule';
import { drawGoods } from '../../hero/recruit/draws';
import { bySweptMode, refuseSweep, SWEEP_GAINS } from '../../pve/progress/modes';
import { strikeBoss, unbeatable } from '../bosses/unbeatable';
import { actHooks, isThere, logSeeds, type Run, running, runOf, tellAct, writeLog } from '../frame/server';
import { beatChallenger, fightChallenger, tellChallenger } from './challenger';
import { standingsOfYearBoss, tallyOf } from './standings';

interface Boss {
  readonly actId: number;
  readonly mapType: number;
  readonly logType: number;
  readonly form?: number;
}

const BOSSES: readonly Boss[] = [
  { actId: YEAR_BOSS, mapType: MapType.yearBoss, logType: YEAR_BOSS_LOG },
  { actId: Act.awakenedBoss, mapType: MapType.yearEudemonBoss, logType: AWAKENED_BOSS_LOG, form: FormType.yearEudemonBoss },
];
const MOST_SWEEPS = 10;

/** The year boss and his awakened form. Players have free fights, tickets and sweeps, each with random drops. */
export const rules = (): Feature => ({
  afterLogin: tellChallenger,
  schedule: [every(HOUR_S, sendChallengers)],
  answers: [
    ...BOSSES.flatMap((boss) => [
      answerBattle(boss.mapType, (session, map) => fightBoss(session, boss, map)),
      answerAward(boss.mapType, (session) => dropFor(session, boss)),
      answerCase(CreateSweepMap, bySweptMode, boss.mapType, (session, request) => sweep(session, boss, request), refuseSweep),
    ]),
    answerBattle(MapType.heroNpc, fightChallenger),
    answerAward(MapType.heroNpc, (session, { won }, seenOut) => (won && seenOut ? beatChallenger(session) : [])),
  ],
  adds: [
    ...BOSSES.flatMap(({ mapType, logType }) => [
      unbeatable(mapType),
      logSeeds.add(logType, (server) =>
        chancesOf(server, mapType).flatMap((group) => group.map(({ itemType, itemNum }) => [itemType, itemNum] as const)),
      ),
    ]),
    actHooks.add(Act.awakenedBoss, {
      extras: (actor) => [runOf(actor, DAMAGE_RECORD)?.state.progress ?? 0, tallyOf(actor).fights ?? 0, 0, 0],
    }),
    ...standingsOfYearBoss(),
  ],
});

function sendChallengers({ playing }: GameServer): void {
  for (const session of playing) if (isThere(session)) tellChallenger(session);
}

const termsFor = ({ server }: Actor, { actId }: Boss): Terms => termsOf(actId, (name) => server.tables.setting(name));

function openRun(actor: Actor, { actId }: Boss): Run {
  const isAwake = (tallyOf(actor).fights ?? 0) >= actor.server.tables.setting('EUDEMON_SENIOR_OPEN_NUM');
  refuseUnless(actId === YEAR_BOSS || isAwake, 'the boss has not awakened');
  return running(actor, actId);
}

function fightBoss(session: Session, boss: Boss, map: s_sgmap_item): void {
  const run = openRun(session, boss);
  const { ticket, ticketsAFight, freeFights } = termsFor(session, boss);
  if (run.state.progress >= freeFights) take(session, [{ itemType: ticket, amount: ticketsAFight }]);
  const dealt = strikeBoss(session, map, boss.form);
  if (boss.actId === YEAR_BOSS) run.state.own.best = Math.max(run.state.own.best ?? 0, dealt);
  else {
    const { state } = running(session, DAMAGE_RECORD);
    state.progress = Math.max(state.progress, dealt);
  }
  countFights(session, run, 1);
}

function sweep(session: Session, boss: Boss, { mapId, count }: RequestOf<typeof CreateSweepMap>): void {
  const run = openRun(session, boss);
  const { ticket, ticketsAFight, fightsBeforeSweeps } = termsFor(session, boss);
  refuseUnless(run.state.progress >= fightsBeforeSweeps, 'too few fights for a sweep');
  refuseUnless(count >= 1 && count <= MOST_SWEEPS, `${count} is no number of sweeps`);
  take(session, [{ itemType: ticket, amount: count * ticketsAFight }]);
  for (let n = 0; n < count; n++) dropFor(session, boss, SWEEP_GAINS);
  countFights(session, run, count);
  countDeed(session, 'mapSwept', count, boss.mapType);
  session.send(OnSweepMapRet, { mapId, suc: 1 });
}

function countFights(actor: Actor, { state }: Run, count: number): void {
  state.progress += count;
  state.own.fights = (state.own.fights ?? 0) + count;
  for (const actId of [YEAR_BOSS, Act.awakenedBoss, DAMAGE_RECORD]) tellAct(actor, actId);
  tellChallenger(actor);
}

/** The chances in the two groups of a boss's drops. */
function chancesOf(server: GameServer, mapType: number) {
  const map = mapOf(server, mapIdOf(mapType, 1));
  const rates = server.tables.rows<s_gift_rate_item>('s_gift_rate');
  return [map?.sk_sweep_gift, map?.sk_activity_gift].map((gift) =>
    rates
      .filter(({ sk_gift_type }) => sk_gift_type === gift)
      .map((row) => ({ itemType: row.sk_itemtype, itemNum: row.sk_num, probability: row.sk_rate })),
  );
}

function dropFor(actor: Actor, { mapType, logType }: Boss, group?: number): Good[] {
  const goods = chancesOf(actor.server, mapType).flatMap((chances) => drawGoods(actor, chances, 1));
  give(actor, goods, group);
  for (const { itemType, amount } of goods) writeLog(actor, logType, itemType, amount);
  return goods;
}
