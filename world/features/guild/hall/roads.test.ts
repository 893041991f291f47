import { expect } from 'vitest';
import { CONTRIBUTION } from '#game/ui/guild/home/guildRecords';
import { Attr } from '#wire/Attr';
import { Thing } from '#world/features/shop/goods/things';
import { takeMail } from '#world/features/social/mail/testing';
import { road } from '#world/game/testing/road';
import { HONOUR } from '../home/content';
import { leadGuild, openGuild, openInGuild } from '../home/testing';

const [HOME, HALL] = ['WndGuildMain', 'WndGuildHall'];
const { diamonds, gold } = Attr;

const founder = { level: 20, items: { [diamonds]: 250 }, attributes: { [Attr.vipLevel]: 3 }, prepare: leadGuild };

road('a build a day levels the guild up and earns a salary', founder, async (player) => {
  await openGuild(player);
  await player.until(() => player.hasDot(HOME, 'FlagPray'));
  await player.tap(HOME, 'btnGuildHall');
  await player.tap(HALL, 'btnBuild3');
  expect(player.gains()).toEqual({ [diamonds]: -200, [CONTRIBUTION]: 400, [HONOUR]: 50, [Thing.heroExp]: 10_000, [Thing.scroll]: 1 });
  expect([player.text(HALL, 'family_devote'), player.control(HALL, 'btnBuild1').enabled]).toEqual(['400', false]);
  expect(player.text(HALL, 'list_build', 0)).toMatch(/built a tower/);
  await player.pass({ days: 1 });
  await player.tap(HALL, 'btnBuild2');
  expect(player.gains()).toEqual({ [diamonds]: -50, [CONTRIBUTION]: 120, [HONOUR]: 20, [Thing.heroExp]: 3000 });
  await player.close(HALL);
  await player.until(() => !player.hasDot(HOME, 'FlagPray'));

  expect(player.hasDot(HOME, 'FlagUp')).toBe(true);
  await player.tap(HOME, 'BtnGuildUp');
  expect(player.hasDot(HOME, 'FlagUp')).toBe(false);
  expect([player.text(HOME, 'guildLev'), player.text(HOME, 'CurMember')]).toEqual(['2', '1/14']);
  await player.tap(HOME, 'btnActiveReward');
  await player.sees('WndGuildActiveReward');
  // 70 / 14 x 5 x 0.5 + 70 x 0.3
  expect(player.text('WndGuildActiveReward', 'reward_item')).toMatch(/33/);
  await player.pass('Mon 05:00');
  await player.closeAll();
  await takeMail(player, /Guild salary/);
  expect(player.gains()).toEqual({ [diamonds]: 33 });
});

road('the boxes that members have filled open in their order, once', { veteran: true }, async (player) => {
  await openInGuild(player, 'btnGuildHall');
  await player.tap(HALL, 'BoxEft2');
  expect(player.tips()).toEqual(['Claim the earlier gifts first.']);
  await player.picture('with full boxes');
  await player.tap(HALL, 'BoxEft1');
  await player.sees(HALL, 'btnBox1');
  await player.tap(HALL, 'BoxEft2');
  expect(player.gains()).toEqual({ [gold]: 10_000, [CONTRIBUTION]: 60, [Thing.stone]: 10 });
  await player.relogin();
  await openInGuild(player, 'btnGuildHall');
  await player.tap(HALL, 'btnBox2');
  expect(player.gains()).toEqual({});
});
