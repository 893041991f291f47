import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgPackage';

/** One attachment. */
export interface MailExtraItem {
  /** The item type. */
  readonly u32ItemMainType: number;
  /** Comes with every attachment, and is not shown. */
  readonly u32ItemSubType: number;
  readonly nNum: number;
}

/** One mail of the player. */
export class MailData {
  readonly idMail: number;
  /** When it was sent, in seconds of the server's clock. */
  readonly i64Time: number;
  readonly strTitle: string;
  readonly strDesc: string;
  /** Whether it has attachments. They follow in a message of their own. */
  readonly bIsExtraInfo: boolean;
  readonly arrItem: MailExtraItem[] = [];
  /** The player is done with it: he has taken its attachments, or read it if it has none. */
  bGeted: boolean;

  constructor(record: ValueOf<typeof wire.parseMailAdd.body>) {
    this.idMail = record.idMail;
    this.i64Time = record.i64Time;
    this.strTitle = record.strTitle;
    this.strDesc = record.strDesc;
    this.bIsExtraInfo = record.bIsExtraInfo !== 0;
    this.bGeted = record.bGeted !== 0;
  }

  /** Whether attachments wait to be taken. */
  get canGet(): boolean {
    return this.bIsExtraInfo && !this.bGeted;
  }
}

/** The order of the list: mails that wait before those that are done with, and the newer first in each group. */
export function byUrgency(a: MailData, b: MailData): number {
  return Number(a.bGeted) - Number(b.bGeted) || b.i64Time - a.i64Time;
}
