/*
 * Keeps what the server reports about voyages and answers the windows' questions about it. Offers
 * and missions are held by the base class, the other numbers of the event list in `counters`,
 * which every new list replaces as a whole. The getters read them through `count`, so before the
 * first list and after `OnClear` they give 0 or false. Both list parsers store first and notify
 * afterwards, so that listeners already find the new values.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_config } from '#game/data/tables/s_config';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { FuncPreShow } from '#game/flag/check';
import { VoyageFlag } from '#game/flag/pve/VoyageFlag';
import { MainCommon } from '#game/ui/common/MainCommon';
import { VOYAGE_CARDS } from '#game/ui/shop/vip/cardTerms';
import { vipLevel } from '#game/ui/shop/vip/vipLadder';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { Item } from '#wire/Item';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';
import { type VoyageEvent, VoyageStore } from './VoyageStore';

export const VOYAGE_REWARD_DISPATCH_CARD_NUM = 3;
/**
 * `refreshThreshold` falls back to this when the player's saved quality is 0 or not set.
 */
export const VOYAGE_TIP_NEED_QUA_DEFAULT = 4;
export const VOYAGE_MAX_REAL_QUA = 14;

/**
 * A mission carries only its start. `missionRows` adds the run time of the event to get the end.
 */
export interface VoyageInfo {
  readonly id: number;
  readonly eventID: number;
  readonly arrCard: readonly number[];
  /** When the mission began, in seconds. */
  readonly time: number;
}

/**
 * Derived from the layout of the message, so a field added there can be read through `count`
 * without a change here.
 */
type Counters = Omit<ValueOf<typeof wire.parseVoyageEventList.body>, 'eventID' | 'dispatchBits'>;

/** The sale of a privilege is an activity. Its id plus this number is the function that opens the sale. */
const SALE_FUNCTIONS = 100_000_000;
/** The index in `VOYAGE_CARDS` of the first of the three refresh privileges. */
const FIRST_REFRESH_PRIVILEGE = 2;

/**
 * Activity 5, for example, asks for function 100000005.
 */
export const isSaleShown = (activity: number): boolean => FuncPreShow(activity + SALE_FUNCTIONS);

/** The voyages, as the server has reported them: the events on offer, the missions, the level and the privileges. */
export class ZxVoyageMgr extends VoyageStore<VoyageInfo> {
  static get Ins(): ZxVoyageMgr {
    return singleton(this);
  }

  private counters: Partial<Counters> = {};

  GetVEvent(pos: number): VoyageEvent | undefined {
    return this.mEventAll.get(pos);
  }

  GetVEventAll(): ReadonlyMap<number, VoyageEvent> {
    return this.mEventAll;
  }

  get mVoyageLev(): number {
    return this.count('mVoyageLev');
  }

  get refreshNum(): number {
    return this.count('mRefreshNum');
  }

  get buyNum(): number {
    return this.count('mBuyNum');
  }

  get privilegeRefreshNum(): number {
    return this.count('mPrivilegeRefreshNum');
  }

  // ---- privileges; they are valid until the server sends other values

  get isAdvance(): boolean {
    // The end time serves only as a flag: a value above 0 means owned, and it is not compared with
    // the clock.
    return this.count('mAdvanceEndTime') > 0;
  }

  get isSuper(): boolean {
    return this.count('mSuperEndTime') > 0;
  }

  get isEpicRefreshPrivilege(): boolean {
    return this.count('mEpicRefreshPrivilege') > 0;
  }

  get isLegendRefreshPrivilege(): boolean {
    return this.count('mLegendRefreshPrivilege') > 0;
  }

  get isUltimateRefreshPrivilege(): boolean {
    return this.count('mUltimateRefreshPrivilege') > 0;
  }

  get isShowOpen(): boolean {
    return VOYAGE_CARDS.some(({ owned }) => this[owned]);
  }

  /** Whether the player can buy one of the three refresh privileges now. */
  get isLastThreeCanBuy(): boolean {
    // Each refresh privilege requires the one before it: index 2 needs index 1 to be owned. The
    // index is tested first, which also keeps `i - 1` from falling below 0.
    return VOYAGE_CARDS.some((card, i) => i >= FIRST_REFRESH_PRIVILEGE && this[VOYAGE_CARDS[i - 1].owned] && this.canPayFor(card));
  }

  private canPayFor({ actID, owned, sacType, vipSetting }: (typeof VOYAGE_CARDS)[number]): boolean {
    // The VIP level may equal the required one. The price is looked up only if the sale is shown,
    // the privilege is missing and the level suffices.
    const isSold = isSaleShown(actID) && !this[owned] && vipLevel() >= s_config.Ins.QueryVal(vipSetting);
    return isSold && MainCommon.CheckItemNum(Item.diamonds, s_sacrifice_price.Ins.QueryPrice(sacType, 0));
  }

  // ---- what the server sends

  parseEventList(buf: InBuffer): void {
    // The offers go to the base class; all that remains in the record becomes the counters.
    const { eventID, dispatchBits, ...counters } = readRecord(buf, wire.parseVoyageEventList);
    this.storeOffer(eventID, dispatchBits);
    this.counters = counters;
    VoyageFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.voyageEventsChanged);
  }

  parseVInfoList(buf: InBuffer): void {
    this.storeMissions(readRecord(buf, wire.parseVoyageList));
    VoyageFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.voyageMissionsChanged);
  }

  parseVInfoComplete(buf: InBuffer): void {
    // Removes the mission silently. The flag and the observers are told in
    // `parseVInfoCompleteRet`.
    this.mVInfoAll.delete(readRecord(buf, wire.parseVoyageComplete).id);
  }

  parseVInfoCompleteRet(buf: InBuffer): void {
    VoyageFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.voyageCollectAnswered, readRecord(buf, wire.parseVoyageCompleteRet).result);
  }

  parseDispatch(buf: InBuffer): void {
    // Only passes on the result; the stored offers and missions do not change here.
    Observer.dispatchEvent(Evt.voyageDispatchAnswered, readRecord(buf, wire.parseVoyageDispatch).result);
  }

  override OnClear(): void {
    super.OnClear();
    this.counters = {};
  }

  private count(name: keyof Counters): number {
    return this.counters[name] ?? 0;
  }
}
