import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_card_talent_fetter } from '#game/data/tables/s_card_talent_fetter';
import { s_talent_fetter } from '#game/data/tables/s_talent_fetter';
import { TalentFlag } from '#game/flag/rune/TalentFlag';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import type { Heard } from '#game/msg/EventData';
import type { Message } from '#game/msg/Message';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { takeAnswer } from '#game/msg/refusals';
import { getWnd } from '#game/ui/getWnd';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { GainGroup } from '#wire/GainGroup';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';
import * as vowWire from '#wire/MsgT7VQ2';
import { TALENT_SLOTS, UserTalentInfo } from './UserTalentInfo';
import { UserTalentVowInfo, VowOperation } from './UserTalentVowInfo';

/** The player's talents, who wears them, his vow, and how often the master sets are used. */
export class ZxTalentMgr {
  static get Ins(): ZxTalentMgr {
    return singleton(this);
  }

  /** These are not cleared at a relogin, but replaced by the server's next data or by the next request. */
  static readonly keptAtRelogin = ['mUserVowInfo', 'mSuitUse', 'mMsgCache', 'mTmpTalentUp', 'mTmpTalentStarUp'];

  private readonly mUTInfoList = new Map<number, UserTalentInfo>();
  private readonly mCardObj = new Map<number, Map<number, number>>();
  private readonly mUserVowInfo = new UserTalentVowInfo();
  /** "card type/kind/set" → how many players use the set. */
  private readonly mSuitUse = new Map<string, number>();
  /** The data of the last requests. The server's answers do not repeat it. */
  private readonly mMsgCache = { idCard: 0, idTalent: 0, pos: 0, bUpgrade: false, operate: VowOperation.none };
  private mTmpTalentUp = 0;
  private mTmpTalentStarUp = 0;

  private readonly vowing = new RequestGuard(Evt.talentVowAnswered);

  constructor() {
    // Otherwise the next talents that arrive would count as the reward of a vow.
    this.vowing.onFree = () => (this.mMsgCache.operate = VowOperation.none);
  }

  get VowInfo(): Readonly<UserTalentVowInfo> {
    return this.mUserVowInfo;
  }

  GetUTInfo(idTalent: number): UserTalentInfo | undefined {
    return this.mUTInfoList.get(idTalent);
  }

  GetAllUTInfo(): ReadonlyMap<number, UserTalentInfo> {
    return this.mUTInfoList;
  }

  /** Hero id → slot → talent id. */
  GetCardObj(): ReadonlyMap<number, ReadonlyMap<number, number>> {
    return this.mCardObj;
  }

  GetTalentInfo(idCard: number, slot: number): UserTalentInfo | undefined {
    return this.GetUTInfo(this.mCardObj.get(idCard)?.get(slot) ?? 0);
  }

  /** How many talents of a type lie in the bag. */
  GetNum(talentType: number): number {
    return this.inBag().filter(({ nType }) => nType === talentType).length;
  }

  /** Ids of up to `count` talents in the bag. */
  GetFreeTalentID(talentType: number, count: number, quality: number): number[] {
    const found = this.inBag().filter(({ nType, u8Quality }) => nType === talentType && u8Quality === quality);
    return found.slice(0, count).map(({ idTalent }) => idTalent);
  }

  /** Talents in the bag that have neither a level nor a star. A position or type of 0 stands for all. */
  GetByPosLev(pos: number, quality: number, excluded: readonly number[] = [], talentType = 0): UserTalentInfo[] {
    return this.unraised(quality, excluded).filter(({ nType }) => {
      const row = s_card_talent.Ins.Query(nType);
      return row && (!pos || row.pos === pos) && (!talentType || nType === talentType);
    });
  }

  GetByTypeLev(talentType: number, quality: number, excluded: readonly number[] = []): UserTalentInfo[] {
    return this.unraised(quality, excluded).filter(({ nType }) => nType === talentType);
  }

  /** The first set of his type that the hero has completed; 0 for none. */
  GetCurMaster(idCard: number): number {
    const card = ZxCardMgr.Ins.GetCInfo(idCard);
    const sets = card ? s_card_talent_fetter.Ins.QueryArrMaster(card.idCardType) : [];
    return sets.find((fetter) => TALENT_SLOTS.every((slot) => this.talentOfSet(idCard, fetter, slot)?.isRedOrBetter)) ?? 0;
  }

