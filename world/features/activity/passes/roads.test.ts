import { expect } from 'vitest';
import { WndTipWishFightBuy } from '#game/ui/activity/passes/WndTipWishFightBuy';
import { Item } from '#wire/Item';
import { Counter } from '#world/content/tables/goals';
import { countDeed } from '#world/game/deeds';
import { claimGoals } from '#world/game/goals';
import { road } from '#world/game/testing/road';
import { pay } from '../../shop/pay/testing';
import { takeMail } from '../../social/mail/testing';
import { leaveOnly, openActivity, untilDot } from '../frame/testing';
import { claimAt, payPass, totalsIn } from '../ladder/testing';
import { comeBackAfter } from '../loginDays/testing';
import { ACTIVE_PASS, COMBAT_PASS, RAPID_FREE, WISH_PASS } from './activities';

const TIP = 'WndTipWishFightBuy';
const FIRST_PAID = { [Item.boundDiamonds]: 100, [Item.recruitmentScroll]: 3 };

road('a daily task moves the active pass on, which is claimed, bought and claimed', { level: 20 }, async (player) => {
  const PAGE = 'WndAct_ActiveOrder';
  await openActivity(player, ACTIVE_PASS);
  await player.tap(PAGE, 'list', 0, 'btnGet');
  await player.sees('WndAchieve');
  claimGoals(player.session, Counter.daysPlayed);
  await player.relogin();
  player.gains();

  await openActivity(player, ACTIVE_PASS);
  expect(await claimAt(player, PAGE, 'list', 0, 'btnGet')).toEqual({ [Item.gold]: 20_000 });
  await player.tap(PAGE, 'list', 0, 'btnGet');
  expect(await payPass(player)).toEqual({ [Item.diamonds]: 680 });
  expect(await claimAt(player, PAGE, 'list', 0, 'btnGet')).toEqual(FIRST_PAID);
  expect([player.text(PAGE, 'active_num'), player.shows(PAGE, 'btnAdvance')]).toEqual(['Activity points: 20', false]);
});

road('the wish pass is bought once, and one claim serves both tracks', { level: 20 }, async (player) => {
  const PAGE = 'WndActWishFight';
  countDeed(player.session, 'dailyPoints', 70);
  await openActivity(player, WISH_PASS);
  await player.tap(PAGE, 'btnGuildAdvance');
  await player.sees(TIP, 'btnGet');
  expect(totalsIn(player, TIP)[1]).toEqual({
    [Item.diamonds]: 300,
    [Item.boundDiamonds]: 250,
    [Item.breakthroughStone]: 100,
    [Item.recruitmentScroll]: 3,
  });
  expect(await payPass(player, TIP)).toEqual({ [Item.diamonds]: 300 });
  expect(await claimAt(player, PAGE, 'list', 0, 'btnGet')).toEqual({ ...FIRST_PAID, [Item.gold]: 20_000 });

  WndTipWishFightBuy.Ins.OpenWnd();
  await player.tap(TIP, 'btnGet');
  await player.until(() => !player.windows.includes(TIP));
  await player.wait(6000);
  expect(player.gains()).toEqual({});
  await untilDot(player, WISH_PASS, true);
  await claimAt(player, PAGE, 'list', 1, 'btnGet');
  await untilDot(player, WISH_PASS, false);
  await player.tap(PAGE, 'list', 3, 'btnGet');
  await player.sees('WndAchieve');
});

road('the combat pass has a step for each quick fight', { level: 20 }, async (player) => {
  const PAGE = 'WndFightOrder';
  countDeed(player.session, 'quickFight', 3);
  await openActivity(player, COMBAT_PASS);
  await player.tap(PAGE, 'btnGuildAdvance');
  await player.sees(TIP, 'btnGet');
  expect(totalsIn(player, TIP)[1]).toEqual({
    [Item.diamonds]: 300,
    [Item.boundDiamonds]: 450,
    [Item.breakthroughStone]: 100,
    [Item.recruitmentScroll]: 3,
    [Item.friendshipMedal]: 20,
  });
  await payPass(player, TIP);
  await player.relogin();
  await openActivity(player, COMBAT_PASS);
  expect(await claimAt(player, PAGE, 'list', 0, 'btnGet')).toEqual({ ...FIRST_PAID, [Item.gold]: 20_000 });
  await player.tap(PAGE, 'list', 3, 'btnGet');
  await player.sees('WndRapidFight');
});

