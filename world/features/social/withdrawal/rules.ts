import type { s_withdrawal_limit_item } from '#game/data/tables/s_withdrawal_limit';
import { BitSet, BitTest } from '#game/model/bits';
import { TaskStatus } from '#game/ui/social/withdrawal/QQTaskInfo';
import { WalletSlot } from '#game/ui/social/withdrawal/wallet';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { PlayerFlag } from '#wire/PlayerFlag';
import { UserData } from '#wire/UserData';
import { UserRecord } from '#wire/UserRecord';
import { FIRST_MAP } from '#world/content/tables/maps';
import type { Actor } from '#world/game/Actor';
import { deedDone, deedsOf } from '#world/game/deeds';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { progressOf } from '#world/game/goals';
import { attributeChanged, attributeOf, give, setAttribute } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { POPUP, running, setUserRecord, userRecordOf } from '../../activity/frame/server';
import { mapPassed } from '../../pve/progress/modes';
import { trialFloor } from '../../pve/trialTower/content';
import { CASH_TASKS } from './activities';
import { CASH_TASK_LIST, TaskType } from './content';

const PROMOTED = 2;
const RED_PACK_CENTS = 88;
const COUPON_DIAMONDS = 50;

const account = playerPart('social/withdrawal', () => ({
  /** The times at which tasks were claimed. */
  claimed: {} as Record<number, number | undefined>,
  withdrawals: [] as { money: number; time: number }[],
  redPacks: 0,
}));

const MEASURES: Readonly<Record<TaskType, (actor: Actor) => number>> = {
  [TaskType.days]: (actor) => deedsOf(actor, 'dayPlayed').total,
  [TaskType.invitees]: ({ player }) => attributeOf(player, Attr.invitedPlayers),
  [TaskType.recharge]: ({ player }) => attributeOf(player, Attr.rechargeTotal),
  [TaskType.maps]: ({ player }) => attributeOf(player, Attr.highestMap) - FIRST_MAP + 1,
  [TaskType.floors]: (actor) => progressOf(actor, AchieveType.trialTowerRewards).now - trialFloor(0),
  [TaskType.vip]: ({ player }) => attributeOf(player, Attr.vipLevel),
};

/** A change of these attributes can complete a task. */
const WATCHED: readonly number[] = [Attr.invitedPlayers, Attr.rechargeTotal, Attr.highestMap, Attr.vipLevel];

/** The cash tasks of the QQ host's promotion. No money is paid from this machine: a withdrawal is only recorded. */
export const rules = (): Feature => ({
  // Only later does the client report whether the player came through the promotion.
  newPlayer(actor) {
    if (actor.player.uid) setWallet(actor, { [WalletSlot.takesPart]: 1 });
  },
  longTimePlayer({ player }) {
    player.userData[UserData.springPromotionMode] = PROMOTED;
  },
  // The promotion is for newcomers.
  upToDate({ player }) {
    delete player.userData[UserData.springPromotionMode];
  },
  afterLogin: tellPromoted,
  answers: [
    answer(wire.UserQQTaskListReq, tellTasks),
    answer(wire.UserQQTaskReceiveReq, claim, repeatWallet),
    answer(wire.UserQQTaskWithdrawalReq, withdraw, repeatWallet),
    answer(wire.UserQQTaskWithdrawalListReq, (session) =>
      session.send(wire.parseQQTaskWithdrawalList, account.of(session.player).withdrawals),
    ),
    answer(wire.QQTaskQueryGetRedPackNum, (session) =>
      session.send(wire.parseQQTaskQueryGetRedPackNum, { num: account.of(session.player).redPacks }),
    ),
    answer(wire.QQActRedpackQueryBalanceReq, (session) =>
      session.send(wire.parseQQActRedpackQueryBalanceRet, { balance: RED_PACK_CENTS * account.of(session.player).redPacks }),
    ),
    answer(
      wire.QQActRedpackRecvGiftReq,
      (session) => {
        endPromotion(session);
        account.of(session.player).redPacks++;
      },
      repeatFlags,
    ),
    answer(
      wire.QQActRedpackRecvCouponsReq,
      (session) => {
        endPromotion(session);
        give(session, [{ itemType: Item.diamonds, amount: COUPON_DIAMONDS }], POPUP);
      },
      repeatFlags,
    ),
  ],
  adds: [
    attributeChanged.on((actor, id) => WATCHED.includes(id) && tellPromoted(actor)),
    deedDone.on((actor, deed) => deed === 'dayPlayed' && tellPromoted(actor)),
    mapPassed.on(tellPromoted),
  ],
});

