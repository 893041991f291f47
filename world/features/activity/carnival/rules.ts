import type { s_newsvr_present_item } from '#game/data/tables/s_newsvr_present';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import { NewSvrLottery } from '#wire/MsgCommon';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickSome } from '#world/game/dice';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { give, take } from '#world/game/goods';
import { shops } from '../../shop/goods/Shop';
import { lineIdOf } from '../frame/records';
import { actHooks, type Run, running, runOf, setUserRecord, tellAct, userRecordOf } from '../frame/server';
import { LOTTERY, taskActsOf, WEEKS, type Week } from './weeks';

/**
 * The carnival of a new server. Each day opens more tasks and goods, claimed tasks count for the chests, and each week has a lucky board.
 */
export const rules = (): Feature => ({
  answers: [answer(NewSvrLottery, draw, (session) => setUserRecord(session, UserRecord.newServerLottery, {}))],
  adds: [...WEEKS.flatMap(rulesOfWeek), actHooks.add(LOTTERY, { begins: followWeek, newDay: followWeek })],
});

function rulesOfWeek(week: Week) {
  const { boxAct, shopType, tasks, goods } = week;
  const taskActs = taskActsOf(week);
  return [
    actHooks.add(taskActs, {
      mayClaim: (_, { activity, day }, index) => tasks.some((task) => task.lineId === lineIdOf(activity.id, index) && task.day <= day),
      claimed: (actor) => tellAct(actor, boxAct),
    }),
    actHooks.add(boxAct, { progress: (actor) => taskActs.reduce((sum, id) => sum + (runOf(actor, id)?.state.claimed.length ?? 0), 0) }),
    shops.add({
      type: shopType,
      wares: goods.map(({ id, title, items, price, was, limit }) => ({ id, title, items, price: [[Item.diamonds, price]], was, limit })),
      isOpen: (actor) => !!runOf(actor, boxAct),
      onPurchase(actor, { id }) {
        const { day } = running(actor, boxAct);
        refuseUnless(
          goods.some((one) => one.id === id && one.day <= day),
          `goods ${id} is not on sale yet`,
        );
      },
    }),
  ];
}

/** Starts a new lucky board when a new week begins. */
function followWeek(actor: Actor, { day }: Run): void {
  const stage = Math.min(Math.ceil(day / 7), WEEKS.length);
  if (userRecordOf(actor, UserRecord.newServerLottery)[0] !== stage) setUserRecord(actor, UserRecord.newServerLottery, [stage, 0, 0]);
}

function draw(actor: Actor): void {
  running(actor, LOTTERY);
  const { tables } = actor.server;
  const [stage, draws, wonBits] = userRecordOf(actor, UserRecord.newServerLottery);
  const rows = tables.rows<s_newsvr_present_item>('s_newsvr_present').filter(({ sk_stage }) => sk_stage === stage);
  const cost = rows.find(({ sk_flag_id }) => sk_flag_id === draws + 1);
  refuseUnless(cost && draws < Number(tables.setting('NEW_AWARD_NUM')), 'no draw is left');
  if (cost.sk_cost_item_num) take(actor, [{ itemType: cost.sk_cost_item_type, amount: cost.sk_cost_item_num }]);

  const left = rows.filter((row) => !(wonBits & bitOf(row)));
  const [prize] = pickSome(diceOf(actor, 'carnival'), left, 1);
  give(actor, [{ itemType: prize.sk_item_type, amount: prize.sk_item_num }], GainGroup.newServerLottery);
  setUserRecord(actor, UserRecord.newServerLottery, [stage, draws + 1, wonBits | bitOf(prize)]);
}

const bitOf = ({ sk_flag_id }: s_newsvr_present_item): number => 1 << (sk_flag_id - 1);