  /** The talent that the hero wears in a slot. Undefined if the set asks for another type there. */
  talentOfSet(idCard: number, fetter: number, slot: number): UserTalentInfo | undefined {
    const worn = this.GetTalentInfo(idCard, slot);
    return worn?.nType === s_talent_fetter.Ins.Query(fetter)?.GetTalentType(slot) ? worn : undefined;
  }

  GetSuitUseNum(cardType: number, fetter: number, kind = 1): number {
    return this.mSuitUse.get(`${cardType}/${kind}/${fetter}`) ?? 0;
  }

  // ---- requests; they return whether the request was sent, which `guard` can refuse

  MsgTalentSet(idCard: number, idTalent: number, pos: number, bUpgrade: boolean, guard?: RequestGuard): boolean {
    const isSent = send(Msgh5new.CreateMSGT7VQ_CARD_TALENT_UPLEV_REQ(idCard, idTalent, pos, bUpgrade), guard);
    if (isSent) Object.assign(this.mMsgCache, { idCard, idTalent, pos, bUpgrade });
    return isSent;
  }

  MsgTalentUpReq(idTalent: number, idMaterials: readonly number[], guard?: RequestGuard): boolean {
    const isSent = send(Msgh5new.CreateTalentUpReq(idTalent, idMaterials), guard);
    if (isSent) this.mTmpTalentUp = idTalent;
    return isSent;
  }

  MsgTalentStarUpReq(idTalent: number, idMaterials: readonly number[], guard?: RequestGuard): boolean {
    const isSent = send(Msgh5new.CreateTalentStarUpReq(idTalent, idMaterials), guard);
    if (isSent) this.mTmpTalentStarUp = idTalent;
    return isSent;
  }

  MsgTalentUpLevReq(
    idTalent: number,
    mode: number,
    items: readonly { itemType: number; itemNum: number }[],
    guard?: RequestGuard,
  ): boolean {
    return send(Msgh5new.CreateTalentLevUpReq(idTalent, mode, items), guard);
  }

  /** Whether a vow operation waits for its answer. No other one is sent meanwhile. */
  get isVowing(): boolean {
    return this.vowing.busy;
  }

  MsgUserOperateVow(
    target: number,
    operation: VowOperation,
    index = 0,
    onAnswer?: (answer: Heard<'talentVowAnswered'>['data']) => void,
  ): boolean {
    const isSent = this.vowing.send(MsgT7VQ2.CreateUserOperateVowReq(target, operation, index), onAnswer);
    if (isSent) this.mMsgCache.operate = operation;
    return isSent;
  }

  // ---- answers

  parseUserTalentInfo(buf: InBuffer, notify = true): void {
    this.store(readRecord(buf, wire.parseUserTalentInfo), notify);
    if (notify) Observer.dispatchEvent(Evt.talentsChanged);
  }

