import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgVD';

type OwnLikes = RecordOf<typeof wire.ownLikes>;

/** Today's likes in the rankings: how many each ranked player has received, and which ones the player has given. */
export class ZXLikedMgr {
  static get Ins(): ZXLikedMgr {
    return singleton(this);
  }

  /** Ranking → player id → how many likes he has received. */
  private readonly received = new Map<number, Map<number, number>>();
  private readonly given = new Map<number, OwnLikes>();

  constructor() {
    Observer.addEventListener(Evt.newDay, this.ReloginClearData, this);
  }

  GetBelikeNum(topType: number, idUser: number): number {
    return this.received.get(topType)?.get(idUser) ?? 0;
  }

  /** Whether the player has liked this user today. */
  CheckUserDolike(topType: number, idUser: number): boolean {
    return !!this.given.get(topType)?.idUser.includes(idUser);
  }

  GetUserDolikeNum(topType: number): number {
    return this.given.get(topType)?.likesGiven ?? 0;
  }

  parseToptenzLikedList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.parseToptenzLikedList)) this.storeReceived(record);
  }

  parseToptenzLikedAdd(buf: InBuffer): void {
    this.storeReceived(readRecord(buf, wire.likes));
  }

  parseToptenzLikedUpdata(buf: InBuffer): void {
    this.parseToptenzLikedAdd(buf);
  }

  parseUserLikeList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.parseUserLikeList, { likesADay: ZX_GLOBAL.TOPTENZ_LIKE_TIME })) this.storeGiven(record);
  }

  parseUserLikeAdd(buf: InBuffer): void {
    this.storeGiven(readRecord(buf, wire.parseUserLikeAdd, { likesADay: ZX_GLOBAL.TOPTENZ_LIKE_TIME }));
  }

  ReloginClearData(): void {
    this.received.clear();
    this.given.clear();
  }

  private storeReceived({ topType, idUser, likes }: RecordOf<typeof wire.likes>): void {
    const counts = this.received.get(topType) ?? new Map<number, number>();
    this.received.set(topType, counts.set(idUser, likes));
    Observer.dispatchEvent(Evt.likeCountChanged, { eType: topType, userID: idUser });
  }

  private storeGiven(record: OwnLikes): void {
    this.given.set(record.topType, record);
    Observer.dispatchEvent(Evt.ownLikesChanged, { eType: record.topType });
  }
}
