import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { SpareAct } from '#wire/SpareAct';
import { pieceOf } from '#world/content/ids';
import { mailbox } from '#world/game/mail';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { pay } from '../../shop/pay/testing';
import { leaveOnly, openActivity } from '../frame/testing';
import { claim } from '../packs/testing';
import { COMPASS_PACKS, FIRST_EGG_PACKS, HEROES } from './activities';

const [COMPASS, HERO] = ['WndActCompassRecharge', 'WndLightDarkRecharge'];
const start = { level: 20, commands: ['pay 1'] };

async function buy(player: Gamer, window: string, button = 'btnBuy'): Promise<void> {
  await player.tap(window, button);
  await pay(player);
}

for (const [actId, window, button, diamonds, goods, nextPrice] of [
  [COMPASS_PACKS, COMPASS, 'btnBuy', 60, { [Item.compassNeedle]: 2, [Item.gold]: 18_000 }, 18],
  [
    SpareAct.eudemonTiers,
    'WndActEudemonRecharge',
    'btnBuy',
    60,
    { [Item.gold]: 18_000, [Item.breakthroughStone]: 30, [Item.emberEgg]: 1 },
    12,
  ],
  [
    FIRST_EGG_PACKS,
    'WndActEudemonDailyRecharge',
    'btnGet1',
    60,
    { [Item.gold]: 18_000, [Item.breakthroughStone]: 30, [Item.emberEgg + 2]: 1 },
    12,
  ],
  [
    SpareAct.firstElementTiers,
    'WndActFourElements',
    'btnBuy',
    300,
    { [Item.gold]: 90_000, [Item.breakthroughStone]: 150, [Item.emberEgg]: 5 },
    60,
  ],
  [
    SpareAct.firstHeroTiers,
    HERO,
    'btnBuy',
    680,
    { [Item.breakthroughStone]: 340, [Item.heroExperience]: 136_000, [pieceOf(HEROES[0])]: 20 },
    128,
  ],
] as const)
  road(`a pack of ${window} is bought, claimed, and followed by the next`, start, async (player) => {
    await openActivity(player, actId);
    await buy(player, window, button);
    expect(player.gains()).toEqual({ [Item.diamonds]: diamonds });
    expect(await claim(player, window, button)).toEqual(goods);
    await player.relogin();
    await openActivity(player, actId);
    expect(Number.parseFloat(player.text(window, button))).toBe(nextPrice);
  });

road("the day's packs come back at midnight, and an unclaimed one by mail", start, async (player) => {
  await openActivity(player, COMPASS_PACKS);
  await buy(player, COMPASS);
  expect(player.text(COMPASS, 'buy_num')).toBe('Packs left today: 2');
  leaveOnly(player, COMPASS_PACKS);
  await player.pass({ hours: 7 });
  await player.sees(COMPASS, /Packs left today: 3/);
  const mails = mailbox.of(player.record).mails.filter(({ title }) => title === 'Needle Packs');
  expect(mails.map(({ goods }) => goods[0])).toEqual([{ itemType: Item.compassNeedle, amount: 2 }]);
});

road("one hero's packs are followed by the next one's, whose details can be seen", start, async (player) => {
  await openActivity(player, SpareAct.firstHeroTiers);
  for (const left of [2, 1]) {
    await player.sees(HERO, new RegExp(`Packs left: ${left}`));
    await buy(player, HERO);
    await claim(player, HERO, 'btnBuy');
  }
  await player.tap(HERO, 'btnHeroInfo');
  await player.sees('WndHeroMain', /Morwen/);
  expect(player.windows).not.toContain(HERO);
});
