import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { getWnd } from '#game/ui/getWnd';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgT7VQ2';
import { UserSurprisedGiftInfo } from './UserSurprisedGiftInfo';

/** The surprise offers that the server grants for a limited time. A new one pops up once. */
export class SurprisedGiftMgr {
  static get Ins(): SurprisedGiftMgr {
    return singleton(this);
  }

  /** This is kept so that an offer does not pop up again when the same player logs in again. */
  static readonly keptAtRelogin = ['mOpenDic'];

  private readonly mDic = new Map<number, UserSurprisedGiftInfo>();
  /** The offers that do not pop up any more, each with its account: those that have done so, and those that came in a list. */
  private readonly mOpenDic = new Set<string>();

  GetByGiftId(idGift: number): UserSurprisedGiftInfo | undefined {
    return this.mDic.get(idGift);
  }

  GetArr(): ReadonlyMap<number, UserSurprisedGiftInfo> {
    return this.mDic;
  }

  /** The offers that the player can buy, by id. */
  GetAllShowAct(): UserSurprisedGiftInfo[] {
    return [...this.mDic.values()].filter((offer) => offer.IsOpen()).sort((a, b) => a.idGift - b.idGift);
  }

  /** When the next of the running offers ends, in seconds; 0 if none is running. Offers that are sold out count too. */
  GetEndTm(): number {
    const ends = [...this.mDic.values()].map(({ nEndTime }) => nEndTime).filter((end) => end > 0 && end >= TimeSeviceGet.Ins.NowSec);
    return ends.length ? Math.min(...ends) : 0;
  }

  /** Whether an offer is still running. Without an id, whether any is. */
  IsOpen(_unused?: unknown, idGift = 0): boolean {
    return [...this.mDic.values()].some((offer) => (!idGift || offer.idGift === idGift) && offer.nEndTime > TimeSeviceGet.Ins.NowSec);
  }

  /** Surprise offers have no red dot. */
  GetFlag(): boolean {
    return false;
  }

  SetInfo(buf: InBuffer, notify = true): void {
    const offer = this.store(readRecord(buf, wire.SurprisedGiftInfo));
    if (!notify) return;
    Observer.dispatchEvent(Evt.surpriseGiftChanged);
    if (offer.nBuyAmount || !offer.IsOpen() || this.mOpenDic.has(markOf(offer))) return;
    this.mOpenDic.add(markOf(offer));
    getWnd('WndSurprisedGift').Open(offer);
  }

  SetInfoList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.SurprisedGiftList)) this.mOpenDic.add(markOf(this.store(record)));
    Observer.dispatchEvent(Evt.surpriseGiftsArrived);
  }

  ReloginClearData(): void {
    this.mDic.clear();
  }

  private store(record: RecordOf<typeof wire.surprisedGift>): UserSurprisedGiftInfo {
    const offer = Object.assign(new UserSurprisedGiftInfo(), record);
    this.mDic.set(offer.idGift, offer);
    return offer;
  }
}

function markOf({ idGift }: UserSurprisedGiftInfo): string {
  const { UID, SELSVRID } = ZXAccMgr.Ins;
  return `${UID}@${SELSVRID} ${idGift}`;
}
