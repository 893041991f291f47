import { test } from 'vitest';
import { WND } from '#game/ui/windows';
import { openGame, startWorld } from './openWorld';

startWorld();

test('the page of a stand-in host has its gift for new roles, and draws its own button over the floating one', async () => {
  const player = await openGame('wechat.html');
  await player.page.fill('dialog input', 'robin');
  await player.page.click('dialog button');
  await player.tap(WND.WndSignInGift, 'btnGet');
  await player.seesNo(WND.WndSignInGift);
  await player.tap(WND.WndWxGameClub, 'btnTo');
  await player.page.waitForSelector('button:text("club")');
});
