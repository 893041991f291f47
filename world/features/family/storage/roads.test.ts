/*
 * Plays the family's warehouse and the guild's storage through their windows, each road from a
 * fresh start. The warehouse road follows one member over two takes, a new login and the next day.
 * The storage roads cover the daily limit, a name that looks like markup, and the loss of the
 * guild while the window is open. Each reading of `gains` covers only what has changed since the
 * one before, so the order of the expectations matters.
 */
import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { leadGuild } from '#world/features/guild/home/testing';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { HOME, loseGuild, openInFamily } from '../league/testing';

const [WAREHOUSE, STORAGE] = ['WndLeagueWarehouse', 'WndFamilyStorage'] as const;
/**
 * Finds a row by its goods rather than by its position, so the roads don't depend on how a list is
 * sorted.
 */
const rowOf = (type: number) => (row: { goods: { itemType: number } }) => row.goods.itemType === type;

async function openWarehouse(player: Gamer): Promise<void> {
  await openInFamily(player, 'btnBox');
  await player.tap('WndLeagueBoxMain', 'tab1');
  await player.settle(WAREHOUSE);
}

road(
  'the first take is free, the second is paid, and none is repeated',
  { level: 30, items: { [Item.voucher]: 50, [Item.gold]: 5000 } },
  async (player) => {
    // A function and not a value, because the button has to be read anew after the login and again
    // after the day has passed.
    const isOffered = (type: number) => player.control(WAREHOUSE, 'list', rowOf(type), 'btnGet').enabled;
    await openWarehouse(player);
    await player.tap(WAREHOUSE, 'list', rowOf(Item.greaterSeal), 'btnGet');
    expect(player.gains()).toEqual({ [Item.greaterSeal]: 1 });
    await player.tap(WAREHOUSE, 'list', rowOf(Item.smithsCrate), 'btnGet');
    // The crate is the second take, so it costs its full price, and the 10 is what remains of 50
    // vouchers after 40 are paid.
    expect([player.gains(), player.text(WAREHOUSE, 'price_num')]).toEqual([
      { [Item.smithsCrate]: 1, [Item.voucher]: -40, [Item.gold]: -5000 },
      '10',
    ]);
    await player.tap(WAREHOUSE, 'btnLog');
    await player.settle('WndLeagueWarehouseRecord');
    expect(player.rows('WndLeagueWarehouseRecord', 'List').filter((line) => /took out/.test(line))).toHaveLength(2);

    await player.relogin();
    await openWarehouse(player);
    // Both types that he took stay closed after a new login, while the scroll, which he has not
    // taken, is still offered.
    expect([Item.greaterSeal, Item.smithsCrate, Item.recruitmentScroll].map(isOffered)).toEqual([false, false, true]);
    await player.pass({ days: 1 });
    await player.until(() => isOffered(Item.greaterSeal));
  },
);

/**
 * The name contains tags, so that the record can be checked for showing them as plain text.
 */
function leadUnderOddName(actor: Actor): void {
  actor.player.name = '<b>Ada</b>';
  leadGuild(actor);
}

road(
  "one exchange a day in the guild's storage",
  { level: 30, items: { [Item.contribution]: 400 }, prepare: leadUnderOddName },
  async (player) => {
    await openInFamily(player, 'btnGuildStorage');
    await player.tap(STORAGE, 'list', rowOf(Item.recruitmentScroll), 'btnGet');
    expect(player.gains()).toEqual({ [Item.recruitmentScroll]: 1, [Item.contribution]: -150 });
    await player.tap(STORAGE, 'btnLog');
    await player.sees('WndFamilyStorageRecord', /<b>Ada<\/b> took out Recruitment Scroll x1/);

    await player.relogin();
    await openInFamily(player, 'btnGuildStorage');
    await player.tap(STORAGE, 'list', rowOf(Item.sixHoursOfGold), 'btnGet');
    // The second exchange is for another type, which shows that the limit counts exchanges and not
    // types. Empty gains prove that nothing was paid or given.
    expect([player.gains(), player.tips().at(-1)]).toEqual([{}, 'Exchanges are limited to 1 a day.']);
  },
);

road('whoever has no guild is told so, also if he loses it in the storage', { veteran: true }, async (player) => {
  await openInFamily(player, 'btnGuildStorage');
  await player.sees(STORAGE, 'list', 0);
  loseGuild(player.session);
  await player.until(() => player.popups[0] === HOME);
  await player.tap(HOME, 'btnGuildStorage');
  // The family's window is still the first popup, so the tap led to the tip and not to the
  // storage.
  expect([player.tips(), player.popups[0]]).toEqual([['Join a guild first.'], HOME]);
});
