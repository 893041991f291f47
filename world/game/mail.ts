import { parseMailDel, parseMailNew } from '#wire/MsgPackage';
import type { Actor } from './Actor';
import type { Good } from './goods';
import { playerPart } from './parts';

export interface Mail {
  readonly id: number;
  /** The time of sending, in seconds. */
  readonly time: number;
  /** The title. Clients only get its first 32 bytes. */
  readonly title: string;
  readonly text: string;
  readonly goods: readonly Good[];
  /** Whether the mail was read and its goods were taken. */
  taken: boolean;
}

/** A player's mails, with the oldest first. */
export const mailbox = playerPart('mail', () => ({ mails: [] as Mail[] }));

const MOST_MAILS = 100;

/** Sends a mail to any player, online or not: `sendMail(server.actor(winner), { title: 'Arena', text: 'You came first.', goods })`. */
export function sendMail(actor: Actor, { title, text, goods = [] }: { title: string; text: string; goods?: readonly Good[] }): Mail {
  const { mails } = mailbox.of(actor.player);
  const mail = { id: actor.server.newId(), time: actor.now, title, text, goods: goods.map((good) => ({ ...good })), taken: false };
  // A full mailbox loses the oldest mail without goods. Goods are only lost if every mail contains some.
  const spent = mails.findIndex((old) => old.taken || !old.goods.length);
  const lost = mails.length >= MOST_MAILS ? mails.splice(Math.max(0, spent), 1) : [];
  for (const { id: idMail } of lost) actor.send(parseMailDel, { idMail });
  mails.push(mail);
  actor.send(parseMailNew);
  return mail;
}
