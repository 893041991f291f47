import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { BitTest } from '#game/model/bits';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard, RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import { PlayerFlag } from '#wire/PlayerFlag';
import { UserData } from '#wire/UserData';
import { UserRecord } from '#wire/UserRecord';
import { type IQQTask, QQTaskInfo, QQTaskWithdrawalInfo, TaskStatus } from './QQTaskInfo';
import { wallet } from './wallet';

export enum DetailTab {
  withdrawals = 0,
  tasks = 1,
}

/** What the player was promised on the page of the promotion. The value is `springMod` in the launch query. */
const SpringMode = { gift: '1', cashTasks: '2' } as const;

const newestFirst = (a: IQQTask, b: IQQTask) => b.nTime - a.nTime;
const isPromotionOver = () => BitTest(ZXComAttrMgr.Ins.Query(Attr.flags, 0), PlayerFlag.springPromotionOver);

/** In QQ, the player can earn money with tasks, and withdraw it. Players who come from QQ's promotion also get a gift. */
export class QQWithdrawalMgr {
  static get Ins(): QQWithdrawalMgr {
    return singleton(this);
  }

  private readonly mTaskObj = new Map<number, QQTaskInfo>();
  private mWithdrawalList: readonly QQTaskWithdrawalInfo[] = [];
  private mGetRedPackNum = 0;
  private mBalance = 0;
  /** How much the player had withdrawn before the running withdrawal. Undefined if there is none. */
  private mOldVal?: number;
  private readonly withdrawing = new RequestGuard([Evt.userRecordArrived, UserRecord.taskWithdrawal]);
  private readonly receiving = new ClaimGuard(Evt.playerFlagsChanged);

  /** Called once, before the player enters the game. */
  Init(): void {
    Observer.addEventListener(Evt.gameEntered, this.OnEnteredGame, this);
    Observer.addEventListener(Evt.playerFlagsChanged, this.OnFlagsChanged, this);
    Observer.addEventListener(Evt.userRecordArrived, this.OnUserRecord, this);
  }

  GetTaskInfo(taskId: number): QQTaskInfo | undefined {
    return this.mTaskObj.get(taskId);
  }

  GetRedPackNum(): number {
    return this.mGetRedPackNum;
  }

  /** How much money the player has from QQ's own red packets, in cents. */
  GetBalance(): number {
    return this.mBalance;
  }

  /** The newest entry comes first. */
  GetDetail(tab: DetailTab): readonly IQQTask[] {
    if (tab === DetailTab.withdrawals) return this.mWithdrawalList;
    return [...this.mTaskObj.values()].filter(({ nStatus }) => nStatus === TaskStatus.claimed).sort(newestFirst);
  }

  OnWithdrawalReq(withdrawnBefore: number): void {
    if (this.withdrawing.send(MsgCommon.UserQQTaskWithdrawalReq())) this.mOldVal = withdrawnBefore;
  }

  OnCouponsReq(): void {
    if (page.qqQuery?.act === 'coupons' && !isPromotionOver()) this.receiving.send(MsgCommon.QQActRedpackRecvCouponsReq());
  }

  // ---- what the server sends

  parseQQTaskList(buf: InBuffer): void {
    for (const task of readRecord(buf, wire.parseQQTaskList)) this.storeTask(task);
    Observer.dispatchEvent(Evt.withdrawalTasksArrived);
  }

  parseQQTaskInfo(buf: InBuffer): void {
    this.storeTask(readRecord(buf, wire.qqTask));
  }

  parseQQTaskWithdrawalList(buf: InBuffer): void {
    const withdrawals = readRecord(buf, wire.parseQQTaskWithdrawalList);
    this.mWithdrawalList = withdrawals.map(({ money, time }) => new QQTaskWithdrawalInfo(money, time)).sort(newestFirst);
    Observer.dispatchEvent(Evt.withdrawalsArrived);
  }

  parseQQTaskQueryGetRedPackNum(buf: InBuffer): void {
    this.mGetRedPackNum = readRecord(buf, wire.parseQQTaskQueryGetRedPackNum).num;
    Observer.dispatchEvent(Evt.redPackCountArrived);
  }

  parseQQActRedpackQueryBalanceRet(buf: InBuffer): void {
    this.mBalance = readRecord(buf, wire.parseQQActRedpackQueryBalanceRet).balance;
    Observer.dispatchEvent(Evt.withdrawalBalanceArrived);
  }

  ReloginClearData(): void {
    this.mTaskObj.clear();
    this.mWithdrawalList = [];
    this.mGetRedPackNum = this.mBalance = 0;
    this.mOldVal = undefined;
  }

  private storeTask({ nTaskId, nStatus, nTime }: RecordOf<typeof wire.qqTask>): void {
    this.mTaskObj.set(nTaskId, Object.assign(this.GetTaskInfo(nTaskId) ?? new QQTaskInfo(nTaskId), { nStatus, nTime }));
  }

  private OnEnteredGame(): void {
    const { springMod, springActiveNum } = page.qqQuery ?? {};
    if (springMod === SpringMode.cashTasks) {
      UserDataMgr.Ins.SetData(UserData.springPromotionMode, Number(springMod));
      getWnd('WndBattleInfo').showIcons();
      if (springActiveNum !== undefined) getWnd('WndQQWithdrawal_First').Open();
    }
    this.askForGift();
  }

  private OnFlagsChanged(): void {
    if (BattleMgr.Ins.IsEnteredGame()) this.askForGift();
  }

  private askForGift(): void {
    if (page.qqQuery?.springMod === SpringMode.gift && !isPromotionOver()) this.receiving.send(MsgCommon.QQActRedpackRecvGiftReq());
    else this.OnCouponsReq();
  }

  /** If a withdrawal is refused, there is no answer. The next change then comes from something else, such as a claimed task. */
  private OnUserRecord({ data: type }: Heard<'userRecordArrived'>): void {
    if (type !== UserRecord.taskWithdrawal || this.mOldVal === undefined) return;
    const withdrawn = wallet().withdrawn - this.mOldVal;
    this.mOldVal = undefined;
    if (withdrawn > 0) getWnd('WndQQWithdrawal_Num').Open(withdrawn);
  }
}
