import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import { FIRST_MAP } from '#world/content/tables/maps';
import { countDeed } from '#world/game/deeds';
import { setAttribute } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { setUserRecord, userRecordOf } from '../../activity/frame/server';

const TASKS = 'WndQQWithdrawal_CheckPoint';
const WALLET = 'WndQQWithdrawal_Wallet';
const HISTORY = 'WndQQWithdrawal_Detail';

const launchedWith = (qqQuery: Record<string, string>) => ({ host: 'qq', page: { boot: { qqQuery } } }) as const;
const amounts = (player: Gamer) => ['canGet', 'hasGet', 'btnGet'].map((part) => player.text(TASKS, part));

async function claim(player: Gamer, task: RegExp): Promise<string> {
  await player.tap(TASKS, 'List', task, 'btnDo');
  await player.sees('WndQQWithdrawal_Finish');
  const paid = player.text('WndQQWithdrawal_Finish', 'money');
  await player.tap('WndQQWithdrawal_Finish', 'btnOK');
  return paid;
}

road(
  'a player from the promotion claims cash tasks, and withdraws what his level allows',
  {
    level: 10,
    map: FIRST_MAP + 8,
    prepare: (actor) => countDeed(actor, 'dayPlayed', 6),
    ...launchedWith({ springMod: '2', springActiveNum: '1' }),
  },
  async (player) => {
    await player.tap('WndQQWithdrawal_First', 'btnOK');
    await player.tap(TASKS, 'btnGet');
    expect(player.tips()).toContain('There is nothing to withdraw.');
    expect(await claim(player, /Claim/)).toBe('¥0.3');
    setAttribute(player.session, Attr.highestMap, FIRST_MAP + 9);
    await player.sees(TASKS, 'Flag1');
    await player.tap(TASKS, 'btnTab1');
    expect(await claim(player, /map 10/)).toBe('¥0.5');
    expect([...amounts(player), player.text(TASKS, 'num')]).toEqual([
      '¥0.8',
      '¥0',
      'Withdraw (Lv.10: ¥0.6 in all)',
      '1 of 2 done, ¥1.5 still to claim',
    ]);

    await player.tap(TASKS, 'btnWallet');
    await player.tap(WALLET, 'btnGet');
    await player.sees('WndQQWithdrawal_Num', /¥0.6/);
    await player.tap('WndQQWithdrawal_Num', 'btnOK');
    expect(amounts(player)).toEqual(['¥0.2', '¥0.6', 'Withdraw (Lv.20: ¥1 in all)']);
    await player.tap(WALLET, 'btnGet');
    expect(player.tips()).toContain('Reach level 20 to withdraw more.');

    await player.relogin();
    await player.sees('WndQQWithdrawal_First');
    await player.closeAll();
    await player.tap('WndBattleInfo', 'btnQQWithdrawal');
    await player.tap(TASKS, 'btnDetail');
    await player.sees(HISTORY, /¥0.6/);
    await player.tap(HISTORY, 'btnTab1');
    expect([player.rows(HISTORY, 'List').length, player.gains()]).toEqual([2, {}]);

    // His seventh day begins.
    expect(player.shows('WndBattleInfo', 'flag_QQWithdrawal')).toBe(false);
    await player.pass({ days: 1 });
    await player.until(() => player.shows('WndBattleInfo', 'flag_QQWithdrawal'));
  },
);

road('a refused withdrawal is not announced by the next claim', { veteran: true }, async (player) => {
  await player.tap('WndBattleInfo', 'btnQQWithdrawal');
  await claim(player, /Invite a friend/);
  // The client does not know that the balance is empty.
  Object.assign(userRecordOf(player.session, UserRecord.taskWithdrawal), { 3: 0 });
  await player.tap(TASKS, 'btnGet');
  await player.tap(TASKS, 'btnTab1');
  await claim(player, /map 10/);
  expect([player.windows.includes('WndQQWithdrawal_Num'), player.text(TASKS, 'hasGet')]).toEqual([false, '¥0']);
});

road(
  'a finished tab folds its tasks',
  { veteran: true, attributes: { [Attr.vipLevel]: 3 }, prepare: (actor) => setUserRecord(actor, UserRecord.taskWithdrawal, { 2: 300 }) },
  async (player) => {
    await player.tap('WndBattleInfo', 'btnQQWithdrawal');
    await player.tap(TASKS, 'btnTab3');
    await claim(player, /VIP 3/);
    await player.tap(TASKS, 'btnAll');
    await player.picture('all done');
    expect([player.shows(TASKS, 'gTask'), player.text(TASKS, 'allGet')]).toEqual([false, '¥3']);
    await player.tap(TASKS, 'btnRule3');
    await player.settle('WndQQWithdrawal_ddz');
  },
);

road('the coupons of the promotion are given once', launchedWith({ act: 'coupons' }), async (player) => {
  await player.closeRewards();
  expect(player.has(Item.diamonds)).toBeGreaterThanOrEqual(50);
  player.gains();
  await player.relogin();
  expect([player.gains(), player.popups]).toEqual([{}, []]);
});

road('the red envelope of the promotion is given once', { veteran: true, ...launchedWith({ springMod: '1' }) }, async (player) => {
  await player.relogin();
  await player.tap('WndBattleInfo', 'btnQQWithdrawal');
  await player.sees(TASKS, /Worth ¥0.88/);
  expect(player.text(TASKS, 'getNum')).toBe('Red envelopes: 1');
});
