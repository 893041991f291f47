import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_card_handbook } from '#game/data/tables/s_card_handbook';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import { ALL_CAMPS, passesCampFilter } from '../common/CampBar';
import { UserCardHandBookInfo } from './UserCardHandBookInfo';

/** The hero handbook: which heroes the player has ever owned, and which rewards he has claimed for them. */
export class ZXUserCardHandBookMgr {
  static get Ins(): ZXUserCardHandBookMgr {
    return singleton(this);
  }

  private readonly mList = new Map<number, UserCardHandBookInfo>();

  GetList(): ReadonlyMap<number, UserCardHandBookInfo> {
    return this.mList;
  }

  GetInfo(cardType: number): UserCardHandBookInfo | undefined {
    const entries = [...this.mList.values()].filter((entry) => entry.cardType === cardType);
    return entries.sort((a, b) => a.handBookId - b.handBookId).at(0);
  }

  /** Whether the hero's reward can be claimed. */
  GetPreFlag(cardType: number): boolean {
    return isClaimable(this.GetInfo(cardType));
  }

  GetAllPreFlag(): boolean {
    return this.GetCampPreFlag(ALL_CAMPS);
  }

  GetCampPreFlag(camp: number): boolean {
    return [...this.mList.values()].some((entry) => passesCampFilter(camp, entry.Camp) && isClaimable(entry));
  }

  ParseInfo(buf: InBuffer): UserCardHandBookInfo {
    return this.keep(readRecord(buf, wire.ParseHandBookInfo));
  }

  ParseList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.ParseHandBookList)) this.keep(record);
  }

  ReloginClearData(): void {
    this.mList.clear();
  }

  private keep({ handBookId, received, unlocked }: RecordOf<typeof wire.handbookEntry>): UserCardHandBookInfo {
    const entry = new UserCardHandBookInfo(handBookId, !!received, !!unlocked);
    this.mList.set(handBookId, entry);
    Observer.dispatchEvent(Evt.handbookEntryChanged);
    return entry;
  }
}

function isClaimable(entry: UserCardHandBookInfo | undefined): boolean {
  return !!entry?.bActiveFlag && !entry.bRecvFlag && !!s_card_handbook.Ins.Query(entry.cardType)?.sk_item_num;
}
