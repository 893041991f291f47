/*
 * Takes the mail messages as buffers and answers two questions about mail. Each parser and each
 * check passes its own name to `later`, and both checks answer false, whatever messages came
 * before.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { InBuffer } from '#wire/InBuffer';

export class MailDataMgr {
  static get Ins(): MailDataMgr {
    return singleton(this);
  }

  /**
   * As in the other parsers, the buffer is not read, so its position stays as the caller left it.
   */
  parseMailAdd(_buf: InBuffer): void {
    later('MailDataMgr.parseMailAdd');
  }

  parseMailDel(_buf: InBuffer): void {
    later('MailDataMgr.parseMailDel');
  }

  parseMailExtraItem(_buf: InBuffer): void {
    later('MailDataMgr.parseMailExtraItem');
  }

  parseMailListBegin(_buf: InBuffer): void {
    later('MailDataMgr.parseMailListBegin');
  }

  parseMailListEnd(_buf: InBuffer): void {
    later('MailDataMgr.parseMailListEnd');
  }

  parseMailNew(_buf: InBuffer): void {
    later('MailDataMgr.parseMailNew');
  }

  parseMailRead(_buf: InBuffer): void {
    later('MailDataMgr.parseMailRead');
  }

  /** A notice of new mail has come; the list has not. */
  CheckNew(): boolean {
    later('MailDataMgr.CheckNew');
    return false;
  }

  CheckHasMail(): boolean {
    later('MailDataMgr.CheckHasMail');
    return false;
  }
}
