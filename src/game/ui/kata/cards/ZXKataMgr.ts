import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { KataFlag } from '#game/flag/kata/KataFlag';
import { BitTest } from '#game/model/bits';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import { PlayerFlag } from '#wire/PlayerFlag';
import { E_KATA_PKG_TYPE, KATA_MAX_BAG, KataInfo } from './KataInfo';

const NO_ROOM = 320000450;
const FIRST_KATA_ITEM = 14_100_000;
const LAST_KATA_ITEM = 14_199_999;

/** The player's kata cards, position by position, as the server has reported them. */
export class ZXKataMgr {
  static get Ins(): ZXKataMgr {
    return singleton(this);
  }

  /** Package type → position → record. */
  private readonly mAllPkgInfo = new Map<E_KATA_PKG_TYPE, Map<number, KataInfo>>();

  GetIsOpen(): boolean {
    return BitTest(ZXComAttrMgr.Ins.Query(Attr.flags, 0), PlayerFlag.kataOpen);
  }

  /** Undefined for a position that is not opened. */
  GetKataInfo(pkgType: E_KATA_PKG_TYPE, pos: number): KataInfo | undefined {
    return this.GetPKGKataInfo(pkgType)?.get(pos);
  }

  GetPKGKataInfo(pkgType: E_KATA_PKG_TYPE): ReadonlyMap<number, KataInfo> | undefined {
    return this.mAllPkgInfo.get(pkgType);
  }

  GetAllKataInfo(): ReadonlyMap<E_KATA_PKG_TYPE, ReadonlyMap<number, KataInfo>> {
    return this.mAllPkgInfo;
  }

  /** Ordered by package and position, with the equipped cards first. */
  get records(): KataInfo[] {
    return [...this.mAllPkgInfo.values()].flatMap((held) => [...held.values()]).sort((a, b) => a.pkgType - b.pkgType || a.pos - b.pos);
  }

  /** The highest opened position. With `all`, the extra bag counts too. */
  GetMaxPos(pkgType: E_KATA_PKG_TYPE, all = false): number {
    return this.recordsOf(pkgType, all).at(-1)?.pos ?? 0;
  }

  /** How many opened positions are empty. With `all`, the extra bag counts too. */
  GetFreePos(pkgType: E_KATA_PKG_TYPE, all = false): number {
    return this.recordsOf(pkgType, all).filter(({ kataCard }) => !kataCard).length;
  }

  /** Whether the bag has room for `count` more of an item. Items that are no kata cards always fit, unless `force` is set. */
  CheckNeedBag(id: number, count: number, tip = true, force = false): boolean {
    const needsRoom = force || (id >= FIRST_KATA_ITEM && id <= LAST_KATA_ITEM);
    if (!needsRoom || count <= this.GetFreePos(E_KATA_PKG_TYPE.bag, true)) return true;
    if (tip) errorTip_strGet(NO_ROOM);
    return false;
  }

  /** Tells the player if there is no room. */
  hasRoomFor(cards: number): boolean {
    return this.CheckNeedBag(0, cards, true, true);
  }

  /** The other positions that hold the same card. */
  GetSameKataInfo(record: KataInfo | undefined): KataInfo[] {
    if (!record?.kataCard) return [];
    return this.records.filter(
      ({ pkgType, pos, kataCard }) => kataCard === record.kataCard && (pkgType !== record.pkgType || pos !== record.pos),
    );
  }

  parsePkgInfo(buf: InBuffer, notify = true): void {
    this.store(readRecord(buf, wire.parseKataPkgInfo));
    if (notify) tellChange();
  }

  parsePkgInfoList(buf: InBuffer): void {
    for (const slot of readRecord(buf, wire.parseKataPkgInfoList)) this.store(slot);
    tellChange();
  }

  ReloginClearData(): void {
    this.mAllPkgInfo.clear();
  }

  private recordsOf(pkgType: E_KATA_PKG_TYPE, all: boolean): KataInfo[] {
    return this.records.filter((record) => record.pkgType === pkgType && (all || record.pos <= KATA_MAX_BAG));
  }

  private store({ pkgType, pos, kataCard }: RecordOf<typeof wire.kataSlot>): void {
    const held = this.mAllPkgInfo.get(pkgType) ?? new Map<number, KataInfo>();
    const record = held.get(pos) ?? new KataInfo(pkgType, pos);
    record.kataCard = kataCard;
    this.mAllPkgInfo.set(pkgType, held.set(pos, record));
  }
}

function tellChange(): void {
  KataFlag.Ins.NotifyKataInfo();
  Observer.dispatchEvent(Evt.kataCardsChanged);
}
