import { strGet } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { askThen } from '#core/window/askThen';
import { s_crystal_lev } from '#game/data/tables/s_crystal_lev';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { useCrystal } from '#game/model/CardInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { getWnd } from '#game/ui/getWnd';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as levelWire from '#wire/MsgT7VQ2';
import * as wire from '#wire/MsgVD';
import { COOL_DOWN_S, CrystalSlotInfo } from './CrystalSlotInfo';

const REALLY_ACTIVATE = 440000086;

/** The first positions belong to the guardians, who take them when the crystal is activated. */
export const GUARDIAN_POSITIONS = 5;

export const lastPosition = (): number => ZX_GLOBAL.CRYSTAL_SLOT_MAX + GUARDIAN_POSITIONS;
export const nextSlotPrice = (): number => s_sacrifice_price.Ins.QueryPrice(BuyType.crystalSlot, slotsBought());
const slotsBought = (): number => ZXComAttrMgr.Ins.Query(Attr.extraCrystalSlots, 0);

/** The crystal: its level, and the slots whose heroes have that level in place of their own. */
export class ZxCrystalSlotMgr {
  static get Ins(): ZxCrystalSlotMgr {
    return singleton(this);
  }

  private readonly mCrystalSlotAll = new Map<number, CrystalSlotInfo>();
  private mLev = 0;
  private mSlotPos = 0;
  private mSlotCard = 0;
  private mSpeedupPos = 0;
  private readonly setting = new RequestGuard(wire.parseCrystalSlotRet);
  private readonly speeding = new RequestGuard(wire.parseSpeedupCrystalSlotRet);
  private readonly activating = new RequestGuard(levelWire.parseActivateCrystalRet);

  /** The crystal's own level or, until it is activated, that of its weakest guardian. */
  get CrystalLev(): number {
    return Math.max(ZXComAttrMgr.Ins.Query(Attr.crystalLevel, 0), this.mLev);
  }

  get IsActivate(): boolean {
    return !!this.mLev && this.mLev >= s_crystal_lev.Ins.MinLev;
  }

  // The next three describe the request that waits for its answer; each is 0 when there is none.
  get SlotPos(): number {
    return this.setting.busy ? this.mSlotPos : 0;
  }
  /** The hero who is leaving his slot. */
  get SlotCard(): number {
    return this.setting.busy ? this.mSlotCard : 0;
  }
  get SpeedupPos(): number {
    return this.speeding.busy ? this.mSpeedupPos : 0;
  }

  GetLev(): number {
    return this.mLev;
  }

  GetCrystalSlotAll(): ReadonlyMap<number, CrystalSlotInfo> {
    return this.mCrystalSlotAll;
  }

  GetCrystalSlotInfoByPos(pos: number): CrystalSlotInfo | undefined {
    return this.mCrystalSlotAll.get(pos);
  }

  GetCrystalSlotInfoByIdCard(idCard: number): CrystalSlotInfo | undefined {
    return this.filled.find((slot) => slot.idCard === idCard);
  }

  IsIntSlot(idCard: number): boolean {
    return !!this.GetCrystalSlotInfoByIdCard(idCard);
  }

  /** The position of the last slot that is open. */
  GetSlotTotal(): number {
    return GUARDIAN_POSITIONS + ZX_GLOBAL.CRYSTAL_BASIC_NUM + slotsBought();
  }

  GetPrayerNum(): number {
    return this.filled.length;
  }

  /** How many heroes in the slots have at least this star. */
  GetPrayerByStar(star: number): number {
    return this.filled.flatMap(({ idCard }) => ZxCardMgr.Ins.GetCInfo(idCard) ?? []).filter(({ u32Star }) => u32Star >= star).length;
  }

  // ---- requests

  /** Returns whether the request went out. */
  OnCrystalSlotReq(idCard: number, pos: number, putIn: boolean): boolean {
    if (!this.setting.send(MsgVD.Create_SetCrystalSlotReq(idCard, pos, putIn))) return false;
    this.mSlotPos = pos;
    this.mSlotCard = putIn ? 0 : idCard;
    return true;
  }

  OnSpeedupCrystalSlotReq(pos: number): boolean {
    if (!this.speeding.send(MsgVD.Create_SPEEDUP_CRYSTAL_SLOT_TIME_REQ(pos))) return false;
    this.mSpeedupPos = pos;
    return true;
  }

  OnActivateCrysralSlotReq(idGuardians: readonly number[]): void {
    if (this.IsActivate) return;
    const activate = () => this.activating.send(MsgT7VQ2.CreateActivateCrystalReq(true, idGuardians));
    askThen(strGet(REALLY_ACTIVATE), activate);
  }

  // ---- answers; the server sends a changed slot before the result of the request

  parseCrystalSlotInfoList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.parseCrystalSlotInfoList)) this.store(record);
  }

  parseCrystalSlotInfo(buf: InBuffer): void {
    this.store(readRecord(buf, wire.parseCrystalSlotInfo));
  }

  parseCrystalSlotRet(buf: InBuffer): void {
    const { mSlotPos: pos, mSlotCard: idLeft } = this;
    this.mSlotPos = this.mSlotCard = 0;
    if (!readRecord(buf, wire.parseCrystalSlotRet).result) return;
    Observer.dispatchEvent(Evt.crystalSlotChanged, pos);
    getWnd('WndCrystalLevUp').OpenWindow(pos, idLeft);
  }

  parseSpeedupCrystalSlotRet(buf: InBuffer): void {
    const pos = this.mSpeedupPos;
    this.mSpeedupPos = 0;
    if (readRecord(buf, wire.parseSpeedupCrystalSlotRet).result) Observer.dispatchEvent(Evt.crystalSlotSpedUp, pos);
  }

  parseActivateCrystalRet(buf: InBuffer): void {
    if (readRecord(buf, levelWire.parseActivateCrystalRet).result) Observer.dispatchEvent(Evt.crystalActivated);
  }

  parseCrystalInfo(buf: InBuffer): void {
    this.mLev = readRecord(buf, levelWire.parseCrystalInfo).mLev;
    Observer.dispatchEvent(Evt.crystalLevelArrived);
  }

  ReloginClearData(): void {
    this.mCrystalSlotAll.clear();
    this.mLev = this.mSlotPos = this.mSlotCard = this.mSpeedupPos = 0;
  }

  private get filled(): CrystalSlotInfo[] {
    return [...this.mCrystalSlotAll.values()].filter(({ idCard }) => idCard);
  }

  private store(record: RecordOf<typeof wire.crystalSlot>): void {
    const slot = Object.assign(this.mCrystalSlotAll.get(record.nSlotPos) ?? new CrystalSlotInfo(), record);
    if (slot.nLeaveTimeStamp + COOL_DOWN_S < TimeSeviceGet.Ins.NowSec) slot.nLeaveTimeStamp = 0;
    this.mCrystalSlotAll.set(slot.nSlotPos, slot);
  }
}

useCrystal((idCard) => (ZxCrystalSlotMgr.Ins.IsIntSlot(idCard) ? ZxCrystalSlotMgr.Ins.CrystalLev : 0));
