import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { takeMail } from '#world/features/social/mail/testing';
import { road } from '#world/game/testing/road';
import { membersOf } from '../league/league';
import { HOME, openInFamily } from '../league/testing';

const BOX = 'WndLeagueBox';

road(
  "at a stage's end the level rises, the box is claimed once and the fund is shared",
  { level: 30, serverAge: 6, time: 'Mon 23:00' },
  async (player) => {
    await openInFamily(player, 'btnBox');
    await player.command('familypoints 60');
    await player.sees(BOX, /The stage ends in/);
    expect([player.text(BOX, 'boxDesc'), ...['btnGet', 'btnChgLeft'].map((part) => player.shows(BOX, part))]).toEqual([
      'Stage 1, box 2',
      false,
      false,
    ]);
    await player.tap(BOX, 'btnDetail');
    await player.tap('WndLeagueBoxDetail', 'btnNext');
    expect([player.text('WndLeagueBoxDetail', 'curRank'), player.control('WndLeagueBoxDetail', 'btnNext').enabled]).toEqual([
      'Opens with 12740 points',
      false,
    ]);
    await player.picture('the last box');
    await player.close('WndLeagueBoxDetail');
    await player.close('WndLeagueBoxMain');
    expect(player.popups).toEqual([HOME]);

    await player.relogin({ hours: 2 });
    await openInFamily(player, 'btnBox');
    expect(player.text(HOME, 'leagueLev0')).toBe('2');
    await player.until(() => player.shows(BOX, 'flag0'));
    await player.tap(BOX, 'btnChgLeft');
    await player.picture('to be claimed');
    await player.tap(BOX, 'btnGet');
    expect(player.gains()).toEqual({ [Item.diamonds]: 100, [Item.familyCrest]: 200, [Item.breakthroughStone]: 40 });
    await player.tap(BOX, 'btnGet');
    expect([player.gains(), player.tips().at(-1)]).toEqual([{}, 'You have claimed this box.']);
    await player.until(() => !player.shows(BOX, 'flag0') && !player.shows(HOME, 'FlagStorage'));

    await player.relogin();
    await takeMail(player, /Family fund/);
    expect(player.gains()).toEqual({ [Item.diamonds]: Math.floor(2000 / membersOf(player.server).length) });
  },
);

road('a year on, stages still end, leave a box and share the fund', { level: 30, serverAge: 359, time: 'Mon 23:00' }, async (player) => {
  await openInFamily(player, 'btnBox');
  await player.command('familypoints 60');
  await player.sees(BOX, /The stage ends in/);
  await player.relogin({ hours: 2 });
  await openInFamily(player, 'btnBox');
  expect([player.text(HOME, 'leagueLev0'), player.text(HOME, 'lbl_time')]).toEqual(['9', expect.stringMatching(/^59d /)]);
  await player.until(() => player.shows(BOX, 'flag0'));
  await player.tap(BOX, 'btnChgLeft');
  await player.tap(BOX, 'btnGet');
  expect(player.gains()).toEqual({ [Item.diamonds]: 250, [Item.familyCrest]: 500, [Item.breakthroughStone]: 100 });
  await takeMail(player, /Family fund/);
  expect(player.gains()).toEqual({ [Item.diamonds]: Math.floor(5000 / membersOf(player.server).length) });

  // Hardly anybody has earned a share of the new stage yet.
  await openInFamily(player, 'btnFund');
  await player.sees('WndAuctionFund', /^4000$/);
  expect(player.text('WndAuctionFund', 'expect_num')).toBe(String(Math.floor(4000 / membersOf(player.server).length)));
});
