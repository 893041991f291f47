import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { attributeOf } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { grantPackage } from '../../shop/pay/orders';
import { openActivity } from '../frame/testing';

const PAGE = 'WndAct_MonthCard';
const THIRTY_UNITS = 2;

road('recharging fills a month card, which then pays its package and each day once', { level: 10 }, async (player) => {
  const claim = async () => {
    await player.tap(PAGE, 'btnGet1');
    await player.closeRewards();
    return player.gains();
  };
  await openActivity(player, LocalAct.monthCard);
  await player.tap(PAGE, 'btnGet1');
  await player.sees('WndRmbMain');
  grantPackage(player.session, THIRTY_UNITS);
  await player.relogin();
  await openActivity(player, LocalAct.monthCard);
  await player.sees(PAGE, 'day1', /Days left: 29/);
  await player.picture('with one card');
  expect(player.text(PAGE, 'CurPrg2')).toBe('30/98');
  expect(attributeOf(player.record, Attr.monthCardExpiry)).toBeGreaterThan(player.session.now);

  player.gains();
  expect([await claim(), await claim()]).toEqual([
    { [Item.boundDiamonds]: 300, [Item.recruitmentScroll]: 3 },
    { [Item.boundDiamonds]: 60 },
  ]);
  await player.tap(PAGE, 'btnGet1');
  expect([player.tips().at(-1), player.gains()]).toEqual(["You have claimed today's reward.", {}]);
  await player.pass({ days: 1 });
  expect(await claim()).toEqual({ [Item.boundDiamonds]: 60 });
  await player.pass({ days: 29 });
  await player.sees(PAGE, 'day1', /Not active/);
});
