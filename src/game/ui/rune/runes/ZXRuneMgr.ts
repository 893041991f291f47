import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_config } from '#game/data/tables/s_config';
import { s_rune_gay } from '#game/data/tables/s_rune_gay';
import { s_rune_gay_attr } from '#game/data/tables/s_rune_gay_attr';
import { RuneFlag } from '#game/flag/rune/RuneFlag';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { takeAnswer } from '#game/msg/refusals';
import { IsAncientRune } from '#game/ui/common/main/runes';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { getWnd } from '#game/ui/getWnd';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgVD';
import { StarUpPackage } from '../runeStars/StarUpPackage';
import { RuneInfo } from './RuneInfo';
import { RuneRecastInfo } from './RuneRecastInfo';
import { hasQualityItems, isSoulSlotOpen, nextQualityCost } from './runeRules';

const SOLD = 10000408;
const NOT_SOLD = 10000409;
const STAR_UP_FAILED = 10000417;
const WASH_FAILED = 20010523;

/** In this group of gains, a new rune is shown even if the roulette keeps it back. */
const ROULETTE_GROUP = 146;

/** A skill that takes part in a wash: its rune, and its slot there. */
export interface WashSide {
  readonly idRune: number;
  readonly idx: number;
  readonly skillID: number;
  readonly skillQua: number;
}

/** The player's runes, as the server has reported them. It also opens the windows with the results of star-ups, washes and inheriting. */
export class ZXRuneMgr {
  static get Ins(): ZXRuneMgr {
    return singleton(this);
  }

  /** The rune to which the next recast result belongs. */
  mCurRecastRuneId = 0;
  private readonly mUserRune = new Map<number, RuneInfo>();
  private readonly mRuneRecastInfo = new Map<number, RuneRecastInfo>();

  // For the current requests: what their results will show, and their guards.
  private mTmpStarUp?: { readonly idRune: number; readonly lev: number };
  private oTmpWash?: WashSide;
  private nTmpWash?: WashSide;
  private mTmpInherit = 0;
  private readonly starring = new RequestGuard(Evt.runeStarUpAnswered);
  private readonly washing = new RequestGuard(Evt.runeWashAnswered, Evt.runeInheritAnswered);

  constructor() {
    Observer.addEventListener(Evt.runeStarUpAnswered, this.OnStarUpRet, this);
  }

  // ---- queries

  GetRuneInfo(idRune: number): RuneInfo | undefined {
    return idRune ? this.mUserRune.get(idRune) : undefined;
  }

  GetAllRuneInfo(): ReadonlyMap<number, RuneInfo> {
    return this.mUserRune;
  }

  IsEquip(idRune: number): boolean {
    return !!this.GetRuneInfo(idRune)?.idOwner;
  }

  /** Slot → the rune that the hero wears there. */
  GetCardRune(idCard: number): ReadonlyMap<number, RuneInfo> {
    const worn = new Map<number, RuneInfo>();
    for (const rune of idCard ? this.where(({ idOwner }) => idOwner === idCard) : []) {
      const other = worn.get(rune.equipPos);
      if (other) log.Alert(`符文位_${rune.equipPos} 重复1：${other.idRune} 重复2：${rune.idRune}`, true);
      worn.set(rune.equipPos, rune);
    }
    return worn;
  }

  /** Runes that nobody wears. If there is an item type, only those of the type that have no stars. */
  GetFreeRuneList(itemType = 0): RuneInfo[] {
    return this.where((rune) => !rune.idOwner && (!itemType || (rune.itemType === itemType && !rune.starLev)));
  }

  /** Runes that nobody wears. If there is a quality, only those of the quality that have no stars. */
  GetFreeRuneByQua(quality: number): RuneInfo[] {
    return this.where((rune) => !rune.idOwner && (!quality || (rune.qua === quality && !rune.starLev)));
  }

