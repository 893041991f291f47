import { expect } from 'vitest';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { CreateActivityReceiveGift, OnActivityReceiveGiftRet } from '#wire/Msgh5new';
import { road } from '#world/game/testing/road';
import { grantPackage } from '../../shop/pay/orders';
import { pay } from '../../shop/pay/testing';
import { lineIdOf } from '../frame/records';
import { openActivity } from '../frame/testing';
import { claim } from '../packs/testing';

const PAGE = 'WndAct_Recharge';
/** The packages that cost 30, 68 and 648. */
const [POUCH, SACK, HOARD] = [2, 3, 6];

road('recharging from the page earns its reward again and again', { level: 20, channel: true, commands: ['pay 1'] }, async (player) => {
  await openActivity(player, 2609);
  expect(player.text(PAGE, 'desc2')).toMatch(/^Recharge 24 CNY more/);
  await player.tap(PAGE, 'btnFunc');
  await player.tap('WndAddrmb', 'list_rmb', SACK - 1, 'g_main');
  await player.confirm();
  await pay(player);
  await player.close('WndAddrmb');
  expect(await claim(player, PAGE, 'btnFunc')).toEqual({ [Item.compassNeedle]: 4 });
  expect([player.text(PAGE, 'item_num'), player.shows(PAGE, 'flag')]).toEqual(['4', false]);

  await player.relogin();
  await openActivity(player, 2609);
  expect([player.text(PAGE, 'reward_num'), player.text(PAGE, 'desc2')]).toEqual(['2/999', expect.stringMatching(/^Recharge 16\D/)]);
  grantPackage(player.session, HOARD);
  await player.sees(PAGE, 'btnFunc', /Claim/);
  expect(await claim(player, PAGE, 'btnFunc')).toEqual({ [Item.compassNeedle]: 44 });
  await player.tap(PAGE, 'btnGo');
  await player.sees('WndAct_LuckyCompass');
});

road('Holiday Pay shows what all its repeats bring', { level: 10, commands: [`pay ${SACK}`, `pay ${SACK}`] }, async (player) => {
  await openActivity(player, 171);
  const shown = ['reward_item', 'reward_item0', 'reward_item1'].map((slot) => player.text('WndAct_HolidayPay', slot));
  expect(shown).toEqual(['2', '200', '100K']);
});

for (const [actId, page, goods] of [
  [160, PAGE, { [Item.runePick]: 8 }],
  [170, PAGE, { [Item.recruitmentScroll]: 12 }],
  [163, 'WndActMagicPay', { [Item.callingStone]: 8 }],
  [171, 'WndAct_HolidayPay', { [Item.heroChest]: 2, [Item.breakthroughStone]: 200, [Item.gold]: 100_000 }],
  [2569, 'WndAct_TimePay', { [Item.gold]: 80_000, [Item.heroExperience]: 80_000 }],
  [172, 'WndActWeekendRecharge', { [Item.diamonds]: 240 }],
] as const)
  road(
    `activity ${actId} pays all its repeats at once`,
    { level: 10, time: 'Sat 12:00', commands: [`pay ${SACK}`, `pay ${SACK}`] },
    async (player) => {
      await openActivity(player, actId);
      expect(await claim(player, page, 'btnFunc')).toEqual(goods);
      expect(player.text(page, 'btnFunc')).toBe('Recharge');
    },
  );

road('savings are claimed only after their end', { level: 10, commands: [`pay ${POUCH}`] }, async (player) => {
  const bob = player.meet('bob', { level: 10, commands: [`pay ${POUCH}`] });
  bob.say(CreateActivityReceiveGift, { lineId: lineIdOf(Act.paysAfterwards, 0) });
  expect(bob.heard(OnActivityReceiveGiftRet)).toMatchObject([{ ok: 0 }]);

  await openActivity(player, Act.paysAfterwards);
  expect([player.text(PAGE, 'btnFunc'), player.shows(PAGE, 'flag'), player.shows(PAGE, 'can_get')]).toEqual(['Go', false, false]);
  player.tips();
  await player.tap(PAGE, 'btnFunc');
  expect(player.tips()).toEqual(['Opens at team level 16']);
  await player.pass('Sat 00:05');
  await player.sees(PAGE, /Claims end in/);
  expect(await claim(player, PAGE, 'btnFunc')).toEqual({ [Item.doubloon]: 50 });
  expect([player.control(PAGE, 'btnFunc').enabled, player.shows(PAGE, 'desc2')]).toEqual([false, false]);
});

road("the weekend's page closes at its end", { level: 10, time: 'Sun 23:50' }, async (player) => {
  await openActivity(player, 172);
  await player.sees('WndActWeekendRecharge', /another 300 diamonds/);
  await player.pass({ hours: 1 });
  await player.until(() => !player.windows.includes('WndActWeekendRecharge'));
});