  parseUserTalentInfoList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.parseUserTalentInfoList)) this.store(record, false);
    Observer.dispatchEvent(Evt.talentsChanged);
  }

  parseUserTalentInfoDel(buf: InBuffer): void {
    const talent = this.GetUTInfo(readRecord(buf, wire.parseUserTalentInfoDel).idTalent);
    if (talent) {
      this.mUTInfoList.delete(talent.idTalent);
      this.vacate(talent);
      ZXComAttrMgr.Ins.parseTalentItemDel(talent);
    }
    TalentFlag.Ins.OnNotifyToUpdate();
  }

  parseTalentSetRet(buf: InBuffer): void {
    const { result } = readRecord(buf, wire.parseTalentSetRet);
    const { idCard, pos, bUpgrade } = this.mMsgCache;
    if (result && !bUpgrade) this.mCardObj.get(idCard)?.delete(pos);
    tellResult(bUpgrade ? Evt.talentPutOnAnswered : Evt.talentTakenOffAnswered, result);
    if (!result) return;
    TalentFlag.Ins.OnNotifyToUpdate();
    Observer.dispatchEvent(Evt.cardTalentsChanged, idCard);
  }

  /** The answer to the sale of a talent. */
  parseTalentSel(buf: InBuffer): void {
    const { result } = readRecord(buf, wire.parseTalentSel);
    if (result) TalentFlag.Ins.OnNotifyToUpdate();
    tellResult(Evt.talentSaleAnswered, result);
  }

  parseTalentUp(buf: InBuffer): void {
    const { result } = readRecord(buf, wire.parseTalentUp);
    if (result) getWnd('WndTalentUpRet').Open(this.mTmpTalentUp);
    tellResult(Evt.talentRaiseAnswered, result);
  }

  parseTalentStarUp(buf: InBuffer): void {
    const { result } = readRecord(buf, wire.parseTalentStarUp);
    if (result) getWnd('WndTalentStarUpRet').Open(this.mTmpTalentStarUp);
    tellResult(Evt.talentRaiseAnswered, result);
  }

  parseUserTalentVowInfo(buf: InBuffer): void {
    Object.assign(this.mUserVowInfo, readRecord(buf, vowWire.parseUserTalentVowInfo));
    Observer.dispatchEvent(Evt.talentVowArrived);
  }

  parseUserOperateVowRet(buf: InBuffer): void {
    const { operation, result } = readRecord(buf, vowWire.parseUserOperateVowRet);
    if (result && operation === VowOperation.receive) AMDynInfoMgr.Ins.UNLockGroup();
    takeAnswer(result, () => Observer.dispatchEvent(Evt.talentVowAnswered, [operation, result]), !result);
  }

  parseCardSuitStatisList(buf: InBuffer): void {
    for (const { cardType, kind, suitId, useNum } of readRecord(buf, vowWire.parseCardSuitStatisList))
      this.mSuitUse.set(`${cardType}/${kind}/${suitId}`, useNum);
    Observer.dispatchEvent(Evt.talentFettersArrived);
  }

  ReloginClearData(): void {
    this.mUTInfoList.clear();
    this.mCardObj.clear();
  }

  private store(record: RecordOf<typeof wire.talent>, notify: boolean): void {
    const known = this.GetUTInfo(record.idTalent);
    const { idOwner: oldOwner = 0, nType: oldType = 0 } = known ?? {};
    if (known) this.vacate(known);
    const talent = Object.assign(known ?? new UserTalentInfo(), record);
    const { idTalent, idOwner, nEquipPos } = talent;
    this.mUTInfoList.set(idTalent, talent);
    if (idOwner) this.mCardObj.set(idOwner, (this.mCardObj.get(idOwner) ?? new Map()).set(nEquipPos, idTalent));

    if (known) ZXComAttrMgr.Ins.parseTalentItemUpdate(talent, oldType);
    else this.gain(talent, notify);
    if (oldOwner && oldOwner !== idOwner) Observer.dispatchEvent(Evt.talentLeftCard, oldOwner);
  }

  /** Talents from a vow are shown together: the first one opens the group, which the answer to the vow shows. */
  private gain(talent: UserTalentInfo, notify: boolean): void {
    const gains = AMDynInfoMgr.Ins;
    if (!gains.IsLockGroup() && this.mMsgCache.operate === VowOperation.receive && !talent.idOwner) {
      gains.DestroyGroup();
      gains.LockGroup(GainGroup.talentVow);
    }
    ZXComAttrMgr.Ins.parseTalentItemAdd(talent, notify);
  }

  /** Empties the slot that the talent leaves, unless another talent has already taken it. */
  private vacate({ idTalent, idOwner, nEquipPos }: UserTalentInfo): void {
    const slots = this.mCardObj.get(idOwner);
    if (slots?.get(nEquipPos) === idTalent) slots.delete(nEquipPos);
  }

  private inBag(): UserTalentInfo[] {
    return [...this.mUTInfoList.values()].filter(({ idOwner }) => !idOwner);
  }

  private unraised(quality: number, excluded: readonly number[]): UserTalentInfo[] {
    return this.inBag().filter((one) => one.u8Quality === quality && !one.u8Star && !one.u16Lev && !excluded.includes(one.idTalent));
  }
}

type Answer = 'talentPutOnAnswered' | 'talentTakenOffAnswered' | 'talentSaleAnswered' | 'talentRaiseAnswered';

/** Raises the event of an answer. If it is a refusal and nobody tells the player, a general tip does. */
const tellResult = (event: (typeof Evt)[Answer], result: number): void =>
  takeAnswer(result, () => Observer.dispatchEvent(event, result), !result);

const send = (request: Message, guard?: RequestGuard): boolean => (guard ? guard.send(request) : request.send());
