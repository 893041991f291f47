import { expect } from 'vitest';
import { Observer } from '#core/host/Observer';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { PAY_LOCK_MS, payForGoods, welcomesOffers } from '../packs/testing';

const [GIFT, POPUP] = ['WndActBackGift', 'WndBackGift_UpDown'];

const patron = { level: 10, attributes: { [Attr.rechargeTotal]: 6 }, prepare: welcomesOffers };

road('who has paid is greeted with the back gift, picks a skin and buys it', patron, async (player) => {
  await player.relogin({ hours: 7 });
  await player.sees(GIFT, 'name', /Queen/);
  await player.tap(GIFT, 'btnLeft');
  await player.sees(GIFT, 'name', /Fox/);
  await player.sees(GIFT, 'name', /Queen/);
  await player.tap(GIFT, 'btnGet');
  await player.tap(POPUP, 'DataList', 1, 'item');
  await player.tap(POPUP, 'btnConfirm0');

  // The answer to an operation of another activity must not start a purchase.
  player.gains();
  Observer.dispatchEvent(Evt.actOperationAnswered, true);
  await player.wait(PAY_LOCK_MS);
  expect(player.gains()).toEqual({});

  const always = { [Item.diamonds]: 980, [Item.gold]: 300_000, [Item.recruitmentScroll]: 10 };
  await player.tap(GIFT, 'btnGet');
  await payForGoods(player);
  expect(player.gains()).toMatchObject({ [Item.moonlitFox]: 1, ...always });
  await player.wait(PAY_LOCK_MS);

  // A second copy of the skin would be of no use.
  player.tips();
  await player.tap(GIFT, 'btnGet');
  expect([player.tips(), player.gains()]).toEqual([['You already own this skin.'], {}]);
  await player.tap(GIFT, 'cho0');
  await player.tap(POPUP, 'DataList', 2, 'item');
  await player.tap(POPUP, 'btnConfirm0');
  await player.tap(GIFT, 'btnGet');
  await payForGoods(player);
  expect(player.gains()).toMatchObject({ [Item.heroChest]: 5, ...always });
  expect(player.windows).not.toContain(GIFT);
  await player.relogin();
  expect(player.shows('WndBattleInfo', 'g_back_gift')).toBe(false);
});
