import type { s_growth_task_gift_item } from '#game/data/tables/s_growth_task_gift';
import { GrowthSlot } from '#game/ui/activity/growthTasks/GrowthSlot';
import { Attr } from '#wire/Attr';
import { GrowthTaskGiftRecvAwardReq } from '#wire/MsgCommon';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import type { Deed } from '#world/game/deeds';
import { deedDone } from '#world/game/deeds';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { advanceGoal, progressOf, resetGoals, tellProgress } from '#world/game/goals';
import { attributeOf, give, joined, packageOf } from '#world/game/goods';
import { actHooks, POPUP, running, runOf, setUserRecord, userRecordOf } from '../frame/server';
import { resend } from '../ladder/claims';
import { GROWTH_TASKS } from './activities';
import { TASKS } from './content';

const RECORD = UserRecord.growthTasks;

/**
 * A day counts as reached if the player is online on that day, and its tasks count only on that day. The gifts for tasks need a recharge
 * first.
 */
export const rules = (): Feature => ({
  afterLogin(session) {
    tellProgress(session, ...counters());
    recordEarlierTasks(session);
  },
  newDay: (actor) => resetGoals(actor, ...counters()),
  answers: [answer(GrowthTaskGiftRecvAwardReq, claim, resend(RECORD))],
  adds: [
    deedDone.on(follow),
    actHooks.add(GROWTH_TASKS, {
      leftovers: (actor, run) =>
        Array.from({ length: run.day }, (_, i) => [0, 1].map((append) => () => claim(actor, { day: i + 1, append }))).flat(),
    }),
  ],
});

const counters = () => TASKS.map(({ counter }) => counter);
const rowOf = ({ server }: Actor, sk_id: number) => server.tables.row<s_growth_task_gift_item>('s_growth_task_gift', { sk_id });
const has = (actor: Actor, slot: GrowthSlot, day: number) => !!(userRecordOf(actor, RECORD)[slot] & (1 << (day - 1)));

function mark(actor: Actor, day: number, slots: readonly GrowthSlot[]): void {
  const own = userRecordOf(actor, RECORD);
  setUserRecord(actor, RECORD, Object.fromEntries(slots.map((slot) => [slot, own[slot] | (1 << (day - 1))])));
}

/** In older worlds, tasks that were done before the first recharge are kept in the activity's state. They move to the player's record. */
function recordEarlierTasks(actor: Actor): void {
  const { state } = runOf(actor, GROWTH_TASKS) ?? {};
  if (!state?.own.achieved) return;
  const { achieved, appendAchieved = 0 } = state.own;
  state.own = {};
  const record = userRecordOf(actor, RECORD);
  setUserRecord(actor, RECORD, {
    [GrowthSlot.achieved]: record[GrowthSlot.achieved] | achieved,
    [GrowthSlot.appendAchieved]: record[GrowthSlot.appendAchieved] | appendAchieved,
  });
}

function follow(actor: Actor, deed: Deed, times: number): void {
  const task = TASKS.find((one) => one.deed === deed);
  const run = (task || deed === 'dayPlayed') && runOf(actor, GROWTH_TASKS);
  const row = run && rowOf(actor, run.day);
  if (!row) return;
  if (!task) mark(actor, row.sk_id, [GrowthSlot.reached]);
  else if (task.counter === row.sk_achieve_type) advance(actor, row, times);
}

function advance(actor: Actor, row: s_growth_task_gift_item, times: number): void {
  advanceGoal(actor, row.sk_achieve_type, times);
  const { now } = progressOf(actor, row.sk_achieve_type);
  if (now >= row.sk_achieve_val) mark(actor, row.sk_id, [GrowthSlot.achieved]);
  if (now >= row.sk_append_achieve_val) mark(actor, row.sk_id, [GrowthSlot.appendAchieved]);
}

/** A request gives the free gift and the task's gift, if they can be claimed. The appended gift needs another request. */
function claim(actor: Actor, { day, append }: { day: number; append: number }): void {
  running(actor, GROWTH_TASKS);
  const row = rowOf(actor, day);
  refuseUnless(row, `there is no day ${day}`);
  const is = (slot: GrowthSlot) => has(actor, slot, day);
  const hasRecharged = attributeOf(actor.player, Attr.rechargeTotal) > 0;
  const gifts = append
    ? [
        {
          slot: GrowthSlot.appendTaken,
          gift: row.sk_append_achieve_gift,
          isEarned: is(GrowthSlot.taskTaken) && is(GrowthSlot.appendAchieved),
        },
      ]
    : [
        { slot: GrowthSlot.freeTaken, gift: row.sk_free_gift, isEarned: is(GrowthSlot.reached) },
        { slot: GrowthSlot.taskTaken, gift: row.sk_achieve_gift, isEarned: hasRecharged && is(GrowthSlot.achieved) },
      ];
  const due = gifts.filter(({ slot, isEarned }) => isEarned && !is(slot));
  refuseUnless(due.length, `nothing waits on day ${day}`);
  give(actor, joined(due.flatMap(({ gift }) => packageOf(actor.server, gift))), POPUP);
  mark(
    actor,
    day,
    due.map(({ slot }) => slot),
  );
}
