import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { countDeed } from '#world/game/deeds';
import { road } from '#world/game/testing/road';
import { openActivity, untilDot } from '../frame/testing';

const [TASKS, COMBO] = ['WndAct_AchieveDirection', 'WndActMainCombo_En'];
const WEEKEND = 'WndAct_Weekend_Day';

road('a task is gone to, done and claimed, and pays once', { level: 10 }, async (player) => {
  await openActivity(player, 2667);
  await player.tap(TASKS, 'list', /Beat 2 /, 'btnDo');
  expect(player.popups).toEqual([]);

  countDeed(player.session, 'bossBeaten', 10);
  await player.until(() => player.hasDot('WndBattleInfo', 'flagActivity'));
  await openActivity(player, 2667);
  await player.picture('with two to claim');
  await player.tap(TASKS, 'list', /Beat 10 /, 'btnDo');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: 40, [Item.gold]: 20_000, [Item.recruitmentScroll]: 1 });

  await player.relogin();
  await openActivity(player, 2667);
  await player.sees(TASKS, 'list', 0);
  const buttons = [0, 1, -1].map((row) => player.text(TASKS, 'list', row, 'btnDo'));
  expect([buttons, player.gains()]).toEqual([['Claim', 'Go', 'Claimed'], {}]);

  await untilDot(player, 2667, true, COMBO);
  await player.tap(TASKS, 'list', 0, 'btnDo');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.diamonds]: 20, [Item.gold]: 10_000 });
  await untilDot(player, 2667, false, COMBO);
});

road('a page counts to its end, is claimed in its show phase, and then closes with its hub', { level: 10 }, async (player) => {
  const PAGE = 'WndAct_HolidayGuildauc';
  countDeed(player.session, 'diamondsSpent', 120);
  await openActivity(player, 692);
  await player.sees(PAGE, 'left_time', /^4d/);
  expect(player.text(PAGE, 'left_desc')).toBe('Ends in');

  await player.pass('Sat 12:00');
  await player.sees(PAGE, /Claims end in/);
  countDeed(player.session, 'diamondsSpent', 1000);
  await player.tap(PAGE, 'list', /Spend 100 /, 'btnDo');
  await player.closeRewards();
  expect([player.gains(), player.text(PAGE, 'list', 0, 'prg_num')]).toEqual([{ [Item.diamonds]: 20, [Item.gold]: 10_000 }, '120/500']);

  await player.pass('Sun 00:00');
  await player.until(() => !player.windows.includes(PAGE));
});

road(
  'the weekend is announced on Friday, and each of its days counts its own victories',
  { level: 10, time: 'Fri 18:00' },
  async (player) => {
    const firstButton = () => player.control(WEEKEND, 'list', 0, 'btnFunc');
    await openActivity(player, 173);
    await player.sees(WEEKEND, /Begins in/);
    expect(firstButton().enabled).toBe(false);
    await player.tap(WEEKEND, 'btnTab1');
    expect(player.text(WEEKEND, 'left_time')).toMatch(/^1d/);

    await player.pass('Sat 09:00');
    countDeed(player.session, 'battleWon');
    await player.tap(WEEKEND, 'btnTab1');
    expect([player.text(WEEKEND, 'list', 0, 'prg_num'), firstButton().enabled]).toEqual(['0/1', false]);
    await player.tap(WEEKEND, 'btnTab0');
    await player.sees(WEEKEND, /Claims end in/);
    await player.picture('on Saturday');
    await player.tap(WEEKEND, 'list', 0, 'btnFunc');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.diamonds]: 20, [Item.gold]: 10_000 });
  },
);
