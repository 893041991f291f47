import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCommon';
import { Lottery_STONE_TYPE } from './ZxLotteryStoneMgr';

export enum Lottery_STONE_STATES {
  eLSSS_NONE = 0,
  /** The first spin has drawn a stone. */
  eLSSS_ACTIVE = 1,
  eLSSS_REMAIN = 2,
  eLSSS_UP = 3,
  eLSSS_DOWN = 4,
  /** The stone has fallen as far as it can, and leaves a consolation prize. */
  eLSSS_MINIMUM = 5,
}

export type StoneLotteryInfo = RecordOf<typeof wire.parseStoneLotteryInfo.body>;

/** The values on the star wheel, in its order. */
export const mstarArr: readonly number[] = [1, 2, 3, 1, 2, 3];

/** The last spin of the stone wheel. */
export class NewLotteryMgr {
  static get Ins(): NewLotteryMgr {
    return singleton(this);
  }

  private mStoneInfo?: StoneLotteryInfo;
  private mIndex = 1;
  private starIndex = 1;
  private minItemarr: ItemBase[] = [];

  parsePkgInfo(buf: InBuffer): void {
    const { u8StoneType, u8Star } = (this.mStoneInfo = readRecord(buf, wire.parseStoneLotteryInfo));
    const isStone = u8StoneType >= Lottery_STONE_TYPE.BEN && u8StoneType <= Lottery_STONE_TYPE.END;
    const starSlot = mstarArr.indexOf(u8Star) + 1;
    if (isStone) this.mIndex = u8StoneType;
    if (starSlot) this.starIndex = starSlot;
    if (isStone && starSlot) Observer.dispatchEvent(Evt.stoneSpinArrived);
  }

  AddItem(items: readonly ItemBase[], clear: boolean): void {
    this.minItemarr = [...(clear ? [] : this.minItemarr), ...items];
  }

  GetItem(): readonly ItemBase[] {
    return this.minItemarr;
  }

  /** Where the stone wheel stops, from 1. */
  getIndex(): number {
    return this.mIndex;
  }

  /** Where the star wheel stops, from 1. */
  getstarIndex(): number {
    return this.starIndex;
  }

  GetRetState(): Lottery_STONE_STATES {
    return this.mStoneInfo?.u8LotteryStates ?? Lottery_STONE_STATES.eLSSS_NONE;
  }

  /** The stars that were won or lost. */
  GetChangeState(): number {
    return this.mStoneInfo?.u8ChangeStar ?? 0;
  }

  Getstar(): number {
    return this.mStoneInfo?.u8Star ?? 0;
  }

  ReloginClearData(): void {
    this.mStoneInfo = undefined;
    this.mIndex = this.starIndex = 1;
    this.minItemarr = [];
  }
}
