import { singleton } from '#core/host/singleton';
import { ActInfoFlag } from '#game/flag/activity/ActInfoFlag';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/Msgh5new';

export interface WeekCardInfo {
  /** The end of the card, in seconds of the server's clock. */
  readonly nEndTime: number;
  /** Not 0 if today's reward is claimed. */
  readonly u8IsSign: number;
}

/** The records of the week cards 3 to 5. Cards 1 and 2 are attributes; `weekCardOf` reads either. */
export class WeekCardMgr {
  static get Ins(): WeekCardMgr {
    return singleton(this);
  }

  private readonly cards = new Map<number, WeekCardInfo>();

  /** Undefined for a card that was never bought. */
  GetInfo(cardType: number): WeekCardInfo | undefined {
    return this.cards.get(cardType);
  }

  IsActivated(cardType: number): boolean {
    return (this.GetInfo(cardType)?.nEndTime ?? 0) > TimeSeviceGet.Ins.NowSec;
  }

  parseWeekCardInfo(buf: InBuffer): void {
    for (const { cardType, ...info } of readRecord(buf, wire.WeekCardInfo)) this.cards.set(cardType, info);
    ActInfoFlag.Ins.Notify();
  }

  ReloginClearData(): void {
    this.cards.clear();
  }
}
