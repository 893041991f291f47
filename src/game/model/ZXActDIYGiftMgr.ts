import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';

/** The items that the player has chosen for a gift of an activity. */
export type UserActDiyGiftInfo = RecordOf<typeof wire.actDiyGift>;

/** The player's choices for rewards that he can put together. */
export class ZXActDIYGiftMgr {
  static get Ins(): ZXActDIYGiftMgr {
    return singleton(this);
  }

  /** In the order in which they arrived. For each gift the last one counts. */
  private mAllGiftInfo: UserActDiyGiftInfo[] = [];

  /** The chosen group; 0 if nothing is chosen yet. */
  GetSelectedInfo(actType: number, idGift: number): number {
    return this.mAllGiftInfo.findLast((choice) => choice.ActType === actType && choice.idGift === idGift)?.ItemGroup ?? 0;
  }

  parseActDIYGiftInfo(buf: InBuffer): void {
    this.add([readRecord(buf, wire.parseActDIYGiftInfo)]);
  }

  parseActDIYGiftInfoList(buf: InBuffer): void {
    this.add(readRecord(buf, wire.parseActDIYGiftInfoList));
  }

  private add(choices: readonly UserActDiyGiftInfo[]): void {
    this.mAllGiftInfo.push(...choices);
    Observer.dispatchEvent(Evt.actDiyGiftsChanged);
  }

  ReloginClearData(): void {
    this.mAllGiftInfo = [];
  }
}
