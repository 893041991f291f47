import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ItemBase } from '#game/data/ItemBase';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgLottery';

/** A winner and his prize. */
export type RRecordInfo = ValueOf<typeof wire.parseRouletteLog.body>[number];

/** The winners of roulette activities, and the contents of the pool. */
export class ZXRouletteRecordMgr {
  static get Ins(): ZXRouletteRecordMgr {
    return singleton(this);
  }

  private readonly m_LogList = new Map<number, RRecordInfo[]>();
  /** The list that is being received; 0 for none. */
  private m_Lock = 0;
  private m_PoolMoney = 0;
  private m_PoolPoint = 0;

  /** In the order in which they arrived. */
  GetRRInfoArr(listId: number): readonly RRecordInfo[] {
    return this.m_LogList.get(listId) ?? [];
  }

  GetPoolMoney(): number {
    return this.m_PoolMoney;
  }

  GetPoolPoint(): number {
    return this.m_PoolPoint;
  }

  parseLogBegin(buf: InBuffer): void {
    this.m_Lock = readRecord(buf, wire.parseRouletteLogBegin).listId;
    this.m_LogList.set(this.m_Lock, []);
  }

  parseLog(buf: InBuffer): void {
    const held = this.m_LogList.get(this.m_Lock) ?? [];
    this.m_LogList.set(this.m_Lock, held.concat(readRecord(buf, wire.parseRouletteLog)));
  }

  parseLogEnd(_buf: InBuffer): void {
    this.m_Lock = 0;
    Observer.dispatchEvent(Evt.rouletteRecordsArrived);
  }

  parseActLotteryInfo(buf: InBuffer): void {
    Object.assign(this, readRecord(buf, wire.parseActLotteryInfo));
    Observer.dispatchEvent(Evt.prayerPoolArrived);
  }

  /** Only the window of the draw needs its result, so nothing is stored. */
  parseActLotteryRet(buf: InBuffer): void {
    const { suc, items } = readRecord(buf, wire.parseActLotteryRet);
    const ItemArr = items.map(({ itemType, itemNum }) => new ItemBase(itemType, itemNum));
    Observer.dispatchEvent(Evt.prayerDrawn, { bSuc: suc, ItemArr });
  }

  ReloginClearData(): void {
    this.m_LogList.clear();
    this.m_PoolMoney = this.m_PoolPoint = 0;
  }
}
