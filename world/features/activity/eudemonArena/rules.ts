import type { s_eudemon_fight_order_item } from '#game/data/tables/s_eudemon_fight_order';
import { BitTest } from '#game/model/bits';
import {
  ARENA_WELFARE,
  DAILY_PACKS,
  EUDEMON_FIGHT_ORDER_TASK_TYPE,
  FIGHT_ORDER,
  OrderSlot,
  SPECIAL_PRICE,
} from '#game/ui/activity/eudemonArena/arenaActs';
import { ActRanking } from '#game/ui/activity/rankings/ActRanking';
import { Act } from '#wire/Act';
import { BuyType } from '#wire/BuyType';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { EudemonFightOrderGet } from '#wire/MsgCommon';
import { OnSpecialPriceBuyRet, SpecialPriceBuyReq } from '#wire/MsgKVRE';
import { CreateActEudemonArenaSet, OnActEudemonArenaSetRet } from '#wire/MsgT7VQ2';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { type Deed, deedDone } from '#world/game/deeds';
import { type Eudemon, eudemonsOf } from '#world/game/eudemons';
import { answer, answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { type Good, give, joined, packageOf, take } from '#world/game/goods';
import { rankings } from '#world/game/rankings';
import { changeEudemon, eudemonHolders, gradesOf, kindRowOf, ownEudemon } from '../../eudemon/store/eudemons';
import { nextPrice } from '../../pve/progress/prices';
import { type ActHooks, actHooks, boughtOf, isRunning, POPUP, running, runOf, setUserRecord, tellAct, userRecordOf } from '../frame/server';
import { chosenGood, giftOf, settleChoice } from '../giftChoice/choices';
import { resend } from '../ladder/claims';
import { closedRanks, closing, payRanks, type Ranks } from '../rankings/contests';
import { rankEudemons } from '../rankings/eudemonRanks';
import { ARENA_BATCH, ARENA_GROUP, DAY_PACKS, SPECIAL_GIFT } from './activities';

const ORDER = UserRecord.eudemonFightOrder;
const SKILL_LEVELS = 1000;

/** The eudemon arena, and the activities around it. */
export const rules = (): Feature => ({
  answers: [
    answerOk(CreateActEudemonArenaSet, OnActEudemonArenaSetRet, (session, { idEudemon }) => enter(session, idEudemon)),
    answerOk(SpecialPriceBuyReq, OnSpecialPriceBuyRet, buySpecial),
    answer(EudemonFightOrderGet, (session, { taskId }) => claimTask(session, taskId), resend(ORDER)),
  ],
  adds: [
    rankings.add(ActRanking.eudemonArena, ({ server }) => ranksNow(server)),
    eudemonHolders.add((actor) => entrantOf(actor)?.idEudemon ?? 0),
    actHooks.add(Act.eudemonArena, {
      ends: (server) => payRanks(ranksNow(server), ActRanking.eudemonArena, { title: 'Eudemon Arena', batch: ARENA_BATCH }),
    }),
    actHooks.add(SPECIAL_PRICE, { newDay: (_, { state }) => state.extras.fill(0) }),
    actHooks.add(FIGHT_ORDER, {
      bought: (actor) => setUserRecord(actor, ORDER, { [OrderSlot.bought]: 1 }),
      leftovers: (actor) =>
        (entrantOf(actor) ? tasksOf(actor) : []).map(({ sk_id, sk_pay_gift }) => () => {
          settleChoice(actor, FIGHT_ORDER, sk_pay_gift);
          claimTask(actor, sk_id);
        }),
    }),
    actHooks.add(DAILY_PACKS, packOfTheDay),
    deedDone.on(giveBossBonus),
  ],
  schedule: [closing(Act.eudemonArena, rankEntrants)],
});

const tasksOf = ({ server }: Actor) => server.tables.rows<s_eudemon_fight_order_item>('s_eudemon_fight_order');
const entrantOf = (actor: Actor): Eudemon | undefined => eudemonsOf.of(actor.player)[runOf(actor, Act.eudemonArena)?.state.extras[0] ?? 0];
const rankEntrants: Ranks = (server) => rankEudemons(server, ARENA_GROUP, entrantOf);
const ranksNow: Ranks = (server) => closedRanks(server, Act.eudemonArena) ?? rankEntrants(server);

function enter(actor: Actor, idEudemon: number): void {
  const { state, edition } = running(actor, Act.eudemonArena);
  const { nType, u8PassiveLev, u32Time = 0 } = ownEudemon(actor, idEudemon);
  refuseUnless(!state.extras[0], 'he has entered one already');
  refuseUnless(
    u8PassiveLev && u32Time >= edition.start && kindRowOf(actor, nType).sk_group === ARENA_GROUP,
    `${idEudemon} may not be entered`,
  );
  state.extras[0] = idEudemon;
  tellAct(actor, Act.eudemonArena);
}

/** Sells the special gift. Its eudemon always gets a passive skill, so that it can be entered. */
function buySpecial(actor: Actor): void {
  const { server, player } = actor;
  const { state } = running(actor, SPECIAL_PRICE);
  const before = { ...eudemonsOf.of(player) };
  take(actor, [{ itemType: Item.diamonds, amount: nextPrice(server, BuyType.eudemonArenaOffer, state.extras[0]++) }]);
  give(actor, packageOf(server, SPECIAL_GIFT), POPUP);
  for (const eudemon of Object.values(eudemonsOf.of(player)))
    if (!before[eudemon.idEudemon]) changeEudemon(actor, eudemon, { u8PassiveLev: 1 });
  tellAct(actor, SPECIAL_PRICE);
}

function giveBossBonus(actor: Actor, deed: Deed, times: number, mapType: number): void {
  if (deed === 'battleFought' && mapType === MapType.guildBoss && isRunning(actor, ARENA_WELFARE) && entrantOf(actor))
    give(actor, [{ itemType: Item.emberEgg, amount: times }], GainGroup.itemUse);
}

/** One pack for each day. The progress is the last day whose pack was bought, so that the line of that day can be claimed. */
const packOfTheDay: ActHooks = {
  mayBuy: (_, { day }, pack) => pack === DAY_PACKS[day - 1],
  extras: (_, run) => [boughtOf(run, DAY_PACKS[run.day - 1]), 0, 0, 0],
  bought(_, run, pack) {
    const { state } = run;
    state.progress = Math.max(state.progress, DAY_PACKS.indexOf(pack) + 1);
    // The lines of days without a purchase are marked as claimed.
    state.claimed = DAY_PACKS.flatMap((one, n) => (n < state.progress && (state.claimed.includes(n) || !boughtOf(run, one)) ? n : []));
  },
};

function valueOfTask({ server }: Actor, eudemon: Eudemon, kind: EUDEMON_FIGHT_ORDER_TASK_TYPE): number {
  const { u32ActiveSkill = 0, u8PowerLev = 0, u8PassiveLev = 0 } = eudemon;
  return {
    [EUDEMON_FIGHT_ORDER_TASK_TYPE.eEFOTT_FIVE_ATTR]: Math.min(...gradesOf(server.tables, eudemon)),
    [EUDEMON_FIGHT_ORDER_TASK_TYPE.eEFOTT_ACTIVE_LEV]: u32ActiveSkill % SKILL_LEVELS,
    [EUDEMON_FIGHT_ORDER_TASK_TYPE.eEFOTT_POWER_LEV]: u8PowerLev,
    [EUDEMON_FIGHT_ORDER_TASK_TYPE.eEFOTT_PASSIVE_LEV]: u8PassiveLev,
  }[kind];
}

function claimTask(actor: Actor, sk_id: number): void {
  running(actor, FIGHT_ORDER);
  const task = actor.server.tables.row<s_eudemon_fight_order_item>('s_eudemon_fight_order', { sk_id });
  const eudemon = entrantOf(actor);
  refuseUnless(task && eudemon && valueOfTask(actor, eudemon, task.sk_type) >= task.sk_param, `task ${sk_id} is not reached`);
  const record = userRecordOf(actor, ORDER);
  const sides = [OrderSlot.freeTaken, ...(record[OrderSlot.bought] ? [OrderSlot.paidTaken] : [])];
  const due = sides.filter((slot) => !BitTest(record[slot], sk_id - 1));
  refuseUnless(due.length, `nothing waits at task ${sk_id}`);
  const goods = due.flatMap((slot) =>
    slot === OrderSlot.freeTaken ? packageOf(actor.server, task.sk_normal_gift) : paidGoods(actor, task.sk_pay_gift),
  );
  give(actor, joined(goods), POPUP);
  setUserRecord(actor, ORDER, Object.fromEntries(due.map((slot) => [slot, record[slot] + 2 ** (sk_id - 1)])));
}

function paidGoods(actor: Actor, idGift: number): Good[] {
  const chosen = chosenGood(actor, FIGHT_ORDER, idGift);
  refuseUnless(chosen || !giftOf(actor, FIGHT_ORDER, idGift), 'he has not chosen');
  return [...(chosen ? [chosen] : []), ...packageOf(actor.server, idGift)];
}
