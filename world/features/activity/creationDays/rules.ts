import type { s_godking_wish_task_item } from '#game/data/tables/s_godking_wish_task';
import { ChainSlot } from '#game/ui/activity/creationDays/ChainSlot';
import { Act } from '#wire/Act';
import { CreateUserGodkingWishRecvAward } from '#wire/MsgCommon';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { give, packageOf } from '#world/game/goods';
import { actHooks, POPUP, type Run, running, setUserRecord, userRecordOf } from '../frame/server';
import { STAGE } from './content';

/** A new player's chain of daily recharges. Its next day begins at the midnight after the current one was completed. */
export const rules = (): Feature => ({
  answers: [answer(CreateUserGodkingWishRecvAward, claim, (session) => setChain(session, {}))],
  adds: [actHooks.add(Act.loginGift, { begins, newDay, recharged, leftovers: daysDone })],
});

const chainOf = (actor: Actor) => userRecordOf(actor, UserRecord.creationDayRecharge);
const setChain = (actor: Actor, slots: Record<number, number>) => setUserRecord(actor, UserRecord.creationDayRecharge, slots);
const rowOf = ({ server }: Actor, sk_stage: number, sk_days: number) =>
  server.tables.row<s_godking_wish_task_item>('s_godking_wish_task', { sk_stage, sk_days });

function begins(actor: Actor, { edition }: Run): void {
  setChain(actor, { [ChainSlot.stage]: STAGE, [ChainSlot.day]: 1, [ChainSlot.end]: edition.end });
}

function newDay(actor: Actor): void {
  const [, day, isDone] = chainOf(actor);
  setChain(actor, { [ChainSlot.day]: day + isDone, [ChainSlot.isDone]: 0, [ChainSlot.rechargedTenths]: 0 });
}

function recharged(actor: Actor, { state: { rechargedToday } }: Run): void {
  const [stage, day] = chainOf(actor);
  const row = rowOf(actor, stage, day);
  if (row)
    setChain(actor, { [ChainSlot.isDone]: Number(rechargedToday >= row.sk_emoney), [ChainSlot.rechargedTenths]: 10 * rechargedToday });
}

/** Days that were done can be claimed, one after the other, until the activity ends. */
function daysDone(actor: Actor): (() => void)[] {
  const [stage, today, isDone] = chainOf(actor);
  return Array.from({ length: today + isDone - 1 }, (_, i) => () => claim(actor, { stage, day: i + 1 }));
}

function claim(actor: Actor, { stage, day }: { stage: number; day: number }): void {
  running(actor, Act.loginGift);
  const [ownStage, today, isDone, , claimedBits] = chainOf(actor);
  const row = rowOf(actor, stage, day);
  refuseUnless(row && stage === ownStage && day < today + isDone, `day ${day} of stage ${stage} is not done`);
  refuseUnless(claimedBits === 2 ** (day - 1) - 1, `day ${day} is not the next one`);
  give(actor, packageOf(actor.server, row.sk_gift), POPUP);
  setChain(actor, { [ChainSlot.claimedBits]: 2 ** day - 1 });
}
