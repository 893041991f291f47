import { GainGroup } from '#wire/GainGroup';
import * as wire from '#wire/MsgPackage';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { give, joined, packageOf } from '#world/game/goods';
import { type Mail, mailbox, sendMail } from '#world/game/mail';
import { LOYALTY_GIFT, TRAVEL_MONEY } from './content';

/** The player's mailbox. Any feature can send a mail with `sendMail`. */
export const rules = (): Feature => ({
  newPlayer(actor) {
    sendMail(actor, { title: 'Welcome, traveller', text: WELCOME });
  },
  longTimePlayer(actor) {
    const sendGift = (title: string, text: string, gift: number) => sendMail(actor, { title, text, goods: packageOf(actor.server, gift) });
    sendGift('Travel money', 'The council pays for the roads that you have made safe.', TRAVEL_MONEY).taken = true;
    sendGift('Two months on the road', 'You have stood by the realm for two months. Please accept this with our thanks.', LOYALTY_GIFT);
  },
  // The greeting of his first day is gone, and a gift has come.
  upToDate: ({ player }) => {
    const box = mailbox.of(player);
    box.mails = box.mails.filter(({ goods }) => goods.length);
  },
  atLogin: sendList,
  answers: [
    answer(wire.CreateQuery, sendList),
    answer(wire.CreateTakeItem, takeOne, correct),
    answer(wire.CreateTakeAllItem, takeAll, (session) => correct(session, { idMail: 0 })),
    answer(wire.CreateDelAll, deleteTaken, sendList),
  ],
});

const WELCOME =
  'The realm is glad to have you.\n\nRewards that you earn while you are away are sent to this mailbox, so look in now and then.';

const mailsOf = ({ player }: Actor): Mail[] => mailbox.of(player).mails;

function sendList(actor: Actor): void {
  actor.send(wire.parseMailListBegin);
  for (const { id: idMail, time, title, text, goods, taken } of mailsOf(actor)) {
    const marks = { bIsExtraInfo: Number(goods.length > 0), bGeted: Number(taken) };
    actor.send(wire.parseMailAdd, { idMail, i64Time: time, strTitle: title, strDesc: text, ...marks });
    const items = goods.map(({ itemType, amount }) => ({ u32ItemMainType: itemType, nNum: amount }));
    if (items.length) actor.send(wire.parseMailExtraItem, { idMail, items });
  }
  actor.send(wire.parseMailListEnd);
}

/**
 * A client that asks for something else than what is waiting has missed a change. The last message ends its wait; it names no mail if this
 * one goes on waiting.
 */
function correct(actor: Actor, { idMail }: { idMail: number }): void {
  const isWaiting = mailsOf(actor).some(({ id, taken }) => id === idMail && !taken);
  sendList(actor);
  actor.send(wire.parseMailRead, { idMail: isWaiting ? 0 : idMail });
}

function takeOne(actor: Actor, { idMail }: { idMail: number }): void {
  const mail = mailsOf(actor).find(({ id }) => id === idMail);
  refuseUnless(mail && !mail.taken, `mail ${idMail} is gone or taken`);
  handOver(actor, [mail]);
}

/** Takes the attachments of all mails. Mails without attachments stay unread. */
function takeAll(actor: Actor): void {
  const waiting = mailsOf(actor).filter(({ goods, taken }) => goods.length && !taken);
  refuseUnless(waiting.length, 'there is nothing to take');
  handOver(actor, waiting);
}

/** Gives the attachments. The message is sent even if there are none, because it closes the client's open mail. */
function handOver(actor: Actor, mails: readonly Mail[]): void {
  for (const mail of mails) {
    mail.taken = true;
    actor.send(wire.parseMailRead, { idMail: mail.id });
  }
  give(actor, joined(mails.flatMap(({ goods }) => goods)), GainGroup.mail);
}

function deleteTaken(actor: Actor): void {
  const box = mailbox.of(actor.player);
  refuseUnless(
    box.mails.some(({ taken }) => taken),
    'there is nothing to delete',
  );
  for (const { id, taken } of box.mails) if (taken) actor.send(wire.parseMailDel, { idMail: id });
  box.mails = box.mails.filter(({ taken }) => !taken);
}
