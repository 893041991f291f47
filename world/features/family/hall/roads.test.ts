import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { takeMail } from '#world/features/social/mail/testing';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { opener, road } from '#world/game/testing/road';
import { membership } from '../league/league';
import { openInFamily } from '../league/testing';

const HALL = 'WndFamilyHall2';

road('one prayer a day, and the boxes in their order', { level: 30, items: { [Item.diamonds]: 100 } }, async (player) => {
  await openInFamily(player, 'btnHall');
  await player.settle(HALL);
  expect([player.text(HALL, 'costNum3'), player.text(HALL, 'box_build_val')]).toEqual(['From VIP 2', 'Activity today: 90']);
  expect(player.shows(HALL, 'flagBuild2')).toBe(true);
  await player.tap(HALL, 'btnBuild2');
  expect(player.shows(HALL, 'flagBuild2')).toBe(false);
  expect(player.gains()).toEqual({ [Item.diamonds]: -50, [Item.merit]: 60, [Item.voucher]: 30, [Item.familyCrest]: 45 });
  expect([player.text(HALL, 'family_devote'), player.text(HALL, 'box_build_val')]).toEqual(['60', 'Activity today: 100']);
  expect(player.rows(HALL, 'list_build')[0]).toContain(player.record.name);

  player.tips();
  await player.tap(HALL, 'BoxEft2');
  expect([player.tips(), player.gains()]).toEqual([['Claim the earlier gifts first.'], {}]);
  for (const [box, goods] of [{ [Item.gold]: 10_000 }, { [Item.contribution]: 60, [Item.breakthroughStone]: 10 }].entries()) {
    await player.tap(HALL, `BoxEft${box + 1}`);
    await player.sees(HALL, `btnBox${box + 1}`);
    expect(player.shows(HALL, `flagBox${box + 1}`)).toBe(false);
    expect(player.gains()).toMatchObject(goods);
  }

  await player.relogin();
  await openInFamily(player, 'btnHall');
  await player.settle(HALL);
  expect([player.control(HALL, 'btnBuild1').enabled, player.shows(HALL, 'flagBox2'), player.shows(HALL, 'flagBox3')]).toEqual([
    false,
    false,
    true,
  ]);

  // A claim that the server refuses opens no chest.
  membership.of(player.record).hallBoxes = 3;
  await player.tap(HALL, 'BoxEft3');
  await player.wait(3000);
  expect([player.gains(), player.shows(HALL, 'btnBox3')]).toEqual([{}, false]);

  await player.pass({ days: 1 });
  await player.until(() => player.control(HALL, 'btnBuild1').enabled);
});

const hasStarredUp = { level: 30, serverAge: 6, prepare: (actor: Actor) => countDeed(actor, 'heroStarredUp') };

road('full boxes, and the offers of the last day, come by mail if nobody claims them', hasStarredUp, async (player) => {
  await openInFamily(player, 'btnHall');
  await player.tap(HALL, 'btnBuild1');
  player.gains();
  await player.pass({ days: 1 });
  await player.closeAll();
  await takeMail(player, /Unclaimed rewards/);
  expect(player.gains()).toMatchObject({ [Item.contribution]: 60, [Item.familyCrest]: 50 });
});

opener('WndFamilyHallRecord', async (player) => {
  await openInFamily(player, 'btnHall');
  await player.tap(HALL, 'btnRecord');
  await player.sees('WndFamilyHallRecord', /laid some bricks/);
});
