import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_config } from '#game/data/tables/s_config';
import { s_void_explore, type s_void_explore_item } from '#game/data/tables/s_void_explore';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgT7VQ2';
import { type VoyageEvent, VoyageStore } from '../voyage/VoyageStore';

export interface VoidVoyageInfo {
  readonly id: number;
  readonly eventID: number;
  readonly quality: number;
  /** The id of the hero who was sent. */
  readonly arrCard: number;
  /** When the mission ends, in seconds. */
  readonly time: number;
}

/** The void voyages, as the server has reported them. */
export class ZXVoidVoyageMgr extends VoyageStore<VoidVoyageInfo> {
  static get Ins(): ZXVoidVoyageMgr {
    return singleton(this);
  }

  private mRefreshNum = 0;
  private mCompleteCount = 0;

  GetEvent(pos: number): VoyageEvent | undefined {
    return this.mEventAll.get(pos);
  }

  GetEventAll(): ReadonlyMap<number, VoyageEvent> {
    return this.mEventAll;
  }

  get ReFreshnum(): number {
    return this.mRefreshNum;
  }

  get CompleteCount(): number {
    return this.mCompleteCount;
  }

  get hasFreeRefresh(): boolean {
    return s_config.Ins.QueryVal('VOID_FREE_TO_REFRESH') > this.mRefreshNum;
  }

  /** The events on offer to which no hero has been sent yet. */
  get offered(): s_void_explore_item[] {
    return this.freeEvents.flatMap(({ eventID }) => s_void_explore.Ins.Query(eventID) ?? []);
  }

  /** Whether any mission has ended. */
  Check(): boolean {
    return [...this.mVInfoAll.values()].some(({ time }) => time < TimeSeviceGet.Ins.NowSec);
  }

  /** Whether the next refresh is free, or the player has enough points for one of the events on offer. */
  CheckPoint(): boolean {
    return this.hasFreeRefresh || this.offered.some(({ sk_info_num }) => sk_info_num <= amountHeld(Item.voidCharts));
  }

  parseEventList(buf: InBuffer): void {
    const offer = readRecord(buf, wire.parseVoidEventList);
    this.storeOffer(offer.eventID, offer.dispatchBits);
    this.mRefreshNum = offer.mRefreshNum;
    this.mCompleteCount = offer.mCompleteCount;
    Observer.dispatchEvent(Evt.voidVoyageEventsReplaced);
  }

  parseVInfoList(buf: InBuffer): void {
    this.storeMissions(readRecord(buf, wire.parseVoidList));
    Observer.dispatchEvent(Evt.voidVoyageMissionsAdded);
  }

  parseDispatch(buf: InBuffer): void {
    Observer.dispatchEvent(Evt.voidVoyageDispatchAnswered, readRecord(buf, wire.parseVoidDispatch).result);
  }

  parseVInfoComplete(buf: InBuffer): void {
    const { id } = readRecord(buf, wire.parseVoidComplete);
    this.mVInfoAll.delete(id);
    Observer.dispatchEvent(Evt.voidVoyageMissionRemoved, id);
  }

  parseVInfoCompleteRet(buf: InBuffer): void {
    Observer.dispatchEvent(Evt.voidVoyageCompletionAnswered, readRecord(buf, wire.parseVoidCompleteRet).result);
  }

  override OnClear(): void {
    super.OnClear();
    this.mRefreshNum = this.mCompleteCount = 0;
  }
}
