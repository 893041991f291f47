import { useTestHost } from '#platform/host/testing/TestHost';
import { DAY_S } from '#platform/time/durations';
import { documents } from '#world/content/tables/documents';
import { packsOf } from '#world/features/activity/frame/calendar/Activity';
import { callAll } from '#world/features/activity/frame/calendar/lastCall';
import { activities, WISH_PASS } from '#world/features/activity/passes/activities';
import { makeOrder, unpaidOrders } from '#world/features/shop/pay/orders';
import { countDeed, type Deed } from '#world/game/deeds';
import { GameServer } from '#world/game/GameServer';
import { mailbox } from '#world/game/mail';
import type { Player } from '#world/game/Player';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { newWorldState, World, type WorldState } from '#world/game/World';
import { collectGarbage } from '../collectGarbage';
import { bestTimes, type Figure } from '../Figure';

const PLAYERS = 100;
const AWAY = 1000;
const DAYS_AWAY = 35;
const ROUNDS = 12;
/** On a quiet machine this is a fifth of a second for a hundred players. */
const COPIES = 5;

/** On this day a new server 1 begins its tenth week, like the local world. */
const MONDAY = Date.parse('2026-01-05T23:59:59+08:00');
const SUNDAY = MONDAY + 6 * DAY_S * 1000;
const DEEDS: readonly Deed[] = ['arenaWin', 'battleWon', 'bossBeaten', 'goldTouch', 'heroDrawn', 'quickFight', 'shopPurchase'];

const tables = new Tables(documents());

const serverAt = (time: number, state: WorldState = newWorldState()): GameServer =>
  new GameServer({
    id: 1,
    tables,
    check: () => true,
    ageDays: 70,
    mergedDays: 30,
    veteran: () => 'Ada',
    world: new World(() => time, state),
  });

const playersOf = (server: GameServer): Player[] => server.players.filter(({ uid }) => uid);

/** A server in the last second of a Sunday. Its only player was in on each day of the week, and has claimed nothing. */
function weekOfOne(): GameServer {
  const server = serverAt(MONDAY);
  for (let day = 1; day <= 7; day++) {
    const client = new RawClient(server).logIn(1);
    for (const deed of DEEDS) countDeed(server.playing[0], deed, 3);
    client.hangUp();
    if (day < 7) server.world.pass(DAY_S);
  }
  return server;
}

function addTwins(server: GameServer, count: number): void {
  const [player] = playersOf(server);
  for (let n = 1; n < count; n++) {
    const id = server.newRoleId();
    server.realm.players[id] = { ...structuredClone(player), id, uid: 1 + n };
  }
}

/** Everybody orders the paid steps of a pass, and does not pay. */
function orderPasses(server: GameServer): void {
  const [{ id }] = activities.filter((activity) => activity.id === WISH_PASS).flatMap(packsOf);
  for (const player of playersOf(server)) makeOrder(server.actor(player), id);
}

/** Measures how long the servers stand still at the end of a week, while they send everybody what he has not claimed. */
export async function bench(): Promise<Figure[]> {
  useTestHost();
  const [week, later] = [weekOfOne(), weekOfOne()];
  addTwins(week, PLAYERS);
  orderPasses(week);
  const state = JSON.stringify({ ...week.world.state, aheadSeconds: 0 });
  later.world.pass(DAYS_AWAY * DAY_S);
  addTwins(later, AWAY);

  let server = week;
  const renew = () => {
    server = serverAt(SUNDAY, JSON.parse(state));
    collectGarbage();
  };
  const copy = () => {
    for (let n = 0; n < COPIES; n++) for (const player of playersOf(server)) JSON.stringify(player);
  };
  const [copying, calling, passingOver] = bestTimes(ROUNDS, [copy, () => callAll(server), () => callAll(later)], renew);

  renew();
  callAll(server);
  const unpaid = playersOf(server).filter((player) => mailbox.of(player).mails.at(-1)?.title !== 'Unclaimed rewards');
  if (unpaid.length) throw new Error(`${unpaid.length} players got no mail`);
  const lost = unpaidOrders(server).filter(({ late }) => !late?.claims.length);
  if (lost.length) throw new Error(`${lost.length} orders bring nothing`);
  const ms = (time: number) => `${time.toFixed(0)} ms`;
  return [
    {
      name: `mail ${PLAYERS} players with open orders what they have not claimed`,
      value: ms(calling),
      against: `copy their data ${COPIES} times ${ms(copying)}`,
      ratio: calling / copying,
      limit: 1,
    },
    {
      name: `the same for ${AWAY} players who have been away for weeks`,
      value: ms(passingOver),
      against: `those ${PLAYERS} ${ms(calling)}`,
      ratio: passingOver / calling,
      limit: 1,
    },
  ];
}
