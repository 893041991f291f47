import { singleton } from '#core/host/singleton';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgVD';

export interface MonthCardInfo {
  /** The end of the card, in seconds of the server's clock; 0 for a card that the player never had. */
  readonly expiredTime: number;
  /** Not 0 if today's reward is claimed. */
  readonly isReceive: number;
  /** The package that came with the card, until it is claimed. */
  readonly packageID: number;
  /** What the player has recharged towards the card. */
  readonly needMoney: number;
}

/** The month cards as the server last told them. */
export class MonthCardMgr {
  static get Ins(): MonthCardMgr {
    return singleton(this);
  }

  private readonly cards = new Map<number, MonthCardInfo>();

  GetMonthCardInfo(cardId: number): MonthCardInfo | undefined {
    return this.cards.get(cardId);
  }

  parseMonthCardInfo(buf: InBuffer): void {
    for (const { cardId, ...info } of readRecord(buf, wire.MonthCardInfo)) this.cards.set(cardId, info);
    ActInfoFlag.Ins.Notify();
  }

  ReloginClearData(): void {
    this.cards.clear();
  }
}
