import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { pay } from '../../shop/pay/testing';
import { openActivity, tapTab, untilDot } from '../frame/testing';

/** A player who has paid before. His VIP level does not rise during the test. */
const payer = { level: 22, attributes: { [Attr.rechargeTotal]: 500, [Attr.rechargedEMoney]: 5000, [Attr.vipLevel]: 5 } };

async function buy(player: Gamer, page: string, button: string) {
  await player.tap(page, button);
  await pay(player);
  return player.gains();
}

async function claim(player: Gamer, page: string, button: string) {
  await player.tap(page, button);
  await player.closeRewards();
  expect(player.control(page, button).enabled).toBe(false);
  return player.gains();
}

road('the bundle buys two week cards, which pay today and tomorrow and run out', payer, async (player) => {
  const PAGE = 'WndAct_EudemonWeekCard';
  await openActivity(player, LocalAct.eudemonWeekCards);
  await player.picture('on offer');
  expect(await buy(player, PAGE, 'btnOneKeyBuy')).toEqual({ [Item.diamonds]: 2000, [Item.frostEgg]: 3, [Item.chestOfChoice]: 2 });
  expect([player.shows(PAGE, 'g_one_key'), player.text(PAGE, 'time0')]).toEqual([false, 'Days left: 6']);
  await untilDot(player, LocalAct.eudemonWeekCards, true);
  expect(await claim(player, PAGE, 'btnGet0')).toEqual({ [Item.frostEgg]: 1, [Item.smithsHammer]: 2 });
  expect(await claim(player, PAGE, 'btnGet1')).toEqual({ [Item.boundDiamonds]: 150, [Item.gold]: 50_000 });
  await player.pass({ days: 1 });
  expect(await claim(player, PAGE, 'btnGet0')).toEqual({ [Item.frostEgg]: 1, [Item.smithsHammer]: 2 });
  await player.pass({ days: 6 });
  await player.sees(PAGE, 'time0', /Lasts 7 days/);
});

road('single week cards are bought and claimed, and stay claimed', payer, async (player) => {
  const [PAGE, VOID_PAGE] = ['WndAct_WeeCard', 'WndAct_VoidWeeCard'];
  await openActivity(player, LocalAct.weekCard3);
  expect(await buy(player, PAGE, 'btnBuy')).toEqual({ [Item.diamonds]: 320, [Item.heroChest]: 1 });
  expect(await claim(player, PAGE, 'btnBuy')).toEqual({ [Item.heroExperience]: 30_000, [Item.breakthroughStone]: 50 });
  await tapTab(player, 'WndActMainNormal', LocalAct.weekCard4);
  await player.sees(PAGE, 'btnBuy', /68/);
  await tapTab(player, 'WndActMainNormal', LocalAct.voidWeekCard);
  expect(await buy(player, VOID_PAGE, 'btnBuy')).toEqual({ [Item.diamonds]: 1300, [Item.chestOfChoice]: 3 });
  expect(await claim(player, VOID_PAGE, 'btnBuy')).toEqual({ [Item.boundDiamonds]: 200, [Item.breakthroughStone]: 100 });

  await player.relogin();
  await openActivity(player, LocalAct.weekCard3);
  await player.sees(PAGE, 'time', /Days left/);
  expect(player.control(PAGE, 'btnBuy').enabled).toBe(false);
  await player.pass({ days: 1 });
  expect(await claim(player, PAGE, 'btnBuy')).toEqual({ [Item.heroExperience]: 30_000, [Item.breakthroughStone]: 50 });
});

road('a week card for VIPs is not sold to others', { level: 22 }, async (player) => {
  await openActivity(player, LocalAct.weekCard4);
  await player.picture('below its VIP level');
  await player.tap('WndAct_WeeCard', 'btnBuy');
  expect(player.tips()).toEqual(['From VIP 2 on']);
});
