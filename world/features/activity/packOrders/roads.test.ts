/*
 * Plays through the pack orders as a gamer would: opening a page, paying, and comparing the gains
 * with the goods declared in activities.ts. The expected diamonds include those that the payment
 * itself brings, at ten for each unit of the price. Time is moved forward to check that offers
 * end, do not return, or send unclaimed goods by mail.
 */
import { expect } from 'vitest';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { pay } from '../../shop/pay/testing';
import { takeMail } from '../../social/mail/testing';
import { runOf } from '../frame/server';
import { leaveOnly, openActivity } from '../frame/testing';
import { claimAt } from '../ladder/testing';
import { comeBackAfter } from '../loginDays/testing';
import { welcomesOffers } from '../packs/testing';
import { SURPRISE_ORDER } from './activities';

/**
 * Covers orders that deliver at once: the path leads to the buy button, and the gains hold both
 * the diamonds of the payment and the goods of the pack.
 */
async function buy(player: Gamer, ...path: Parameters<Gamer['tap']>): Promise<Record<number, number>> {
  await player.tap(...path);
  await pay(player);
  await player.closeRewards();
  return player.gains();
}

road('the surprise order triples the diamonds of its price, once', { level: 20 }, async (player) => {
  const PAGE = 'WndAct_SurpriseOrder';
  await player.command(`actbegin ${SURPRISE_ORDER}`);
  await player.wait(2000);
  await player.closeAll();
  await player.tap('WndBattleInfo', 'btnSurpriseOrder');
  await player.sees(PAGE, 'nRate', /3/);
  // The price of 30 brings 300 diamonds and the line adds 600, which makes 900, three times the
  // usual amount. The scrolls and stones come from bundle(5).
  expect(await buy(player, PAGE, 'btnBuy')).toEqual({ [Item.diamonds]: 900, [Item.recruitmentScroll]: 5, [Item.breakthroughStone]: 100 });
  expect([player.text(PAGE, 'btnBuy'), player.text(PAGE, 'left_num')]).toEqual(['Bought', '0']);
});

road('the artifact order is bought, and closes at its end', { level: 20 }, async (player) => {
  const PAGE = 'WndAct_ArtifactOrder';
  await player.command(`actbegin ${Act.artifactOrder}`);
  await player.tap('WndBattleInfo', 'btnArtifact_order');
  expect(await buy(player, PAGE, 'btnBuy')).toEqual({ [Item.diamonds]: 680, [Item.heroChest]: 2 });
  // The artifact order is scheduled for three days from its start, so an open window has to close
  // by itself now.
  await player.pass({ days: 3 });
  await player.until(() => !player.windows.includes(PAGE));
});

road('a long-time player finds the surprise order when he comes back, once', { veteran: true, prepare: welcomesOffers }, async (player) => {
  const isOffered = () => !!runOf(player.session, SURPRISE_ORDER);
  expect(isOffered()).toBe(false);
  await player.relogin();
  expect(isOffered()).toBe(true);
  // A day later the first offer is over, and wasSetOff keeps this login from starting another.
  await player.relogin({ days: 1 });
  expect(isOffered()).toBe(false);
});

road('a long-time player finds the artifact order, which leads to the mist', { veteran: true, prepare: welcomesOffers }, async (player) => {
  await player.tap('WndBattleInfo', 'btnArtifact_order');
  await player.tap('WndAct_ArtifactOrder', 'btnGoMist');
  await player.sees('WndMistIllusionOpen');
});

road('a pack of the PK order is bought and claimed, and the next one shows', { level: 20 }, async (player) => {
  const PAGE = 'WndAct_PKLoopOrder';
  await openActivity(player, Act.pkOrder);
  await player.tap(PAGE, 'btnBuy');
  await pay(player);
  // Payment brings only the diamonds, because sellsInOrder delivers no goods. They wait on the
  // page until they are claimed.
  expect(player.gains()).toEqual({ [Item.diamonds]: 60 });
  await player.relogin();
  await openActivity(player, Act.pkOrder);
  // The same button claims the goods and afterwards shows 30, the price of the second pack.
  expect(await claimAt(player, PAGE, 'btnBuy')).toEqual({ [Item.recruitmentScroll]: 2, [Item.breakthroughStone]: 40, [Item.gold]: 50_000 });
  expect(player.text(PAGE, 'btnBuy')).toMatch(/30/);
});

road('a pack of the PK order that was paid for and left behind comes by mail', { level: 20 }, async (player) => {
  await openActivity(player, Act.pkOrder);
  await player.tap('WndAct_PKLoopOrder', 'btnBuy');
  await pay(player);
  leaveOnly(player, Act.pkOrder);
  // Seven days is the full cycle of the PK order, so the edition in which the pack was bought has
  // ended.
  await comeBackAfter(player, 7);
  // Discards what was gained up to here, such as the diamonds of the payment, so that the last
  // check sees only the goods from the mail.
  player.gains();
  await takeMail(player, /Champion's Order/);
  expect(player.gains()).toEqual({ [Item.recruitmentScroll]: 2, [Item.breakthroughStone]: 40, [Item.gold]: 50_000 });
});

road('a weekend pack that is bought out sinks, and the page goes with the weekend', { level: 20, time: 'Sun 20:00' }, async (player) => {
  const PAGE = 'WndAct_WeekEndOrder';
  await openActivity(player, Act.weekendOrder);
  expect(await buy(player, PAGE, 'DataList', 0, 'btnDo')).toEqual({
    [Item.diamonds]: 60,
    [Item.recruitmentScroll]: 2,
    [Item.breakthroughStone]: 40,
  });
  // Row -1 is the last one. The Picnic Basket has a limit of 1, so a single purchase moves it
  // there and disables its button.
  expect([player.text(PAGE, 'DataList', -1, 'title'), player.control(PAGE, 'DataList', -1, 'btnDo').enabled]).toEqual([
    'Picnic Basket',
    false,
  ]);

  // Five hours after Sunday 20:00 it is Monday 01:00, outside weekdays 6 and 7.
  await player.pass({ hours: 5 });
  await player.until(() => !player.windows.includes(PAGE));
});
