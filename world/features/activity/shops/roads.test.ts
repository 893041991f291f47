import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { opener, road } from '#world/game/testing/road';
import { FORTUNE_STALL } from '../draws/things';
import { openActivity } from '../frame/testing';
import { BEAST_SHOP, FAIR, TAILOR } from './activities';
import { buyOnce } from './testing';

const [SHOP, STALL] = ['WndAct_LoopShop', 'WndActEudemonShop'];

road(
  'a banner shop sells until it is sold out, and is refreshed',
  { level: 20, items: { [Item.fairToken]: 600, [Item.diamonds]: 30 } },
  async (player) => {
    await openActivity(player, FAIR);
    await player.tap(SHOP, 'list', 0, 'g_shop');
    expect(player.tips()).toEqual([expect.stringContaining('40')]);
    // Nothing has been bought, so a refresh would bring nothing.
    await player.tap(SHOP, 'btnRefresh');
    expect([player.gains(), player.tips()]).toEqual([{}, ['Nothing has changed.']]);
    for (let i = 0; i < 2; i++) {
      await player.tap(SHOP, 'list', 1, 'g_shop');
      await buyOnce(player);
      // Until then, more keys would be added to the same notice.
      await player.wait(4000);
    }
    expect([player.gains(), player.tips(), player.text(SHOP, 'my_item_num')]).toEqual([
      { [Item.fairToken]: -400, [Item.luckyKey]: 6 },
      ['Lucky Key x3', 'Lucky Key x3'],
      '200',
    ]);

    await player.relogin();
    await openActivity(player, FAIR);
    await player.tap(SHOP, 'list', 1, 'g_shop');
    expect(player.tips()).toEqual(['This is sold out.']);
    await player.tap(SHOP, 'btnRefresh');
    expect([player.gains(), player.text(SHOP, 'list', 1, 'desc_num')]).toEqual([{ [Item.diamonds]: -30 }, 'Bought 0/2']);
  },
);

road('a season sells through its show phase, then its tab is gone', { level: 20, items: { [Item.springBlossom]: 21 } }, async (player) => {
  const useBlossoms = async () => {
    await player.tap('WndBattle', 'btnBagNew');
    await player.tap('WndBagNew', 'list', { TypeID: Item.springBlossom });
    await player.tap('WndTipItemInfo', 'btnR');
  };
  await player.pass('Sun 12:00');
  await useBlossoms();
  await player.tap(SHOP, 'list', 3, 'g_shop');
  await buyOnce(player);
  expect([player.gains(), player.shows(SHOP, 'btnRefresh')]).toEqual([{ [Item.springBlossom]: -20, [Item.recruitmentScroll]: 1 }, false]);
  await player.pass({ days: 1 });
  await player.wait(2000);
  expect(player.items('WndActMainNormal', 'TypeList')).not.toContainEqual(
    expect.objectContaining({ info: expect.objectContaining({ sk_actID: 336 }) }),
  );
  await useBlossoms();
  expect(player.tips()).toContain('This event is not running at the moment.');
});

road('the stall sells bundles, and has new ones at midnight', { level: 20, items: { [Item.diamonds]: 800 } }, async (player) => {
  await openActivity(player, FORTUNE_STALL);
  await player.tap(STALL, 'DataList', 0, 'btnBuy');
  await buyOnce(player, 'WndBuyPackage');
  expect([player.gains(), player.text(STALL, 'DataList', 0, 'leftTime')]).toEqual([
    { [Item.diamonds]: -400, [Item.runePick]: 5, [Item.talentKey]: 5 },
    'Left: 4',
  ]);
  // The dialog is open at midnight, and sells the new ones.
  await player.tap(STALL, 'DataList', 0, 'btnBuy');
  await player.pass({ days: 1 });
  await player.sees(STALL, 'DataList', 0, /Left: 5/);
  await buyOnce(player, 'WndBuyPackage');
  expect([player.gains(), player.text(STALL, 'DataList', 0, 'leftTime')]).toEqual([
    { [Item.diamonds]: -400, [Item.runePick]: 5, [Item.talentKey]: 5 },
    'Left: 4',
  ]);
});

opener('WndAct_SkinShop', (player) => openActivity(player, TAILOR));
road('the beast shop shows its lock over the goods', { level: 20 }, async (player) => {
  await openActivity(player, BEAST_SHOP);
  await player.sees('WndAct_YearbossShop', 'list', 0, 'g_unlock');
  expect(player.shows('WndAct_YearbossShop', 'list', 1, 'g_unlock')).toBe(false);
});
