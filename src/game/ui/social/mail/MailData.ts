import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgPackage';

/** One attachment of a mail. */
export interface MailExtraItem {
  /** The item type. */
  readonly u32ItemMainType: number;
  /** The server sends it, but the client does not use it. */
  readonly u32ItemSubType: number;
  readonly nNum: number;
}

/** One mail of the player. */
export class MailData {
  readonly idMail: number;
  /** When it was sent, in seconds of server time. */
  readonly i64Time: number;
  readonly strTitle: string;
  readonly strDesc: string;
  /** Whether it has attachments. They are sent in another message. */
  readonly bIsExtraInfo: boolean;
  readonly arrItem: MailExtraItem[] = [];
  /** Whether the player has taken the attachments or, if there are none, read the mail. */
  bGeted: boolean;

  constructor(record: ValueOf<typeof wire.parseMailAdd.body>) {
    this.idMail = record.idMail;
    this.i64Time = record.i64Time;
    this.strTitle = record.strTitle;
    this.strDesc = record.strDesc;
    this.bIsExtraInfo = record.bIsExtraInfo !== 0;
    this.bGeted = record.bGeted !== 0;
  }

  /** Whether the player can take attachments. */
  get canGet(): boolean {
    return this.bIsExtraInfo && !this.bGeted;
  }
}

/** Mails that the player has not read or taken yet come first. Otherwise newer ones come first. */
export function byUrgency(a: MailData, b: MailData): number {
  return Number(a.bGeted) - Number(b.bGeted) || b.i64Time - a.i64Time;
}
