import { expect } from 'vitest';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { CreateActivityReceiveGift, OnActivityReceiveGiftRet } from '#wire/Msgh5new';
import { countDeed } from '#world/game/deeds';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { tapEntrance } from '../frame/testing';
import { TICKET, WEEKS } from './weeks';

const CARNIVAL = 'WndOpenServiceCarnival';

const openCarnival = (player: Gamer, func: number = Func.carnival4200) => tapEntrance(player, 'sk_get_way', func);

async function claimTwo(player: Gamer, tag: number): Promise<void> {
  await player.tap(CARNIVAL, `btnTag${tag}`);
  for (const _ of [1, 2]) {
    await player.tap(CARNIVAL, 'list', 0, 'btnBlue');
    await player.closeRewards();
  }
}

road('tasks are gone to, done and claimed, and six of them open a chest', { level: 10, map: 100006, serverAge: 0 }, async (player) => {
  await openCarnival(player);
  await player.tap(CARNIVAL, 'btnTag3');
  await player.tap(CARNIVAL, 'list', /Recruit 5 /, 'btn');
  await player.until(() => !player.windows.includes(CARNIVAL));
  countDeed(player.session, 'heroDrawn', 10);
  countDeed(player.session, 'recharged', 60);
  await player.relogin();

  await openCarnival(player);
  await player.tap(CARNIVAL, 'btnTag2');
  expect(player.text(CARNIVAL, 'list', 1, 'desc')).toBe('6/6');
  await player.picture('with tasks to claim');
  await claimTwo(player, 2);
  expect(player.gains()).toEqual({ [Item.diamonds]: 60, [Item.gold]: 30_000 });
  await claimTwo(player, 1);
  await claimTwo(player, 3);
  player.gains();
  await player.tap(CARNIVAL, 'BoxEft0');
  await player.closeRewards();
  expect([player.gains(), player.text(CARNIVAL, 'bar_num')]).toEqual([{ [Item.diamonds]: 100, [TICKET]: 2 }, '6']);

  await player.relogin();
  await openCarnival(player);
  await player.tap(CARNIVAL, 'btnTag1');
  await player.tap(CARNIVAL, 'list', 0, 'btn');
  expect([player.tips(), player.gains()]).toEqual([['Claimed'], {}]);
});

road(
  'goods sell out, tomorrow is previewed, later days are closed',
  { level: 10, serverAge: 0, items: { [Item.diamonds]: 500 } },
  async (player) => {
    await openCarnival(player);
    await player.tap(CARNIVAL, 'btnTag4');
    await player.picture('the shop');
    const list = player.control(CARNIVAL, 'list') as DataGroup;
    list.scrollV = 50;
    await player.tap(CARNIVAL, 'list', /Bargain/, 'btn');
    expect([player.gains(), list.scrollV]).toEqual([{ [Item.diamonds]: -1, [Item.gold]: 20_000 }, 50]);
    await player.tap(CARNIVAL, 'list', 0, 'btn');
    expect(player.gains()).toEqual({ [Item.diamonds]: -100, [Item.recruitmentScroll]: 2, [TICKET]: 1 });
    player.tips();
    await player.tap(CARNIVAL, 'list', 1, 'btn');
    await player.tap(CARNIVAL, 'btnDay3');
    expect([player.tips(), player.gains()]).toEqual([['This is sold out.', 'This day has not begun yet.'], {}]);
    await player.tap(CARNIVAL, 'btnDay2');
    await player.sees('WndOpenServiceCarnivalPreview', /In the shop/);

    const bob = player.meet('bob', { level: 40 });
    const lineId = WEEKS[0].tasks.findLast(({ title }) => title.includes('team level'))?.lineId ?? 0;
    expect(bob.say(CreateActivityReceiveGift, { lineId }).heard(OnActivityReceiveGiftRet)).toEqual([{ lineId, ok: 0 }]);
  },
);

road(
  'the lucky board gives each prize once, for more and more tickets',
  { level: 10, serverAge: 0, items: { [TICKET]: 45 } },
  async (player) => {
    await openCarnival(player);
    await player.tap(CARNIVAL, 'btn1');
    for (let draw = 1; draw <= 10; draw++) {
      await player.tap(CARNIVAL, 'btnaward');
      if (draw < 10) await player.tap(CARNIVAL, 'btnaward');
      // Whoever leaves the board before the highlight stops sees at once what he has won.
      if (draw === 5) await player.tap(CARNIVAL, 'btn0');
      await player.closeRewards();
      if (draw === 5) await player.tap(CARNIVAL, 'btn1');
      if (draw === 3) await player.picture('the lucky board');
    }
    expect(player.gains()).toEqual({ ...Object.fromEntries(WEEKS[0].prizes), [Item.diamonds]: 400, [TICKET]: -45 });
    player.tips();
    await player.tap(CARNIVAL, 'btnaward');
    expect(player.tips()).toEqual(['You have made all draws of this week.']);
  },
);

road('an older server is in a later week, which closes when it is over', { level: 10, serverAge: 13 }, async (player) => {
  await openCarnival(player, Func.carnival4000);
  await player.sees(CARNIVAL, /Log in on day 14/);
  await player.pass({ days: 1 });
  expect(await player.confirm()).toMatch(/is over/);
  await player.until(() => !player.windows.includes(CARNIVAL));
  await openCarnival(player, Func.carnival4100);
  await player.tap(CARNIVAL, 'btn1');
  await player.sees(CARNIVAL, /Free/);
});

road('the lucky board takes the last tickets a day longer', { level: 10, serverAge: 28, items: { [TICKET]: 1 } }, async (player) => {
  await openCarnival(player, Func.carnival4300);
  await player.tap(CARNIVAL, 'btn1');
  for (const tickets of [0, -1]) {
    await player.tap(CARNIVAL, 'btnaward');
    await player.closeRewards();
    expect(player.gains()[TICKET] ?? 0).toBe(tickets);
  }
});
