import { parseMailDel, parseMailNew } from '#wire/MsgPackage';
import type { Actor } from './Actor';
import type { Good } from './goods';
import { playerPart } from './parts';
import { isResident } from './residents';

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

/** From this number on, each new mail replaces the oldest one without goods. Goods wait for a player however long he is away; residents take none. */
const FULL_BOX = 100;

/** Sends a mail to any player, online or not: `sendMail(server.actor(winner), { title: 'Arena', text: 'You came first.', goods })`. */
export function sendMail(actor: Actor, { title, text, goods = [] }: { title: string; text: string; goods?: readonly Good[] }): Mail {
  const { mails } = mailbox.of(actor.player);
  const mail = { id: actor.server.newId(), time: actor.now, title, text, goods: goods.map((good) => ({ ...good })), taken: false };
  const spent = mails.find((old) => old.taken || !old.goods.length || isResident(actor.player));
  if (spent && mails.length >= FULL_BOX) {
    mails.splice(mails.indexOf(spent), 1);
    actor.send(parseMailDel, { idMail: spent.id });
  }
  mails.push(mail);
  actor.send(parseMailNew);
  return mail;
}
