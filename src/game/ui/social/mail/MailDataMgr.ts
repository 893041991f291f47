import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { AuctionFlag } from '#game/flag/family/AuctionFlag';
import { MailFlag } from '#game/flag/social/MailFlag';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgPackage';
import { MailData } from './MailData';

/** The player's mails, as the server has sent them. */
export class MailDataMgr {
  static get Ins(): MailDataMgr {
    return singleton(this);
  }

  private readonly mMailList = new Map<number, MailData>();
  private mNew = false;

  // ---- for windows and red dots

  GetMailData(idMail: number): MailData | undefined {
    return this.mMailList.get(idMail);
  }

  GetAllMailData(): ReadonlyMap<number, MailData> {
    return this.mMailList;
  }

  /** Whether the server has announced a new mail, but not sent it yet. */
  CheckNew(): boolean {
    return this.mNew;
  }

  /** Whether there is a mail that the player has not read or taken yet. */
  CheckAnyMail(): boolean {
    return [...this.mMailList.values()].some((mail) => !mail.bGeted);
  }

  CheckHasMail(): boolean {
    return this.mMailList.size > 0;
  }

  // ---- what the server sends

  parseMailNew(_buf: InBuffer): void {
    this.mNew = true;
    MailFlag.Ins.Notify();
  }

  /** Does nothing, because a list only contains additional mails. */
  parseMailListBegin(_buf: InBuffer): void {}

  parseMailAdd(buf: InBuffer): void {
    const mail = new MailData(readRecord(buf, wire.parseMailAdd));
    this.mMailList.set(mail.idMail, mail);
    AuctionFlag.Ins.SetMailFlag(mail.strTitle);
    MailFlag.Ins.Notify();
  }

  parseMailExtraItem(buf: InBuffer): void {
    const { idMail, items } = readRecord(buf, wire.parseMailExtraItem);
    this.mMailList.get(idMail)?.arrItem.push(...items);
  }

  parseMailListEnd(_buf: InBuffer): void {
    this.mNew = false;
    MailFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.mailListChanged);
  }

  parseMailDel(buf: InBuffer): void {
    this.mMailList.delete(readRecord(buf, wire.parseMailDel).idMail);
    MailFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.mailListChanged);
  }

  parseMailRead(buf: InBuffer): void {
    const mail = this.mMailList.get(readRecord(buf, wire.parseMailRead).idMail);
    if (!mail || mail.bGeted) return;
    mail.bGeted = true;
    MailFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.mailListChanged, mail.idMail);
  }

  Clear(): void {
    this.mMailList.clear();
    this.mNew = false;
  }

  ReloginClearData(): void {
    this.Clear();
  }
}
