import { expect } from 'vitest';
import { WEEK_S } from '#platform/time/durations';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { countDeed } from '#world/game/deeds';
import { residentsOf } from '#world/game/residents';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { addMember, foundGuild, ownGuild, removeMember } from '../../guild/home/guilds';
import { addToTally } from '../../guild/home/tally';
import { leadGuild, openInGuild } from '../../guild/home/testing';
import { takeMail } from '../../social/mail/testing';
import { fightThrough } from '../bosses/testing';
import { leaveOnly, openActivity, tapTab } from '../frame/testing';
import { countsOf } from './guildWeek';

const [RACE, SPRING] = ['WndAct_OpenServerGuild', 'WndAct_AchievementMember'];
const FIRST_LINE = { [Item.diamonds]: 20, [Item.contribution]: 100 };

async function claim(player: Gamer, ...row: (string | number | RegExp)[]): Promise<void> {
  player.gains();
  await player.tap(row[0] as string, ...row.slice(1), 'btnDo');
  await player.closeRewards();
  expect(player.gains()).toEqual(FIRST_LINE);
}

const founder = { level: 30, serverAge: 2, prepare: leadGuild, items: { [Item.gold]: 1_000_000 } };

road('a founder claims the tasks of the competition, and sees his guild ranked', founder, async (player) => {
  await openActivity(player, 628);
  await claim(player, RACE, 'list_create', 0);
  expect(player.text(RACE, 'list_create', 0, 'title')).toMatch(/level 2/);

  await tapTab(player, 'WndActMainNormal', 634);
  await player.tap(RACE, 'list_actinfo', 0, 'btnDo');
  await player.tap('WndGuildHall', 'btnBuild1');
  await player.closeAll();
  await openActivity(player, 628);
  await player.picture('a list');
  await claim(player, RACE, 'list_actinfo', 0);

  await tapTab(player, 'WndActMainNormal', 632);
  await player.tap(RACE, 'list_task', 0, 'btnDo');
  await player.tap('WndGuildBossFight', 'btnFight');
  await fightThrough(player);
  await player.relogin();
  await openActivity(player, 628);
  for (const actId of [640, 632]) {
    await tapTab(player, 'WndActMainNormal', actId);
    await player.sees(RACE, 'list_toptenz', /Pioneers/);
    expect(player.text(RACE, 'my_pos')).toMatch(/^\d+$/);
    await player.picture(`ranking ${actId}`);
  }
});

road('whoever has left the guild counts for it no more, nor it for him, and the pages say so', founder, async (player) => {
  await openInGuild(player, 'btnGuildHall');
  await player.tap('WndGuildHall', 'btnBuild1');
  await player.closeAll();
  const guild = ownGuild(player.session);
  const [member] = residentsOf(player.server);
  addMember(guild, member);
  removeMember(guild, member);
  countDeed(player.session, 'battleFought', 1, MapType.guildBoss);
  await openActivity(player, 628);
  expect(player.text(RACE, 'list_create', /Gather 2/, 'btnDo')).toBe('Go');
  const shown = async () => {
    const texts: string[] = [];
    for (const [actId, list] of [
      [634, 'list_actinfo'],
      [632, 'list_task'],
    ] as const) {
      await tapTab(player, 'WndActMainNormal', actId);
      texts.push(player.text(RACE, list, 0, 'btnDo'));
    }
    return texts;
  };
  expect(await shown()).toEqual(['Claim', 'Claim']);
  removeMember(guild, player.session);
  expect(await shown()).toEqual(['Go', 'Go']);
});

road('the race by guild levels pays every member by place and job', { ...founder, serverAge: 13, time: 'Mon 23:50' }, async (player) => {
  await player.pass({ minutes: 11 });
  await takeMail(player, /Guild levels/);
  expect(player.gains()).toEqual({ [Item.diamonds]: 60, [Item.contribution]: 120 });
});

road('the spring tasks are claimed in each of their groups, once', { level: 30, prepare: leadGuild }, async (player) => {
  await openActivity(player, 2700);
  await player.tap(SPRING, 'DataList', 0, 'btnDo');
  for (const _ of [1, 2]) {
    await player.tap('WndActYearBossChallenge', 'btnFight');
    await fightThrough(player);
  }
  for (const actId of [2700, 10615, 10619]) {
    await tapTab(player, 'WndActMainSpring', actId);
    await player.picture(`group ${actId}`);
    await claim(player, SPRING, 'DataList', 0);
  }
  expect(player.shows(SPRING, 'flag1')).toBe(false);

  await player.relogin();
  await openActivity(player, 2700);
  await player.sees(SPRING, 'DataList', -1, 'img_done');
});

road(
  'what a guild has done counts on over Monday, and the mail brings what is left at the end of its Guild Week',
  {
    level: 30,
    time: 'Sun 18:00',
    // The Guild Week has begun on Wednesday.
    serverAge: 4,
    prepare(actor) {
      const guild = foundGuild(actor, 'Pioneers');
      countDeed(actor, 'battleFought', 6, MapType.yearBoss);
      countDeed(actor, 'guildRedPackageTaken', 1);
      addToTally(guild.builds, actor.now, 5);
      addToTally(guild.seniorBuilds, actor.now, 1);
    },
  },
  async (player) => {
    await player.pass('Mon 18:00');
    countDeed(player.session, 'battleFought', 1, MapType.yearBoss);
    await openActivity(player, 628);
    await claim(player, RACE, 'list_create', /Senior builds/);
    await player.tap('WndActBack', 'btnActBack');
    await openActivity(player, 2700);
    expect(player.text(SPRING, 'DataList', 2, 'prg_num')).toBe('7/14');
    await claim(player, SPRING, 'DataList', 0);
    await player.tap(SPRING, 'btn2');
    await claim(player, SPRING, 'DataList', 0);

    await player.pass('Tue 23:50');
    leaveOnly(player, 2700, 2701, 2702);
    await player.pass({ minutes: 11 });
    await takeMail(player, /Guild Week/);
    expect(player.gains()).toEqual({ [Item.diamonds]: 40 + 20, [Item.contribution]: 200 + 100 });

    await player.pass({ days: 7 });
    await openActivity(player, 2700);
    expect(player.text(SPRING, 'DataList', 0, 'prg_num')).toBe('0/2');
  },
);

road(
  'in a world from before the Guild Weeks were counted, none has what the guild did weeks ago',
  {
    level: 30,
    prepare(actor) {
      const fights = countsOf(actor.server, foundGuild(actor, 'Pioneers')).beastFights;
      Object.assign(fights, { week: 9, total: 9, at: actor.now - 2 * WEEK_S });
      delete actor.server.realm.parts['activity/guildTasks/week'];
    },
  },
  async (player) => {
    await openActivity(player, 2700);
    expect(player.text(SPRING, 'DataList', 0, 'prg_num')).toBe('0/2');
  },
);
