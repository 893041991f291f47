import { expect } from 'vitest';
import { USER_LIMIT_GIFT_TYPE } from '#game/ui/shop/limitedGifts/ZxLimitgiftMgr';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { enterVoid } from '../../pve/voidTower/testing';
import { pay } from '../pay/testing';

const [PUSH, GIFT, PANEL] = ['WndVoidLimitGiftPush', 'WndVoidLimitGift', 'WndBarrageTalkBattle'];

road('a gift of the void announces itself and is bought; the other runs out', { veteran: true }, async (player) => {
  await enterVoid(player);
  await player.command(`limitedgift ${USER_LIMIT_GIFT_TYPE.void_login}`);
  await player.settle(PUSH);
  await player.tap(PUSH, 'btnBuy');
  await player.sees(GIFT, /A Greeting/);
  await player.tap(GIFT, 'btnBuy');
  await pay(player);
  expect(player.gains()).toEqual({ [Item.diamonds]: 300, [Item.voidShard]: 300, [Item.breakthroughStone]: 300 });
  expect([player.windows.includes(GIFT), player.shows(PANEL, 'g_limit_order4')]).toEqual([false, false]);

  await player.command(`limitedgift ${USER_LIMIT_GIFT_TYPE.void_gift}`);
  await player.close(PUSH);
  await player.tap(PANEL, 'btnLimit_order5');
  await player.sees(GIFT, /A Hoard/);
  await player.pass({ hours: 2 });
  await player.until(() => !player.windows.includes(GIFT));
});