  CheckFree(): boolean {
    return this.GetFreeRuneList().length > 0;
  }

  /** How many runes of a type the player has. Those that heroes wear count too. */
  GetRuneNum(itemType: number): number {
    return itemType ? this.where((rune) => rune.itemType === itemType).length : 0;
  }

  /** The slot, from 0, in which a rune has this soul. */
  GetSoulPos(idRune: number, idSoul: number): number | undefined {
    const slot = this.GetRuneInfo(idRune)?.idSoul.indexOf(idSoul) ?? -1;
    return slot < 0 ? undefined : slot;
  }

  GetRuneCanUpQua(rune: RuneInfo | undefined): boolean {
    const cost = rune?.canUpQua && nextQualityCost(rune);
    if (!cost) return false;
    if (cost.sk_item_type2) return hasQualityItems(rune);
    if (IsAncientRune(rune) && rune.idSoul.some((id, i) => !id && isSoulSlotOpen(rune, i + 1))) return true;
    if (cost.sk_rune_type > 0) return this.GetFreeRuneList(cost.sk_rune_type).length >= cost.sk_rune_num;
    return CheckItemNum(cost.sk_item_type, cost.sk_item_num);
  }

  // ---- the rune master

  /** The lower star of the hero's two runes; -1 if one of them is missing or not good enough for a bond. */
  GetLowRuneLev(idCard: number): number {
    const stars = this.masterRunes(idCard).map(({ starLev }) => starLev);
    return stars.length >= 2 ? Math.min(...stars) : -1;
  }

  GetIsShowMaster(idCard: number): boolean {
    return this.masterRunes(idCard).length > 0;
  }

  /** The level of the bond between a hero's two runes; -1 if it has not reached the first level. */
  GetRuneMasterLev(idCard: number, cardType: number): number {
    if (idCard <= 0) return 0;
    const group = s_rune_gay.Ins.Query(cardType)?.sk_group ?? 0;
    return s_rune_gay_attr.Ins.QueryItemFloor(this.GetLowRuneLev(idCard), group)?.sk_masterlev ?? -1;
  }

  GetIsActivityRuneMaster(idCard: number, level: number): boolean {
    return this.GetLowRuneLev(idCard) >= level;
  }

  // ---- recast results

  GetRecastRune(idRune: number): RuneRecastInfo | undefined {
    return this.mRuneRecastInfo.get(idRune);
  }

  ClearRecastRune(idRune: number): void {
    this.mRuneRecastInfo.delete(idRune);
  }

  ClearAllRecastRune(): void {
    this.mRuneRecastInfo.clear();
  }

  // ---- requests

  /** Whether a star-up waits for its answer. Until then, its materials must not be chosen again. */
  get isStarring(): boolean {
    return this.starring.busy;
  }

  RuneStarUpReq(idRune: number, currentStarLev: number, materialIds: readonly number[] = []): void {
    if (this.starring.send(MsgVD.CreateSwallowRuneReq(idRune, materialIds))) this.mTmpStarUp = { idRune, lev: currentStarLev };
  }

  RuneWashReq(target: WashSide, material: WashSide): void {
    if (!this.washing.send(MsgVD.CreateRuneWashReq(target.idRune, target.idx, material.idRune, material.idx))) return;
    this.oTmpWash = target;
    this.nTmpWash = material;
  }

  RuneInheritReq(targetId: number, materialId: number): void {
    if (this.washing.send(MsgVD.CreateRuneInheritReq(targetId, materialId))) this.mTmpInherit = targetId;
  }

  // ---- what the server sends

  parseUserRuneAdd(buf: InBuffer): RuneInfo {
    const { idRune } = readRecord(buf, { idRune: wire.rune.idRune });
    const rune = this.mUserRune.get(idRune) ?? new RuneInfo(idRune);
    rune.parse(buf);
    this.mUserRune.set(idRune, rune);
    return rune;
  }

