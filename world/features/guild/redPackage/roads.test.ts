import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { openInGuild } from '../home/testing';
import { redPackages } from './packages';

const [LIST, OPENED, BUTTON] = ['WndGuildRedPackage', 'WndGuildRedPackageOpen', 'WndGuildRedPackageButton'];

road('the package of a recharge is sent, and another is opened once', { veteran: true }, async (player) => {
  await player.command('pay 2');
  await openInGuild(player, 'btnRedPackage');
  await player.picture('with one to send');
  await player.tap(LIST, 'list_my', 0, 'group');
  await player.tap('WndGuildRedPackageUplev', 'btnPut');
  await player.close(LIST);

  await player.pass({ minutes: 1 });
  await player.wait(500);
  await player.tap(BUTTON, 'group');
  await player.settle(OPENED);
  const favour = redPackages.of(player.server).all.at(-1);
  expect(player.gains()).toEqual({ [Item.diamonds]: favour?.shares[0] });
  expect(player.text(OPENED, 'list', 0)).toContain(player.record.name);

  await player.relogin();
  await openInGuild(player, 'btnRedPackage');
  await player.tap(LIST, 'list_all', /Opened/, 'group');
  await player.sees(OPENED, 'g_itemw');
  expect([player.gains(), player.text(LIST, 'get_num')]).toEqual([{}, '1/6']);
  await player.close(OPENED);
  await player.tap(LIST, 'list_my', 0, 'group');
  await player.settle(OPENED);
  await player.picture('after others');
  expect(player.rows(OPENED, 'list')).toHaveLength(4);
});

road('the announcement of a package goes when it is opened from the list', { veteran: true }, async (player) => {
  await player.command('pay 2');
  await openInGuild(player, 'btnRedPackage');
  await player.tap(LIST, 'list_my', 0, 'group');
  await player.tap('WndGuildRedPackageUplev', 'btnPut');
  await player.sees(BUTTON, 'group');
  await player.tap(LIST, 'list_my', 0, 'group');
  await player.settle(OPENED);
  expect(player.windows).not.toContain(BUTTON);
});

road('the dot goes out with the last package that can be opened', { veteran: true }, async (player) => {
  await openInGuild(player, 'btnRedPackage');
  expect(player.hasDot('WndGuildMain', 'flag_redpackage')).toBe(true);
  await player.tap(LIST, 'list_all', 0, 'group');
  await player.close(OPENED);
  await player.close(LIST);
  expect(player.gains()).toEqual({ [Item.diamonds]: redPackages.of(player.server).all[0].shares[0] });
  await player.until(() => !player.hasDot('WndGuildMain', 'flag_redpackage'));
});

road('a pull at the list brings older packages, however few it shows', { veteran: true }, async (player) => {
  await openInGuild(player, 'btnRedPackage');
  await player.tap(LIST, 'list_all', 0, 'group');
  await player.close(OPENED);
  await player.relogin({ days: 2 });
  await player.decline(); // The treasure chest has filled meanwhile.
  await openInGuild(player, 'btnRedPackage');
  const shown = () => player.rows(LIST, 'list_all').length;
  const before = shown();
  await player.drag([LIST, 'scr_all'], { dy: -500 });
  await player.until(() => shown() > before);
});
