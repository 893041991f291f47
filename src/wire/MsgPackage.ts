/** The mail box. */
import { countedText, i64, list, text, u8, u16, u32, u64 } from './layout';
import { messageType } from './message';

/**
 * Lays out the packets of message type 6009. Mails come one by one between a begin and an end
 * packet, and later changes name a mail by `idMail`.
 */
const { client, server } = messageType(6009);

export const CreateQuery = client(2);
export const CreateTakeItem = client(10, { idMail: u64 });
export const CreateTakeAllItem = client(12);
export const CreateDelAll = client(13);
export const parseMailNew = server(1);
export const parseMailListBegin = server(3);
export const parseMailAdd = server(4, {
  idMail: i64,
  i64Time: i64,
  bIsExtraInfo: u8,
  bGeted: u8,
  strTitle: text(32),
  strDesc: countedText(u16),
});

/**
 * Items travel apart from `parseMailAdd`, so the receiver attaches them to their mail by `idMail`.
 */
export const parseMailExtraItem = server(5, { idMail: i64, items: list(u8, { u32ItemMainType: u32, u32ItemSubType: u32, nNum: i64 }) });
export const parseMailListEnd = server(6);
export const parseMailDel = server(11, { idMail: i64 });
export const parseMailRead = server(14, { idMail: i64 });
