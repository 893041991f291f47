import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { grantPackage } from '../../shop/pay/orders';
import { openActivity } from '../frame/testing';
import { claim } from '../packs/testing';
import { WHOLE_EVENT } from './activities';

const PAGE = 'WndActNewRole';

road("a new role's days count one by one, and the last is for claims", { level: 10, commands: ['pay 1'] }, async (player) => {
  const column = (part: string) => [0, 1, 2].map((row) => player.text(PAGE, 'DataList', row, part));
  await player.relogin({ hours: 7 });
  await openActivity(player, WHOLE_EVENT);
  await player.tap(PAGE, 'gLogin');
  expect([player.gains(), player.shows(PAGE, 'imgGet')]).toEqual([{ [Item.gold]: 10_000 }, true]);
  expect(column('btnFunc')).toEqual(['Recharge', 'Not yet', 'Not yet']);
  expect(column('lock')).toEqual([expect.stringMatching(/^22h/), 'Still to come', 'Still to come']);
  grantPackage(player.session, 1);
  await player.sees(PAGE, 'DataList', 0, /60\/60/);
  await player.picture('the first day');

  await player.relogin({ days: 3 });
  await player.decline(); // The idle chest has filled meanwhile.
  await openActivity(player, WHOLE_EVENT);
  expect(await claim(player, PAGE, 'DataList', 0, 'btnFunc')).toEqual({
    [Item.gold]: 30_000,
    [Item.breakthroughStone]: 60,
    [Item.recruitmentScroll]: 2,
  });
  expect([column('lock'), player.control(PAGE, 'DataList', 2, 'btnFunc').enabled]).toEqual([['Over', 'Over', 'Over'], false]);
  await player.tap(PAGE, 'gLogin');
  await player.close(PAGE);
  await player.until(() => !player.hasDot('WndMapEntrance', 'act_btn_list', { id: WHOLE_EVENT }));
});
