import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_config } from '#game/data/tables/s_config';
import { FriendFlag } from '#game/flag/social/FriendFlag';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgFriend } from '#game/msg/MsgFriend';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { FriendOperation } from '#wire/FriendOperation';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgFriend';
import { FriendGift, FriendInfo, FriendStatus } from './FriendInfo';

const SUCCESS_TIPS: Readonly<Record<number, number | undefined>> = {
  [FriendOperation.unblock]: 21002220,
  [FriendOperation.block]: 21002221,
  [FriendOperation.apply]: 21002202,
  [FriendOperation.agree]: 21002222,
  [FriendOperation.agreeAll]: 21002222,
  [FriendOperation.refuse]: 21002203,
  [FriendOperation.refuseAll]: 21002203,
  [FriendOperation.giveVitality]: 21002207,
};
const GAVE_AND_RECEIVED = 21002241;
const NOTHING_TO_DO = 21002242;
const ONLY_RECEIVED = 21002243;
const ONLY_GAVE = 21002244;
const NO_APPLICANT = 21002204;
/** The key in `counters` for how many gifts the player has received today. */
const RECEIVED_TODAY = 0;

/** The player's friends, applicants and black list, and the players whom the server recommends. */
export class FriendMgr {
  static get Ins(): FriendMgr {
    return singleton(this);
  }

  private readonly related = new Map<number, FriendInfo>();
  private readonly recommended = new Map<number, FriendInfo>();
  private readonly counters = new Map<number, number>();
  /** Whether sending to all friends and receiving from all have succeeded. It is cleared when both results are known. */
  private readonly outcomes = new Map<FriendOperation, boolean>();

  // ---- the players

  /** Finds a friend, an applicant or a player on the black list, but no recommended players. */
  GetFriend(idUser: number): FriendInfo | undefined {
    return this.related.get(idUser);
  }

  GetAllFriends(): ReadonlyMap<number, FriendInfo> {
    return this.related;
  }

  GetRecommendList(): ReadonlyMap<number, FriendInfo> {
    return this.recommended;
  }

  withStatus(status: FriendStatus): FriendInfo[] {
    return [...this.GetAllFriends().values()].filter((one) => one.status === status);
  }

  IsFriend(idUser: number): boolean {
    return this.GetFriend(idUser)?.status === FriendStatus.friend;
  }

  IsInBlackList(idUser: number): boolean {
    return this.GetFriend(idUser)?.status === FriendStatus.blackListed;
  }

  get curFriendNum(): number {
    return this.withStatus(FriendStatus.friend).length;
  }

  get blacklistNUm(): number {
    return this.withStatus(FriendStatus.blackListed).length;
  }

  AddFriend(info: FriendInfo): void {
    this.related.set(info.id, info);
  }

  DelFriend(info: FriendInfo): void {
    this.related.delete(info.id);
  }

  // ---- vitality

  /** How many gifts the player has received today. */
  get CurGetVit(): number {
    return this.GetAttr(RECEIVED_TODAY, 0);
  }

  get mayReceive(): boolean {
    return this.CurGetVit < s_config.Ins.QueryVal('FRIEND_MAX_GET_VIT');
  }

  /** The first friend to whom the player has not sent a gift today. */
  get nextToGive(): FriendInfo | undefined {
    return this.withStatus(FriendStatus.friend).find(({ givingVit }) => !givingVit);
  }

  /** The first friend whose gift the player can receive. Undefined if he has reached the limit of the day. */
  get nextToReceive(): FriendInfo | undefined {
    return this.withStatus(FriendStatus.friend).find(({ receiverVit }) => receiverVit === FriendGift.waiting && this.mayReceive);
  }

  GetAttr(key: number, otherwise: number): number {
    return this.counters.get(key) ?? otherwise;
  }

  SetAttr(key: number, value: number): void {
    this.counters.set(key, value);
    FriendFlag.Ins.Notify();
  }

  // ---- operations for all players at once; they return whether a request was sent

  GiveAllVit(): boolean {
    return this.passVitality(FriendOperation.giveAll, this.nextToGive);
  }

  GetAllVit(): boolean {
    return this.passVitality(FriendOperation.takeAll, this.nextToReceive);
  }

  AgreeAll(tip = false): boolean {
    return this.answerApplicants(FriendOperation.agreeAll, tip);
  }

  RefuseAll(tip = false): boolean {
    return this.answerApplicants(FriendOperation.refuseAll, tip);
  }

  ResetRetAllGiveRec(): void {
    this.outcomes.clear();
  }

  /** When the results of both sending and receiving are known, one tip tells the player about them. */
  SetRetAllGiveRec(operate: FriendOperation, ok: boolean): void {
    this.outcomes.set(operate, ok);
    const [gave, received] = [FriendOperation.giveAll, FriendOperation.takeAll].map((one) => this.outcomes.get(one));
    if (gave === undefined || received === undefined) return;
    if (gave) errorTip_strGet(received ? GAVE_AND_RECEIVED : ONLY_GAVE);
    else errorTip_strGet(received ? ONLY_RECEIVED : NOTHING_TO_DO);
    this.ResetRetAllGiveRec();
  }

  // ---- what the server sends

  parseFriendList(buf: InBuffer): void {
    this.store(readRecord(buf, wire.parseFriendList).map(FriendInfo.fromWire));
  }

  parseFriendInfo(buf: InBuffer): void {
    this.store([FriendInfo.fromWire(readRecord(buf, wire.parseFriendInfo))]);
  }

  parseFriendRecommendList(buf: InBuffer): void {
    this.recommended.clear();
    for (const record of readRecord(buf, wire.parseFriendRecommendList))
      this.recommended.set(record.id, FriendInfo.fromWire(record).SetStatus(FriendStatus.recommended));
    Observer.dispatchEvent(Evt.friendListChanged);
  }

  /** Called when the server has carried out an operation. */
  OnOperateRet(operate: FriendOperation, idUser: number): void {
    if (operate === FriendOperation.giveAll || operate === FriendOperation.takeAll) this.SetRetAllGiveRec(operate, true);
    if (operate === FriendOperation.block || operate === FriendOperation.unblock) setMuted(idUser, operate === FriendOperation.block);
    const tip = SUCCESS_TIPS[operate];
    if (tip) successTip_strGet(tip);
  }

  ReloginClearData(): void {
    for (const held of [this.related, this.recommended, this.counters, this.outcomes]) held.clear();
  }

  private store(infos: readonly FriendInfo[]): void {
    if (!infos.length) return;
    for (const info of infos) this.AddFriend(info);
    Observer.dispatchEvent(Evt.friendListChanged);
    FriendFlag.Ins.Notify();
  }

  /** If there is no friend for the operation, it counts as failed immediately. */
  private passVitality(operate: FriendOperation, first: FriendInfo | undefined): boolean {
    if (!first) this.SetRetAllGiveRec(operate, false);
    return !!first && MsgFriend.Create_FriendOperateReq(operate, first.id).send();
  }

  private answerApplicants(operate: FriendOperation, tip: boolean): boolean {
    const [first] = this.withStatus(FriendStatus.applicant);
    if (!first && tip) errorTip_strGet(NO_APPLICANT);
    return !!first && MsgFriend.Create_FriendOperateReq(operate, first.id).send();
  }
}

function setMuted(idUser: number, muted: boolean): void {
  if (ZXPlayerMgr.Ins.IsForbit(idUser) !== muted) ZXPlayerMgr.Ins.MsgForbit(idUser, muted);
}
