import { expect, test } from 'vitest';
import { WND } from '#game/ui/windows';
import { openGame, startWorld } from './openWorld';

startWorld();

test('the page of a stand-in host has its gift for new roles, and a button whose question no double tap answers', async () => {
  const player = await openGame('wechat.html');
  await player.page.fill('dialog input', 'robin');
  await player.page.click('dialog button');
  await player.tap(WND.WndSignInGift, 'btnGet');
  await player.seesNo(WND.WndSignInGift);
  await player.tap(WND.WndWxGameClub, 'btnTo');
  // The second tap of a double tap meets the question that the first one has opened.
  const isAsked = await player.page.locator('button:text("club")').evaluate((button: HTMLElement) => {
    button.click();
    for (const answer of document.querySelectorAll<HTMLElement>('dialog button')) answer.click();
    return !!document.querySelector('dialog[open]');
  });
  expect(isAsked).toBe(true);
  await player.page.click('dialog button');
  await player.page.waitForSelector('dialog', { state: 'detached' });
});
