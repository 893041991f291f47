import { expect } from 'vitest';
import type { s_skin_lottery_award_item } from '#game/data/tables/s_skin_lottery_award';
import { ZxSkinLotteryMgr } from '#game/ui/activity/skinLottery/ZxSkinLotteryMgr';
import { Item } from '#wire/Item';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { balanceOf } from '../draws/testing';
import { openActivity } from '../frame/testing';
import { SKIN_LOTTERY } from './activities';

const [PAGE, CHOICE] = ['WndAct_SkinLottery', 'WndAct_SkinLotteryChoice'];

const marked = (player: Gamer): number => Array.from({ length: 16 }).filter((_, i) => player.shows(PAGE, `pick${i + 1}`)).length;

/** The last rows have no skins. A won skin would open its own window. */
async function layBoard(player: Gamer): Promise<void> {
  await player.tap(PAGE, 'btnLotteryfree');
  for (const row of [15, 14, 13]) await player.tap(CHOICE, 'DataList', row);
  await player.tap(CHOICE, 'btnConfirm');
  await player.confirm();
}

road('a board is laid, drawn from and reset', { level: 20, items: { [Item.wardrobeTicket]: 7, [Item.diamonds]: 200 } }, async (player) => {
  await openActivity(player, SKIN_LOTTERY);
  await player.tap(PAGE, 'btnCost');
  expect(player.tips()).toEqual(['There is no board to reset.']);
  await layBoard(player);
  await player.tap(PAGE, 'btnLotteryfree');
  await player.tap('WndBuyLotteryCost', 'btnAdd10');
  expect(player.text('WndBuyLotteryCost', 'OpenNum')).toBe('6');
  await player.tap('WndBuyLotteryCost', 'OpenOkBt');
  expect(marked(player)).toBe(0);
  await player.closeRewards();
  expect([marked(player), player.gains()]).toEqual([3, balanceOf(ZxSkinLotteryMgr.Ins.getResultList(), { [Item.wardrobeTicket]: 6 })]);

  await player.relogin();
  await openActivity(player, SKIN_LOTTERY);
  await player.picture('with three prizes drawn');
  expect(marked(player)).toBe(3);
  await player.tap(PAGE, 'btnCost');
  await player.confirm();
  expect([marked(player), player.gains(), player.text(PAGE, 'btnLotteryfree')]).toEqual([0, { [Item.diamonds]: -200 }, 'Choose prizes']);

  await layBoard(player);
  await player.tap(PAGE, 'btnReset');
  await player.confirm();
  await layBoard(player);
  expect([player.gains(), player.control(PAGE, 'btnReset').enabled, player.text(PAGE, 'flush')]).toEqual([
    {},
    false,
    expect.stringMatching(/^23:59/),
  ]);
  await player.tap(PAGE, 'award');
  expect(player.rows('WndAct_SkinLotteryAward', 'list_award').filter((row) => !/ \d+%$/.test(row))).toEqual([]);
  await player.tap('WndAct_SkinLotteryAward', 'btnTab2');
  expect(player.rows('WndAct_SkinLotteryAward', 'list_award')[0]).toContain('10-30');
});

const SKINS: readonly number[] = [Item.knightOfTheDawn, Item.queenOfTheThaw, Item.moonlitFox];
road('a skin that was got elsewhere is not drawn from the board', { level: 20, items: { [Item.wardrobeTicket]: 32 } }, async (player) => {
  await openActivity(player, SKIN_LOTTERY);
  await player.tap(PAGE, 'btnLotteryfree');
  await player.tap(CHOICE, 'DataList', ({ sk_item_type }: s_skin_lottery_award_item) => SKINS.includes(sk_item_type));
  for (const row of [15, 14]) await player.tap(CHOICE, 'DataList', row);
  await player.tap(CHOICE, 'btnConfirm');
  await player.confirm();
  for (const skin of SKINS) await player.command(`additem ${skin} 1`);
  await player.tap(PAGE, 'btnLotteryfree');
  for (let n = 0; n < 3; n++) await player.tap('WndBuyLotteryCost', 'btnAdd10');
  await player.tap('WndBuyLotteryCost', 'OpenOkBt');
  await player.closeRewards();
  const gains = player.gains();
  expect([gains[Item.wardrobeTicket], marked(player), SKINS.filter((skin) => gains[skin])]).toEqual([-32, 16, []]);
});

const wellDressed = { level: 20, items: Object.fromEntries(SKINS.map((skin) => [skin, 1])) };

road('somebody who owns all skins still chooses from sixteen prizes, and from none of those skins', wellDressed, async (player) => {
  await openActivity(player, SKIN_LOTTERY);
  await player.tap(PAGE, 'btnLotteryfree');
  await player.sees(CHOICE, 'DataList', 0);
  const offered = player.items<s_skin_lottery_award_item>(CHOICE, 'DataList').map(({ sk_item_type }) => sk_item_type);
  expect([offered.length, offered.filter((type) => SKINS.includes(type))]).toEqual([16, []]);
});
