import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import type { Message } from '#game/msg/Message';
import { MsgCommon } from '#game/msg/MsgCommon';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';

/** A gift can have at most this many items that stand for a choice ("DIY items"). */
export const DIY_PACKAGE_ALLOW_SELECT_MAX_NUM = 2;

/** A DIY item, and the group of items that the player has chosen for it. Both are 0 if the set is empty. */
export interface DiySet {
  readonly diyItem: number;
  readonly group: number;
}

export interface UserDiyGiftInfo {
  readonly giftID: number;
  readonly arrSet: readonly DiySet[];
}

/** The player's choices for the DIY items of gifts. */
export class ZXDiyGiftMgr {
  static get Ins(): ZXDiyGiftMgr {
    return singleton(this);
  }

  private readonly mData = new Map<number, UserDiyGiftInfo>();

  GetInfo(giftID: number): UserDiyGiftInfo | undefined {
    return this.mData.get(giftID);
  }

  /** The group that the player has chosen for an item of a gift; 0 for none. */
  GetGroup(giftID: number, diyItem: number): number {
    return this.GetInfo(giftID)?.arrSet.find((set) => set.diyItem === diyItem)?.group ?? 0;
  }

  /** Creates the request for a choice. It must contain the gift's other choice too, or that would be lost. */
  requestFor(giftID: number, choice: DiySet): Message {
    const empty = { diyItem: 0, group: 0 };
    const sets = Array.from({ length: DIY_PACKAGE_ALLOW_SELECT_MAX_NUM }, (_, i) => this.GetInfo(giftID)?.arrSet[i] ?? empty);
    const replaced = sets.find(({ diyItem }) => diyItem === choice.diyItem) ?? sets.find(({ diyItem }) => !diyItem);
    const [first, second] = replaced ? sets.with(sets.indexOf(replaced), choice) : sets;
    return MsgCommon.CreateDiyGift({
      giftID,
      diyItem0: first.diyItem,
      diyItem1: second.diyItem,
      group0: first.group,
      group1: second.group,
    });
  }

  parseDiyGiftInfo(buf: InBuffer, notify = true): void {
    this.store(readRecord(buf, wire.parseDiyGiftInfo));
    if (notify) Observer.dispatchEvent(Evt.diyGiftStored);
  }

  parseDiyGiftInfoList(buf: InBuffer): void {
    for (const record of readRecord(buf, wire.parseDiyGiftInfoList)) this.store(record);
    Observer.dispatchEvent(Evt.diyGiftStored);
  }

  ReloginClearData(): void {
    this.mData.clear();
  }

  private store({ giftID, diyItem0, diyItem1, group0, group1 }: RecordOf<typeof wire.diyGift>): void {
    const arrSet = [
      { diyItem: diyItem0, group: group0 },
      { diyItem: diyItem1, group: group1 },
    ];
    this.mData.set(giftID, { giftID, arrSet });
  }
}