  parseUserRuneUpdate(buf: InBuffer): void {
    Observer.dispatchEvent(Evt.runeChanged, this.parseUserRuneAdd(buf).idRune);
    RuneFlag.Ins.Notify();
  }

  parseUserRuneList(buf: InBuffer): void {
    const records = readRecord(buf, wire.parseUserRuneList);
    for (const record of records)
      this.mUserRune.set(record.idRune, Object.assign(this.mUserRune.get(record.idRune) ?? new RuneInfo(), record));
    this.tellCount(records.length);
  }

  parseUserRuneNew(buf: InBuffer): void {
    const { itemType, idRune } = this.parseUserRuneAdd(buf);
    const isKeptByRoulette = getWnd('WndLuckyRoulette').IsOneRune(itemType, 1);
    if (!isKeptByRoulette || AMDynInfoMgr.Ins.GetLock() === ROULETTE_GROUP) AMDynInfoMgr.Ins.AddUnStack(itemType, idRune);
    this.tellCount(1);
  }

  parseUserRuneDel(buf: InBuffer): void {
    const { idRunes } = readRecord(buf, wire.parseUserRuneDel);
    for (const id of idRunes) this.mUserRune.delete(id);
    this.tellCount(-idRunes.length);
  }

  SetRecastRune(buf: InBuffer): void {
    const recast = new RuneRecastInfo().parse(buf);
    this.mRuneRecastInfo.set(this.mCurRecastRuneId, recast);
    takeAnswer(recast, () => Observer.dispatchEvent(Evt.runeRecastArrived), !recast.bRet);
  }

  RuneWashRet(success: boolean): void {
    const { oTmpWash: old, nTmpWash: next } = this;
    if (!success) errorTip_strGet(WASH_FAILED);
    else if (old && next) getWnd('WndRuneWashRet').Open(old.skillID, next.skillID, old.skillQua, next.skillQua);
    this.oTmpWash = this.nTmpWash = undefined;
    Observer.dispatchEvent(Evt.runeWashAnswered);
  }

  RuneInheritRet(buf: InBuffer): void {
    takeAnswer(readRecord(buf, wire.RuneInheritRet), ({ suc }) => {
      if (suc) getWnd('WndRuneInheritRet').Open(this.mTmpInherit);
      this.mTmpInherit = 0;
      Observer.dispatchEvent(Evt.runeInheritAnswered);
    });
  }

  RuneSellRet(buf: InBuffer): void {
    const { suc } = readRecord(buf, wire.RuneSellRet);
    if (suc) successTip_strGet(SOLD);
    else errorTip_strGet(NOT_SOLD);
    Observer.dispatchEvent(Evt.runeSaleAnswered, suc);
  }

  Clear(): void {
    this.mCurRecastRuneId = 0;
    this.mUserRune.clear();
    this.ClearAllRecastRune();
  }

  ReloginClearData(): void {
    this.Clear();
  }

  private OnStarUpRet({ data: ok }: Heard<'runeStarUpAnswered'>): void {
    if (!ok) {
      errorTip_strGet(STAR_UP_FAILED);
      return;
    }
    const raised = this.mTmpStarUp;
    this.mTmpStarUp = undefined;
    if (raised) getWnd('WndSoulStoneUpStarShow').Open(StarUpPackage.rune, raised.idRune, raised.lev);
  }

  private tellCount(change: number): void {
    Observer.dispatchEvent(Evt.runeCountChanged, change);
    RuneFlag.Ins.NotifyNum();
  }

  private masterRunes(idCard: number): RuneInfo[] {
    const lowest = s_config.Ins.QueryVal('RUNE_GAY_MIN_QUALITY');
    return [...this.GetCardRune(idCard).values()].filter(({ qua }) => qua >= lowest);
  }

  private where(test: (rune: RuneInfo) => boolean): RuneInfo[] {
    return [...this.mUserRune.values()].filter(test);
  }
}
