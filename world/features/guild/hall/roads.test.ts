import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { takeMail } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import { road } from '#world/game/testing/road';
import { foundGuild, rankedGuilds } from '../home/guilds';
import { leadGuild, openGuild, openInGuild } from '../home/testing';

const [HOME, HALL] = ['WndGuildMain', 'WndGuildHall'];

const founder = { level: 20, items: { [Item.diamonds]: 250 }, attributes: { [Attr.vipLevel]: 3 }, prepare: leadGuild };

road('a build a day levels the guild up and earns a salary', founder, async (player) => {
  await openGuild(player);
  await player.until(() => player.hasDot(HOME, 'FlagPray'));
  await player.tap(HOME, 'btnGuildHall');
  await player.tap(HALL, 'btnBuild3');
  expect(player.gains()).toEqual({
    [Item.diamonds]: -200,
    [Item.contribution]: 400,
    [Item.guildHonour]: 50,
    [Item.heroExperience]: 10_000,
    [Item.recruitmentScroll]: 1,
  });
  expect([player.text(HALL, 'family_devote'), player.control(HALL, 'btnBuild1').enabled]).toEqual(['400', false]);
  expect(player.text(HALL, 'list_build', 0)).toMatch(/built a tower/);
  await player.pass({ days: 1 });
  await player.tap(HALL, 'btnBuild2');
  expect(player.gains()).toEqual({ [Item.diamonds]: -50, [Item.contribution]: 120, [Item.guildHonour]: 20, [Item.heroExperience]: 3000 });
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
  await player.until(() => player.text('WndGuildActiveReward', 'reward_item') === '0');
  await player.closeAll();
  await takeMail(player, /Guild salary/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 33 });
});

/** Leads a guild that is one point ahead of the next one, and 11 ahead of the one after that. */
function leadSecondGuild(actor: Actor): void {
  const [, { level, points }] = rankedGuilds(actor.server);
  foundGuild(actor, 'Pioneers', { level, points: points + 1 });
}

road('a guild that others overtake sees its new place at once', { level: 20, prepare: leadSecondGuild }, async (player) => {
  await openGuild(player);
  await player.pass('Tue 08:59');
  expect(player.text(HOME, 'guildPos')).toBe('2');
  await player.pass('Tue 09:00');
  await player.sees(HOME, 'guildPos', /^4$/);
});

road('the boxes that members have filled open in their order, once', { veteran: true }, async (player) => {
  await openInGuild(player, 'btnGuildHall');
  await player.tap(HALL, 'BoxEft2');
  expect(player.tips()).toEqual(['Claim the earlier gifts first.']);
  await player.picture('with full boxes');
  await player.tap(HALL, 'BoxEft1');
  await player.sees(HALL, 'btnBox1');
  await player.tap(HALL, 'BoxEft2');
  expect(player.gains()).toEqual({ [Item.gold]: 10_000, [Item.contribution]: 60, [Item.breakthroughStone]: 10 });
  await player.relogin();
  await openInGuild(player, 'btnGuildHall');
  await player.tap(HALL, 'btnBox2');
  expect(player.gains()).toEqual({});
});

/** A week after the Guild Week, which pays for a build, too. */
const quietDay = { veteran: true, serverAge: 78 };

road('who leaves his guild gets the full boxes by mail', quietDay, async (player) => {
  await openInGuild(player, 'btnGuildHall');
  await player.tap(HALL, 'btnBuild1');
  await player.tap(HALL, 'BoxEft1');
  await player.close(HALL);
  await player.tap(HOME, 'btnGuildMember');
  player.gains();
  await player.tap('WndGuildMember', 'list', { idMember: player.record.id }, 'btnAffair');
  await player.tap('WndGuildAffair', /Leave/);
  await player.confirm();
  await player.closeAll();
  await takeMail(player, /Guild Hall/);
  expect(player.gains()).toEqual({ [Item.contribution]: 60, [Item.breakthroughStone]: 10 });
});

road('full boxes and finished commissions come by mail if nobody claims them', quietDay, async (player) => {
  await openInGuild(player, 'btnGuildHall');
  await player.tap(HALL, 'btnBuild1');
  player.gains();
  await player.pass({ days: 1 });
  await player.closeAll();
  await takeMail(player, /Unclaimed rewards/);
  expect(player.gains()).toMatchObject({ [Item.contribution]: 80, [Item.guildHonour]: 5 });
});