const isPromoted = ({ player }: Actor) => player.userData[UserData.springPromotionMode] === PROMOTED;
const walletOf = (actor: Actor) => userRecordOf(actor, UserRecord.taskWithdrawal);
const setWallet = (actor: Actor, slots: Record<number, number>) => setUserRecord(actor, UserRecord.taskWithdrawal, slots);
const repeatWallet = (actor: Actor) => setWallet(actor, {});
const repeatFlags = (actor: Actor) => setAttribute(actor, Attr.flags, attributeOf(actor.player, Attr.flags));
const doneTasks = (actor: Actor) => CASH_TASK_LIST.filter(({ type, goal }) => MEASURES[type](actor) >= goal);

/** Called at the login, and when a task may have been completed, because its reward has a red dot. */
function tellPromoted(actor: Actor): void {
  if (isPromoted(actor)) tellTasks(actor);
}

/** Sends the tasks that are done. Open tasks have no record. */
function tellTasks(actor: Actor): void {
  const { claimed } = account.of(actor.player);
  const recordOf = ({ id }: { id: number }) => ({
    nTaskId: id,
    nStatus: claimed[id] ? TaskStatus.claimed : TaskStatus.claimable,
    nTime: claimed[id] ?? 0,
  });
  actor.send(wire.parseQQTaskList, doneTasks(actor).map(recordOf));
}

function claim(actor: Actor, { taskId }: { taskId: number }): void {
  running(actor, CASH_TASKS);
  const { claimed } = account.of(actor.player);
  const task = doneTasks(actor).find(({ id }) => id === taskId);
  refuseUnless(isPromoted(actor), 'he has not come through the promotion');
  refuseUnless(task && !claimed[taskId], `cash task ${taskId} has nothing to pay`);
  claimed[taskId] = actor.now;
  setWallet(actor, { [WalletSlot.balance]: walletOf(actor)[WalletSlot.balance] + task.cents });
  tellTasks(actor);
}

/** Pays out the balance, up to the limit for the player's level. */
function withdraw(actor: Actor): void {
  const { [WalletSlot.withdrawn]: withdrawn, [WalletSlot.balance]: balance } = walletOf(actor);
  const level = attributeOf(actor.player, Attr.teamLevel);
  const tier = actor.server.tables.rows<s_withdrawal_limit_item>('s_withdrawal_limit').findLast(({ sk_lev }) => sk_lev <= level);
  const money = Math.min(balance, (tier?.sk_rmb ?? 0) - withdrawn);
  refuseUnless(money > 0, 'there is nothing to withdraw');
  account.of(actor.player).withdrawals.push({ money, time: actor.now });
  setWallet(actor, { [WalletSlot.withdrawn]: withdrawn + money, [WalletSlot.balance]: balance - money });
}

/** Gives the promotion's gift, which a player gets only once. */
function endPromotion(actor: Actor): void {
  const flags = attributeOf(actor.player, Attr.flags);
  refuseUnless(!BitTest(flags, PlayerFlag.springPromotionOver), 'he has had his gift');
  setAttribute(actor, Attr.flags, BitSet(flags, PlayerFlag.springPromotionOver, true) >>> 0);
}
