import { later } from '#core/host/later';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from './ZXComAttrMgr';
import { MAIN_CARD_POS_INDEX, ZxCardMgr } from './ZxCardMgr';

/** Ids below it are robots, and senders that are no players. */
const USER_ID_FIRST = 1_000_000;

/** Small questions that every feature asks. */
export class MainCommon {
  /** A player, not a robot. */
  static IsUserID(id: number): boolean {
    return id >= USER_ID_FIRST;
  }

  static GetMainCardQua(): number {
    return ZX_GLOBAL.GetCardQua(ZxCardMgr.Ins.GetCInfo_FPos(MAIN_CARD_POS_INDEX)?.u32Star ?? 0);
  }

  /** Whether the player holds so much; with `tip` he is told what he lacks. */
  static CheckItemNum(itemType: number, amount: number, tip = false): boolean {
    const enough = ZXComAttrMgr.Ins.QueryAmount(itemType) >= amount;
    if (!enough && tip) MainCommon.ItemUnEnoughTips(itemType);
    return enough;
  }

  static ItemUnEnoughTips(_itemType: number): void {
    later('MainCommon.ItemUnEnoughTips');
  }

  /** Large amounts with a unit. */
  static NumValFormate(value: number, _decimals = 0): string {
    later('MainCommon.NumValFormate');
    return String(value);
  }

  /** Two digits of a packed number: those that count `unit`, which is 1, 100, 10000 and so on. */
  static TenBit2(value: number, unit: number): number {
    return Math.floor(value / unit) % 100;
  }
}

export function ShowMoudelError(_code: number): void {
  later('ShowMoudelError');
}
