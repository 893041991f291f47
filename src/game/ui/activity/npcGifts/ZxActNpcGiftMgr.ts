import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';

/** The visitor who stands in the city with gifts: on which place, and how many he has given away. */
export type ActNPCSvrInfo = Pick<ValueOf<typeof wire.parseNpcGiftInfo.body>, 'u32NpcId' | 'u32RecvNum'>;
/** The round of packets that falls from the sky; its end is a stamp in seconds. */
export type SkyDropRedPackageInfo = ValueOf<typeof wire.parseSkyDropInfo.body>;
/** What the player has found in the five packets of a round; an item type of 0 stands for a closed one. */
export type SkyDropRedPackageUserInfo = ValueOf<typeof wire.parseSkyDropUserInfo.body>;

export const PACKETS_A_ROUND = 5;
/** The VIP privilege that says how many packets a player may open. */
export const PACKETS_A_DAY = 93;

/** The visitor with gifts and the rain of red packets, as the server last told of them. */
export class ZxActNpcGiftMgr {
  static get Ins(): ZxActNpcGiftMgr {
    return singleton(this);
  }

  private mNpcInfo?: ActNPCSvrInfo;
  private mRedInfo?: SkyDropRedPackageInfo;
  private mRedUserInfo?: SkyDropRedPackageUserInfo;

  GetNpcInfo(): ActNPCSvrInfo | undefined {
    return this.mNpcInfo;
  }

  GetRedPackagenfo(): SkyDropRedPackageInfo | undefined {
    return this.mRedInfo;
  }

  /** The id of the round; 0 for none. */
  GetRedPackage(): number {
    return this.mRedInfo?.idRedPackage ?? 0;
  }

  /** The player's packets of this round. Without a record all of them are closed. */
  GetRedPackageUserInfo(): SkyDropRedPackageUserInfo {
    if (this.mRedUserInfo?.nRound) return this.mRedUserInfo;
    const closed = () => Array<number>(PACKETS_A_ROUND).fill(0);
    return { nRound: 0, nDailyRecvNum: 0, nRecvNum: 0, itemArr: closed(), itemNumArr: closed() };
  }

  parseNpcGiftInfo(buf: InBuffer): void {
    this.mNpcInfo = readRecord(buf, wire.parseNpcGiftInfo);
    Observer.dispatchEvent(Evt.npcGiftChanged);
  }

  parseRedPackageInfo(buf: InBuffer): void {
    this.mRedInfo = readRecord(buf, wire.parseSkyDropInfo);
    Observer.dispatchEvent(Evt.skyDropRoundChanged);
  }

  parseRedPackageUserInfo(buf: InBuffer): void {
    this.mRedUserInfo = readRecord(buf, wire.parseSkyDropUserInfo);
    Observer.dispatchEvent(Evt.skyDropOwnRecordChanged);
  }

  ReloginClearData(): void {
    this.mNpcInfo = this.mRedInfo = this.mRedUserInfo = undefined;
  }
}

/** How many packets the player can still open today. */
export const packetsLeft = (): number =>
  Math.max(0, s_vip2.Ins.QueryVipNum(PACKETS_A_DAY) - ZxActNpcGiftMgr.Ins.GetRedPackageUserInfo().nDailyRecvNum);
