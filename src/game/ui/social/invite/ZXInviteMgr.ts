import { strFormat } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_invite_task, type s_invite_task_item } from '#game/data/tables/s_invite_task';
import { BitTest } from '#game/model/bits';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';
import { PlayerFlag } from '#wire/PlayerFlag';
import { InviteState, InviteTaskType, stateOfTask } from './inviteTasks';

/** `reachNum`: how often the player has claimed the reward. */
export type InviteTaskInfo = RecordOf<typeof wire.inviteTask>;
export type InviteUserInfo = RecordOf<typeof wire.invitee>;

type Task = s_invite_task_item | undefined;

const FRIENDS_AT_LEVEL = 20010001;
const FRIENDS = 20010002;
const MORE_FRIENDS = 20010006;
const CLAIMS_LEFT = 20010007;

/** The players whom this player has invited, and the tasks about them. The game server sends them. */
export class ZXInviteMgr {
  static get Ins(): ZXInviteMgr {
    return singleton(this);
  }

  private readonly mInviteTaskList = new Map<number, InviteTaskInfo>();
  private readonly mInviteUserList = new Map<number, InviteUserInfo>();

  // ---- invited players

  GetAllUser(): ReadonlyMap<number, InviteUserInfo> {
    return this.mInviteUserList;
  }

  GetUserDataById(idInvitee: number): InviteUserInfo | undefined {
    return this.mInviteUserList.get(idInvitee);
  }

  /** The ids of all invited players, like "17,204". */
  GetAllInviteIDString(): string {
    return [...this.mInviteUserList.keys()].join();
  }

  GetInviteTotalNum(withBought = false): number {
    return this.mInviteUserList.size + Number(withBought && this.BuyInvitee);
  }

  /** Whether the player has paid in place of inviting one friend. */
  get BuyInvitee(): boolean {
    return BitTest(ZXComAttrMgr.Ins.Query(Attr.flags, 0), PlayerFlag.inviteeBought);
  }

  // ---- tasks

  GetAllTask(): ReadonlyMap<number, InviteTaskInfo> {
    return this.mInviteTaskList;
  }

  GetTaskInfo(id: number): InviteTaskInfo | undefined {
    return this.mInviteTaskList.get(id);
  }

  /** The task to invite a first friend. */
  get firstTask(): Task {
    return s_invite_task.Ins.QueryByType(InviteTaskType.count).find(({ sk_cond_val1 }) => sk_cond_val1 === 1);
  }

  /** How many invited players are needed for each claim. */
  GetTotalVal(row: Task): number {
    if (row?.sk_type === InviteTaskType.count) return row.sk_cond_val1;
    return row?.sk_type === InviteTaskType.level || row?.sk_type === InviteTaskType.map ? row.sk_cond_val2 : 0;
  }

  GetCurVal(type: number, condition = -1): number {
    const users = [...this.mInviteUserList.values()];
    if (type === InviteTaskType.level) return users.filter(({ lev }) => lev >= condition).length;
    if (type === InviteTaskType.map) return users.filter(({ mapId }) => mapId >= condition).length;
    return type === InviteTaskType.count ? this.GetInviteTotalNum(true) : 0;
  }

  GetCurState(row: Task): InviteState {
    if (!row) return InviteState.running;
    return stateOfTask(this.GetCurVal(row.sk_type, row.sk_cond_val1), this.GetTotalVal(row), this.claimsOf(row), row.sk_can_recv_num);
  }

  GetLeftNum(row: Task): number {
    return row ? row.sk_can_recv_num - this.claimsOf(row) : 0;
  }

  /** `base`: if set, the text for a task about the number of players says how many more than this are needed. */
  GetDesc(row: Task, base = 0): string {
    if (row?.sk_type === InviteTaskType.level) return strFormat(FRIENDS_AT_LEVEL, row.sk_cond_val2, row.sk_cond_val1);
    if (row?.sk_type !== InviteTaskType.count) return '';
    return base > 0 ? strFormat(MORE_FRIENDS, row.sk_cond_val1 - base) : strFormat(FRIENDS, row.sk_cond_val1);
  }

  GetDesc2(row: Task): string {
    return row?.sk_type === InviteTaskType.level ? strFormat(CLAIMS_LEFT, this.GetLeftNum(row)) : '';
  }

  // ---- what the server sends

  SetInviteTaskList(buf: InBuffer): void {
    for (const task of readRecord(buf, wire.SetInviteTaskList)) this.storeTask(task);
  }

  SetInviteTaskInfo(buf: InBuffer): void {
    this.storeTask(readRecord(buf, wire.inviteTask));
  }

  SetInviteUserList(buf: InBuffer): void {
    for (const user of readRecord(buf, wire.SetInviteUserList)) this.storeUser(user);
  }

  SetInviteUserInfo(buf: InBuffer): void {
    this.storeUser(readRecord(buf, wire.invitee));
  }

  ReloginClearData(): void {
    this.mInviteTaskList.clear();
    this.mInviteUserList.clear();
  }

  private claimsOf({ sk_id }: s_invite_task_item): number {
    return this.GetTaskInfo(sk_id)?.reachNum ?? 0;
  }

  private storeTask(task: InviteTaskInfo): void {
    this.mInviteTaskList.set(task.sk_id, task);
    Observer.dispatchEvent(Evt.inviteTaskArrived);
  }

  private storeUser(user: InviteUserInfo): void {
    this.mInviteUserList.set(user.idInvitee, user);
    Observer.dispatchEvent(Evt.invitedPlayerArrived);
  }
}
