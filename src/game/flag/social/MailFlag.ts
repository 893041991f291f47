import { singleton } from '#core/host/singleton';
import { MailDataMgr } from '#game/ui/social/mail/MailDataMgr';
import { ZXFlagBase } from '../ZXFlagBase';

/** The red dot of the mailbox: a mail can be read or its items taken, or a new one has been announced. */
export class MailFlag extends ZXFlagBase {
  static get Ins(): MailFlag {
    return singleton(this);
  }

  private mailWaits = false;

  get flagAll(): boolean {
    return this.mailWaits;
  }

  override Init(): boolean {
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.mailWaits = MailDataMgr.Ins.CheckAnyMail() || MailDataMgr.Ins.CheckNew();
  }
}