road('what a player leaves on both tracks of a pass comes by mail', { level: 20 }, async (player) => {
  countDeed(player.session, 'quickFight', 3);
  await openActivity(player, COMBAT_PASS);
  await player.tap('WndFightOrder', 'btnGuildAdvance');
  await payPass(player, TIP);
  leaveOnly(player, COMBAT_PASS);
  await comeBackAfter(player, 14);
  player.gains();
  await takeMail(player, /Combat/);
  expect(player.gains()).toEqual({
    [Item.gold]: 20_000,
    [Item.boundDiamonds]: 450,
    [Item.breakthroughStone]: 120,
    [Item.recruitmentScroll]: 4,
    [Item.friendshipMedal]: 20,
  });
});

road('the rapid pass pays its free line, and its paid line once it is bought', { level: 20 }, async (player) => {
  const PAGE = 'WndAct_RapidFight';
  countDeed(player.session, 'quickFight', 2);
  await openActivity(player, RAPID_FREE);
  expect(await claimAt(player, PAGE, 'list', 0, 'btnGet')).toEqual({ [Item.gold]: 20_000 });
  expect(player.text(PAGE, 'list', 0, 'btnGet')).toBe('Unlock');
  await player.tap(PAGE, 'list', 0, 'btnGet');
  await player.sees('WndRewardOrderBuy', 'btnGet');
  expect(totalsIn(player)[1]).toEqual(FIRST_PAID);
  expect(await payPass(player)).toEqual({});
  expect(await claimAt(player, PAGE, 'list', 0, 'btnGet')).toEqual(FIRST_PAID);
  expect([player.text(PAGE, 'list', -1, 'btnGet'), player.shows(PAGE, 'btnBuy')]).toEqual(['Claimed', false]);
});

for (const [actId, page, buyButton, days] of [
  [COMBAT_PASS, 'WndFightOrder', 'btnGuildAdvance', 5],
  [RAPID_FREE, 'WndAct_RapidFight', 'btnBuy', 12],
] as const)
  road(`after its end ${page} takes no money and leads nowhere, but still pays`, { level: 20 }, async (player) => {
    countDeed(player.session, 'quickFight');
    await openActivity(player, actId);
    await player.pass({ days });
    await player.sees(page, 'time', /Over/);
    expect(player.text(page)).not.toContain('Ends in');
    player.tips();
    await player.tap(page, buyButton);
    expect([player.tips(), player.windows.filter((name) => name.endsWith('Buy'))]).toEqual([['Over'], []]);
    await player.tap(page, 'list', -1, 'btnGet');
    expect(player.shows(page)).toBe(true);
    expect(await claimAt(player, page, 'list', 0, 'btnGet')).toEqual({ [Item.gold]: 20_000 });
  });

road('a pass that is paid after its end brings by mail what the player had reached', { level: 20 }, async (player) => {
  countDeed(player.session, 'dailyPoints', 1000);
  await player.pass('Sun 23:58');
  await openActivity(player, WISH_PASS);
  await player.tap('WndActWishFight', 'btnGuildAdvance');
  const { [Item.diamonds]: diamonds, ...steps } = totalsIn(player, TIP)[1];
  player.gains();
  await player.tap(TIP, 'btnGet');
  await player.pass('Mon 00:01');
  // The buy window would sell the next pass now.
  expect(player.windows).not.toContain(TIP);
  await pay(player);
  expect(player.gains()).toEqual({ [Item.diamonds]: diamonds });
  await takeMail(player, /Wish Pass/);
  expect(player.gains()).toEqual(steps);
});

road('a pass that is paid while its rewards are still shown opens them', { level: 20 }, async (player) => {
  countDeed(player.session, 'quickFight', 1);
  await player.pass({ days: 11 });
  await player.pass('23:58');
  await openActivity(player, RAPID_FREE);
  await player.tap('WndAct_RapidFight', 'btnBuy');
  await player.tap('WndRewardOrderBuy', 'btnGet');
  await player.pass({ minutes: 3 });
  await pay(player);
  player.gains();
  await claimAt(player, 'WndAct_RapidFight', 'list', 0, 'btnGet');
  expect(await claimAt(player, 'WndAct_RapidFight', 'list', 0, 'btnGet')).toEqual(FIRST_PAID);
});
