/*
 * Checks the ladders through the client, both with a choice and without. The first road tries to
 * claim too early, changes the choice several times, claims it after a new login and then meets a
 * locked choice. The second claims a plain line after the time for progress is over.
 */
import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { openActivity, tapTab } from '../frame/testing';

const [PAGE, POPUP] = ['WndAct_ActiveWelfare', 'WndCustom_GiftChoose'];

road('a line with a choice is claimed once the choice is made', { level: 10 }, async (player) => {
  // 300 is exactly the first recharge goal, so the first line can be claimed as soon as a choice
  // is made.
  await player.command('actprogress 2564 300');
  await openActivity(player, 2564);
  await player.tap(PAGE, 'list', 0, 'btnDo');
  // The chest needs floor 10, which this player has not reached, so the tap selects nothing and
  // the confirmation asks for a choice.
  await player.tap(POPUP, 'DataList', { sk_item_type: Item.chestOfChoice });
  await player.tap(POPUP, 'btn1');
  expect(player.tips().slice(-2)).toEqual(['Choose your reward before you claim it.', 'Make your choice first.']);
  await player.tap(POPUP, 'DataList', { sk_item_type: Item.heroExperience });
  await player.picture('with a choice');
  await player.tap(POPUP, 'btn1');

  // The close button saves a choice, but "Cancel" does not.
  for (const [sk_item_type, button] of [
    [Item.twoHoursOfGold, 'btnClose'],
    [Item.emberEgg, 'btn0'],
  ] as const) {
    // Starts from the saved hero experience. Closing replaces it with the two hours of gold, and
    // cancelling then drops the ember egg.
    await player.tap(PAGE, 'list', 0, 'cho0');
    await player.tap(POPUP, 'DataList', { sk_item_type });
    await player.tap(POPUP, button);
  }
  // The new login shows that the choice is kept by the server and not just in the open client.
  await player.relogin();
  await openActivity(player, 2564);
  await player.picture('chosen');
  await player.tap(PAGE, 'list', 0, 'btnDo');
  expect(await player.closeRewards()).toMatch(/Breakthrough Stone.*Recruitment Scroll/);
  // Gold, stones and the scroll are the line's own goods. The two hours of gold are the choice,
  // with the amount of the first place.
  expect(player.gains()).toEqual({
    [Item.gold]: 15_000,
    [Item.breakthroughStone]: 30,
    [Item.recruitmentScroll]: 1,
    [Item.twoHoursOfGold]: 2,
  });
  // Once a line is claimed, a tap on its choice must not open the window again.
  await player.tap(PAGE, 'list', /Claimed/, 'cho0');
  expect(player.windows).not.toContain(POPUP);

  // The hero chest needs VIP level 3, so the tap leads to the VIP window instead of choosing it.
  await player.tap(PAGE, 'list', 0, 'g_add0');
  await player.tap(POPUP, 'DataList', { sk_item_type: Item.heroChest });
  await player.close('WndTipItemInfo');
  await player.sees('WndTipVipup');
});

road('plain lines are claimed also in the show phase, under the titles of their activities', { level: 10 }, async (player) => {
  await player.command('actprogress 650 3');
  await openActivity(player, 2557);
  await player.sees(PAGE, 'list', /In honour of Emberwing: hatch 2 eggs/);
  await tapTab(player, 'WndActMainNormal', 650);
  await player.picture('plain lines');
  // Twelve days end the time for progress and leave the two days in which claims still work.
  await player.pass({ days: 12 });
  await player.sees(PAGE, 'left_desc', /Claims/);
  await player.tap(PAGE, 'list', /Fight 3 quick/, 'btnDo');
  await player.closeRewards();
  expect([player.gains(), player.text(PAGE, 'left_desc')]).toEqual([
    { [Item.gold]: 15_000, [Item.breakthroughStone]: 30, [Item.recruitmentScroll]: 1 },
    'Claims end in',
  ]);
});
