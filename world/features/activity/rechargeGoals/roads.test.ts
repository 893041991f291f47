import { expect } from 'vitest';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { mailbox } from '#world/game/mail';
import { road } from '#world/game/testing/road';
import { climbTo } from '../../pve/trialTower/rules';
import { grantPackage } from '../../shop/pay/orders';
import { openActivity } from '../frame/testing';
import { comeBackAfter } from '../loginDays/testing';
import { claim } from '../packs/testing';
import { SPRING_RECHARGE, THREE_GIFTS, TOWER_FLOOR, TOWER_GIFT } from './activities';

const [SPRING, DAYS, GIFTS] = ['WndActSpringSingle', 'WndAct_OpenServerPay', 'WndAct_GodKingRecharge'];
/** The packages that cost 30 and 128. */
const [POUCH, CASKET] = [2, 4];

road('a spring goal is claimed, and sinks', { level: 10, commands: [`pay ${POUCH}`] }, async (player) => {
  await openActivity(player, SPRING_RECHARGE);
  await player.sees(SPRING, 'list', /Recharge 300 diamonds/);
  expect(await claim(player, SPRING, 'list', 0, 'btnDo')).toEqual({
    [Item.gold]: 75_000,
    [Item.breakthroughStone]: 150,
    [Item.recruitmentScroll]: 5,
  });
  expect([player.text(SPRING, 'list', 0, 'prg_num'), player.text(SPRING, 'list', -1, 'btnDo')]).toEqual(['300/980', 'Claimed']);
});

road('a day counts once, and only the first row is worked on', { level: 20, commands: ['pay 1'] }, async (player) => {
  const standing = (row: number) => ['prg', 'lock'].map((part) => player.text(DAYS, 'list', row, part));
  await openActivity(player, Act.openingPay);
  await player.tap(DAYS, 'list', 1, 'btnFunc');
  expect([player.tips(), standing(0), standing(1)]).toEqual([['Finish the goal at the top first.'], ['6/30', ''], ['', 'Locked']]);
  expect(await claim(player, DAYS, 'btnLogin')).toEqual({ [Item.boundDiamonds]: 20 });

  for (let times = 0; times < 3; times++) grantPackage(player.session, POUCH);
  await player.sees(DAYS, 'list', 0, 'btnFunc', /Claim/);
  expect(await claim(player, DAYS, 'list', 0, 'btnFunc')).toEqual({
    [Item.gold]: 30_000,
    [Item.breakthroughStone]: 60,
    [Item.recruitmentScroll]: 2,
  });
  expect([standing(0), standing(-1)]).toEqual([
    ['', 'Done for today'],
    ['30/30', ''],
  ]);
  await player.tap(DAYS, 'list', 0, 'btnFunc');
  expect([player.tips().at(-1), player.popups]).toEqual(['Done for today', [DAYS]]);

  await player.relogin({ hours: 7 });
  await openActivity(player, Act.openingPay);
  await player.tap(DAYS, 'list', 0, 'btnFunc');
  await player.sees('WndAddrmb');
  expect(standing(0)).toEqual(['0/30', '']);
});

road('no recharge is asked for a number of days that can no longer be reached', { level: 20 }, async (player) => {
  await comeBackAfter(player, 4);
  grantPackage(player.session, POUCH);
  await openActivity(player, Act.openingPay);
  // Five more days can follow this one.
  expect([0, 1, 2].map((row) => player.text(DAYS, 'list', row, 'lock'))).toEqual(['', 'Locked', 'Over']);
  await claim(player, DAYS, 'list', 0, 'btnFunc');
  await comeBackAfter(player, 5);
  await openActivity(player, Act.openingPay);
  player.tips();
  await player.tap(DAYS, 'list', 0, 'btnFunc');
  expect([player.text(DAYS, 'list', 0, 'day'), player.tips(), player.popups]).toEqual(['Day 3', ['Over'], [DAYS]]);
  await player.picture('too late for more days');
});

road(
  "the god king's hoard comes by mail, and has a gift each day",
  { level: 10, commands: ['pay 1', `actbegin ${THREE_GIFTS}`] },
  async (player) => {
    await openActivity(player, THREE_GIFTS);
    await player.tap(GIFTS, 'btnLogin');
    expect([player.gains(), player.shows(GIFTS, 'flagLogin')]).toEqual([{ [Item.boundDiamonds]: 20 }, false]);
    grantPackage(player.session, CASKET);
    await player.sees(GIFTS, /Sent by mail/);
    expect(mailbox.of(player.record).mails.at(-1)?.goods).toContainEqual({ itemType: Item.recruitmentScroll, amount: 10 });

    await player.relogin({ hours: 7 });
    await openActivity(player, THREE_GIFTS);
    await player.tap(GIFTS, 'btnTab1');
    expect([player.text(GIFTS, 'txt_addRmb'), player.shows(GIFTS, 'flagLogin')]).toEqual(['Recharged so far: 128 CNY', true]);
    await player.tap(GIFTS, 'btnFunc');
    await player.sees('WndRmbMain');
  },
);

road("the climber's prize waits for its floor", { level: 30, commands: ['pay 1'] }, async (player) => {
  await openActivity(player, TOWER_GIFT);
  await player.tap(GIFTS, 'btnFunc');
  expect(player.tips()).toEqual(['Pass floor 5 of the trial tower first.']);
  await player.picture('the prize');
  climbTo(player.session, MapType.trialTower, TOWER_FLOOR);
  await player.relogin();
  await openActivity(player, TOWER_GIFT);
  expect(await claim(player, GIFTS, 'btnFunc')).toEqual({
    [Item.gold]: 100_000,
    [Item.breakthroughStone]: 100,
    [Item.recruitmentScroll]: 5,
    [Item.heroChest]: 1,
  });
  await player.until(() => !player.items('WndMapEntrance', 'act_btn_list').some((row) => (row as { id: number }).id === TOWER_GIFT));
});
