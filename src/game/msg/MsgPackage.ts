import { MailDataMgr } from '#game/ui/social/mail/MailDataMgr';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgPackage';
import { Message } from './Message';
import { request } from './request';
import { pass, routes } from './routes';

/** The mail box: message type 6009. */
export class MsgPackage extends Message {
  static readonly CreateQuery = request(wire.CreateQuery);
  static readonly CreateTakeItem = request(wire.CreateTakeItem, 'idMail');
  static readonly CreateTakeAllItem = request(wire.CreateTakeAllItem);
  static readonly CreateDelAll = request(wire.CreateDelAll);

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const answers = routes(
  pass(wire.parseMailNew, (buf) => MailDataMgr.Ins.parseMailNew(buf), Evt.mailAnnounced),
  pass(wire.parseMailListBegin, (buf) => MailDataMgr.Ins.parseMailListBegin(buf)),
  pass(wire.parseMailAdd, (buf) => MailDataMgr.Ins.parseMailAdd(buf)),
  pass(wire.parseMailExtraItem, (buf) => MailDataMgr.Ins.parseMailExtraItem(buf)),
  pass(wire.parseMailListEnd, (buf) => MailDataMgr.Ins.parseMailListEnd(buf)),
  pass(wire.parseMailDel, (buf) => MailDataMgr.Ins.parseMailDel(buf)),
  pass(wire.parseMailRead, (buf) => MailDataMgr.Ins.parseMailRead(buf), Evt.mailRead),
);
