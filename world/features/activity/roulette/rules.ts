import type { s_turntable_cost_item } from '#game/data/tables/s_turntable_cost';
import type { s_turntable_point_item } from '#game/data/tables/s_turntable_point';
import { isExhausted, type TURNTABLE_TYPE, TURNTABLE_TYPES, TURNTABLES } from '#game/ui/activity/roulette/turntables';
import { BuyType } from '#wire/BuyType';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickWeighted } from '#world/game/dice';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { amountOf, give, joined, packageOf, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { SHOWN_BY_PAGE } from '../draws/drawing';
import { logSeeds, writeLog } from '../frame/server';
import { POINTS_A_DRAW, RINGS } from './prizes';

/** The client shows gains in this group as the reward for points. */
const RUNG_GROUP = 156;

interface Turntable {
  info: { refreshNum: number; freeRefreshNum: number; lastFreeTime: number; pointIdx: number };
  slots: { index: number; num: number; ItemType: number; itemNum: number }[];
}

const turntables = playerPart('activity/roulette', (): Record<number, Turntable> => ({}));

/** The lucky roulette. A ring stays until it is refreshed. The free refreshes are available again each day. */
export const rules = (): Feature => ({
  atLogin(actor) {
    for (const type of TURNTABLE_TYPES) if (turntables.of(actor.player)[type]) tellInfo(actor, type);
  },
  newDay(actor) {
    for (const [type, { info }] of Object.entries(turntables.of(actor.player))) {
      info.freeRefreshNum = 0;
      tellInfo(actor, Number(type));
    }
  },
  answers: [
    answer(wire.CreateQueryTurntableRec, (session, { type }) => tellRing(session, type)),
    answer(wire.CreateTurntableReq, draw, (session) => session.send(wire.parseTurntableRet, { indexes: [] })),
    answer(wire.CreateRefreshTurntableReq, refresh, tellAgain),
    answer(wire.CreateTurntablePointGiftReq, claimRung, tellAgain),
  ],
  adds: TURNTABLE_TYPES.map((type) => logSeeds.add(TURNTABLES[type].log, () => RINGS[type].map(({ choices }) => choices[0]))),
});

function turntableOf(actor: Actor, type: TURNTABLE_TYPE): Turntable {
  refuseUnless(type in TURNTABLES, `no turntable ${type}`);
  return (turntables.of(actor.player)[type] ??= {
    info: { refreshNum: 0, freeRefreshNum: 0, lastFreeTime: 0, pointIdx: 0 },
    slots: freshRing(actor, type),
  });
}

function freshRing(actor: Actor, type: TURNTABLE_TYPE): Turntable['slots'] {
  const dice = diceOf(actor, 'roulette');
  return RINGS[type].map(({ choices }, i) => {
    const [ItemType, itemNum] = dice.pick(choices);
    return { index: i + 1, num: 0, ItemType, itemNum };
  });
}

const tellInfo = (actor: Actor, type: number) => actor.send(wire.parseUserTurntableInfo, { type, ...turntableOf(actor, type).info });
const tellRing = (actor: Actor, type: number) =>
  actor.send(wire.parseUserTurntableRecList, { type, items: turntableOf(actor, type).slots });

function tellAgain(actor: Actor, { type }: { type: number }): void {
  if (type in TURNTABLES) tellInfo(actor, type);
}

function draw(actor: Actor, { type, num }: { type: TURNTABLE_TYPE; num: number }): void {
  const { slots } = turntableOf(actor, type);
  const { token, points, log } = TURNTABLES[type];
  const cost = actor.server.tables
    .rows<s_turntable_cost_item>('s_turntable_cost')
    .find((row) => row.sk_type === type && row.sk_num === num);
  refuseUnless(cost, `no draw of ${num}`);
  take(actor, [{ itemType: token, amount: cost.sk_cost_num }]);
  const dice = diceOf(actor, 'roulette');
  const placeOf = ({ index }: { index: number }) => RINGS[type][index - 1];
  const drawn = Array.from({ length: num }, () => {
    const slot = pickWeighted(
      dice,
      slots.filter((one) => !isExhausted(one.num, placeOf(one).limit)),
      (one) => placeOf(one).weight,
    );
    slot.num++;
    return slot;
  });
  give(
    actor,
    joined([
      ...drawn.map((slot) => ({ itemType: slot.ItemType, amount: slot.itemNum })),
      { itemType: points, amount: num * POINTS_A_DRAW },
    ]),
    SHOWN_BY_PAGE,
  );
  for (const slot of new Set(drawn)) actor.send(wire.parseUserTurntableRecList, { type, items: [slot] });
  actor.send(wire.parseTurntableRet, { indexes: drawn.map(({ index }) => index) });
  for (const slot of drawn) if (placeOf(slot).limit) writeLog(actor, log, slot.ItemType, slot.itemNum);
}

function refresh(actor: Actor, { type, free }: { type: TURNTABLE_TYPE; free: number }): void {
  const { tables } = actor.server;
  const turntable = turntableOf(actor, type);
  const { info } = turntable;
  if (free) {
    refuseUnless(info.freeRefreshNum < tables.setting('TURNTABLE_FREE_REFRESH_NUM'), 'no free refresh left');
    refuseUnless(actor.now >= info.lastFreeTime + tables.setting('TURNTABLE_FREE_REFRESH_CD'), 'the free refresh cools down');
    info.freeRefreshNum++;
    info.lastFreeTime = actor.now;
  } else take(actor, [{ itemType: Item.diamonds, amount: tables.price(BuyType.rouletteRefresh, 1) ?? 0 }]);
  info.refreshNum++;
  turntable.slots = freshRing(actor, type);
  // The client stops waiting when it gets the info, so that is sent last.
  tellRing(actor, type);
  tellInfo(actor, type);
}

function claimRung(actor: Actor, { type }: { type: TURNTABLE_TYPE }): void {
  const { info } = turntableOf(actor, type);
  const rung = actor.server.tables
    .rows<s_turntable_point_item>('s_turntable_point')
    .find((row) => row.sk_type === type && row.sk_idx === info.pointIdx + 1);
  refuseUnless(rung && amountOf(actor.player, TURNTABLES[type].points) >= rung.sk_point, 'no rung is reached');
  info.pointIdx++;
  tellInfo(actor, type);
  give(actor, packageOf(actor.server, rung.sk_gift), RUNG_GROUP);
}
