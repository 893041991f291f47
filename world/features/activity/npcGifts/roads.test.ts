import { expect } from 'vitest';
import { ZxActNpcGiftMgr } from '#game/ui/activity/npcGifts/ZxActNpcGiftMgr';
import { Item } from '#wire/Item';
import { OnSkyDropRedPackageRet, SkyDropRedPackageReq } from '#wire/Msgh5new';
import type { Gamer } from '#world/game/testing/Gamer';
import { opener, road } from '#world/game/testing/road';
import { openActivity } from '../frame/testing';
import { RAIN, SPRING_RAIN, VISITOR } from './activities';

const [CITY, WINDOW] = ['WndMapEntrance', 'WndHbyMain'];

const place = () => `npc${ZxActNpcGiftMgr.Ins.GetNpcInfo()?.u32NpcId}`;

async function takeGifts(player: Gamer, count: number): Promise<void> {
  for (let i = 0; i < count; i++) {
    await player.tap(CITY, place());
    await player.closeRewards();
  }
}

road('the gift bearer gives three gifts an hour, and a player takes five a day', { level: 10 }, async (player) => {
  await openActivity(player, VISITOR);
  await player.sees('WndActNpcGift', /5\/5/);
  await player.tap('WndActNpcGift', 'btnFunc');
  await takeGifts(player, 1);
  await player.picture('with the gift bearer');
  await takeGifts(player, 2);
  expect([player.gains(), player.shows(CITY, place())]).toEqual([{ [Item.diamonds]: 15, [Item.gold]: 30_000 }, false]);

  await player.pass({ hours: 1 });
  await takeGifts(player, 2);
  expect([player.gains(), player.shows(CITY, place())]).toEqual([{ [Item.diamonds]: 10, [Item.gold]: 20_000 }, false]);
  await player.relogin();
  await openActivity(player, VISITOR);
  await player.sees('WndActNpcGift', /0\/5/);
  await player.pass({ days: 1 });
  await player.sees('WndActNpcGift', /5\/5/);
});

road('packets are opened until the day has no more, and the rain ends', { level: 10, time: 'Mon 08:00' }, async (player) => {
  await player.pass('10:41');
  await player.tap('WndBattleInfo', 'btnredpackage');
  for (const n of [1, 3, 3, 5]) {
    await player.tap(WINDOW, `item${n}`);
    await player.wait(1000);
  }
  const { itemArr, itemNumArr } = ZxActNpcGiftMgr.Ins.GetRedPackageUserInfo();
  const shown: Record<number, number> = {};
  for (const [i, itemType] of itemArr.entries()) if (itemType) shown[itemType] = (shown[itemType] ?? 0) + itemNumArr[i];
  expect([itemArr.map(Boolean), player.gains(), player.text(WINDOW, 'lbl_time0')]).toEqual([
    [true, false, true, false, true],
    shown,
    '0/3',
  ]);
  await player.sees(WINDOW, 'lbl_time', /13m/);
  await player.picture('with three open');
  await player.tap(WINDOW, 'item2');
  expect(await player.decline()).toMatch(/VIP 2 you can open 4/);

  await player.relogin();
  if (!player.windows.includes(WINDOW)) await player.tap('WndBattleInfo', 'btnredpackage');
  await player.sees(WINDOW, 'lbl_time0', /0\/3/);
  await player.pass({ minutes: 15 });
  await player.until(() => !player.windows.includes(WINDOW) && !player.shows('WndBattleInfo', 'g_redpackage'));
  await player.pass('15:41');
  await player.wait(2000);
  expect([player.shows('WndBattleInfo', 'g_redpackage'), player.windows.includes(WINDOW)]).toEqual([true, false]);
  await player.pass('15:56');
  const bob = player.meet('bob', { level: 10 });
  expect([bob.say(SkyDropRedPackageReq, { index: 0 }).heard(OnSkyDropRedPackageRet), player.gains()]).toEqual([[{ ok: 0 }], {}]);
});

road('the spring rain has a window of its own, which tells the hasty', { level: 10, time: 'Mon 08:00' }, async (player) => {
  await player.pass('16:41');
  await player.tap('WndBattleInfo', 'btnredpackage');
  await player.tap('WndYearHbyMain', 'item1');
  player.tips();
  await player.tap('WndYearHbyMain', 'item2');
  expect(player.tips()).toContain('Not so fast!');
  expect(player.text('WndYearHbyMain', 'lbl_time0')).toBe('2/3');
});

opener('WndActRedPackage', (player) => openActivity(player, RAIN));
opener('WndActSpringRedPackage', (player) => openActivity(player, SPRING_RAIN));
