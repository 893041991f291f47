import { expect } from 'vitest';
import { MsgPackage } from '#game/msg/MsgPackage';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { sendMail } from '#world/game/mail';
import { road } from '#world/game/testing/road';
import { openMailbox, takeMail } from './testing';

function sendGift(actor: Actor, title: string, amounts: Record<number, number>) {
  const goods = Object.entries(amounts).map(([itemType, amount]) => ({ itemType: Number(itemType), amount }));
  return sendMail(actor, { title, text: 'Well fought! The council sends this with its thanks.', goods });
}

function threeGifts(actor: Actor): void {
  sendGift(actor, 'Arena reward', { [Item.diamonds]: 80, [Item.recruitmentScroll]: 2 });
  sendGift(actor, 'Guild wages', { [Item.gold]: 3000 });
  sendGift(actor, 'Tower reward', { [Item.gold]: 500, [Item.breakthroughStone]: 10 });
}

road('a mail that comes in while the mailbox is open is listed', { level: 10 }, async (player) => {
  await openMailbox(player);
  sendMail(player.session, { title: 'Urgent', text: 'Come at once.' });
  await player.sees('WndMail', 'DataList', /Urgent/);
});

road('mail is read, taken and deleted, and nothing is taken twice', { level: 10, prepare: threeGifts }, async (player) => {
  await openMailbox(player);
  expect(player.hasDot('WndMapEntrance', 'mailFlag')).toBe(true);

  await player.tap('WndMail', 'DataList', /Welcome/);
  expect(player.text('WndMailRead')).toMatch(/glad to have you.* OK/s);
  await player.picture('a plain mail');
  await player.close('WndMailRead');
  expect(player.gains()).toEqual({});

  await player.tap('WndMail', 'DataList', /Arena/);
  await player.picture('with attachments');
  await player.tap('WndMailRead', 'BtnGet');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: 80, [Item.recruitmentScroll]: 2 });
  await player.picture('half done');

  await player.tap('WndMail', 'BtnGet');
  await player.closeRewards();
  expect([player.gains(), player.tips()]).toEqual([{ [Item.gold]: 3500, [Item.breakthroughStone]: 10 }, ['All attachments claimed.']]);
  await player.until(() => !player.hasDot('WndMapEntrance', 'mailFlag'));

  await player.relogin();
  await openMailbox(player);
  await player.tap('WndMail', 'BtnGet');
  await player.tap('WndMail', 'DataList', /Arena/);
  await player.picture('taken');
  await player.tap('WndMailRead', 'BtnGet');
  expect([player.gains(), player.tips()]).toEqual([{}, ['There are no attachments to claim.']]);

  await player.tap('WndMail', 'btnDel');
  expect([player.rows('WndMail', 'DataList'), player.tips()]).toEqual([[], ['Read mail deleted.']]);
  await player.picture('empty');
  await player.close('WndMail');
  expect(player.shows('WndMapEntrance', 'btnMail')).toBe(false);
});

road('a long list of rewards begins with the first one, each time', { level: 10 }, async (player) => {
  const currencies = Object.values(Item).slice(0, 12);
  await openMailbox(player);
  for (const title of ['Spring prize', 'Summer prize']) {
    sendGift(player.session, title, Object.fromEntries(currencies.map((type) => [type, 1])));
    await player.sees('WndMail', 'DataList', new RegExp(title));
    await player.tap('WndMail', 'BtnGet');
    await player.sees('WndFlyGetItem2', 'list');
    const list = player.control<DataGroup>('WndFlyGetItem2', 'list');
    expect(list.scrollV).toBe(0);
    await player.until(() => list.scrollV > 100);
    await player.closeRewards();
  }
});

road('mail that comes during the game is fetched, and the server hands it over once', { veteran: true }, async (player) => {
  const { id } = sendGift(player.session, 'Arena reward', { [Item.recruitmentScroll]: 2 });
  await takeMail(player, /Arena/);
  expect(player.gains()).toEqual({ [Item.recruitmentScroll]: 2 });

  MsgPackage.CreateTakeItem(id).send();
  await player.wait(500);
  expect(player.gains()).toEqual({});
});

road('one tap on "OK" marks a plain mail as read and closes it', { level: 10 }, async (player) => {
  await openMailbox(player);
  await player.tap('WndMail', 'DataList', /Welcome/);
  await player.tap('WndMailRead', 'BtnGet');
  await player.until(() => !player.hasDot('WndMapEntrance', 'mailFlag'));
  expect(player.popups).toEqual(['WndMail']);
});
