import { parseMailDel, parseMailNew } from '#wire/MsgPackage';
import type { Actor } from './Actor';
import type { Good } from './goods';
import { playerPart } from './parts';

export interface Mail {
  readonly id: number;
  /** When it was sent, in seconds. */
  readonly time: number;
  /** A client gets its first 32 bytes. */
  readonly title: string;
  readonly text: string;
  readonly goods: readonly Good[];
  /** It was read, and its goods were handed over. */
  taken: boolean;
}

/** The oldest first. */
export const mailbox = playerPart('mail', () => ({ mails: [] as Mail[] }));

const MOST_MAILS = 100;

/** Reaches anybody: `sendMail(server.actor(winner), { title: 'Arena', text: 'You came first.', goods })`. */
export function sendMail(actor: Actor, { title, text, goods = [] }: { title: string; text: string; goods?: readonly Good[] }): Mail {
  const { mails } = mailbox.of(actor.player);
  const mail = { id: actor.server.newId(), time: actor.now, title, text, goods: goods.map((good) => ({ ...good })), taken: false };
  // A full box loses the oldest mail that holds nothing; goods are lost only when every mail holds some.
  const spent = mails.findIndex((old) => old.taken || !old.goods.length);
  const lost = mails.length >= MOST_MAILS ? mails.splice(Math.max(0, spent), 1) : [];
  for (const { id: idMail } of lost) actor.send(parseMailDel, { idMail });
  mails.push(mail);
  actor.send(parseMailNew);
  return mail;
}
