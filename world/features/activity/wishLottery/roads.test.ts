/*
 * Plays the wish lottery through the client in three roads: a wish that is fulfilled, a count that
 * outlives the season, and a wish that becomes void. Most prizes are random, so the gains are
 * compared with what the result window shows and not with fixed goods. The fixed points are the
 * wish itself, the count of draws and the price in stars.
 */
import { expect } from 'vitest';
import { WndActWishLotteryTen } from '#game/ui/activity/wishLottery/WndActWishLotteryTen';
import { ZXWishLotteryMgr } from '#game/ui/activity/wishLottery/ZXWishLotteryMgr';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { pay } from '../../shop/pay/testing';
import { balanceOf } from '../draws/testing';
import { openActivity, tapTab } from '../frame/testing';
import { comeBackAfter } from '../loginDays/testing';
import { WISH_LOTTERY } from './activities';

const [PAGE, RESULT, PACKS] = ['WndActWishLottery', 'WndActWishLotteryTen', 'WndActWishHelp'];

road(
  'a wish is named, and comes with the tenth draw; a pack brings more stars',
  { level: 20, items: { [Item.wishingStar]: 10 } },
  async (player) => {
    // Read through a function, because each draw replaces the results.
    const shown = () => WndActWishLotteryTen.Ins.results;
    await openActivity(player, WISH_LOTTERY);
    await player.tap(PAGE, 'btnGo');
    await player.settle('WndActWishLottery_List');
    await player.close('WndActWishLottery_List');
    await player.tap(PAGE, 'item0');
    await player.picture('looking at a hero');
    // Wishes are counted from 0, so this is the sixth, the Greater Seal. The tap before it only
    // looks at another prize, and the button after it settles the wish.
    await player.tap(PAGE, 'item5');
    await player.tap(PAGE, 'btn');
    await player.tap(PAGE, 'btnLotteryfree');
    await player.sees(RESULT, 'btnLottery1');
    await player.picture('one result');
    // The free draw costs nothing, so the gains equal the one result without a deduction.
    expect([shown().length, player.gains()]).toEqual([1, balanceOf(shown())]);

    await player.relogin();
    await openActivity(player, WISH_LOTTERY);
    await player.picture('with a wish');
    // The wish and its count survive the new login. One of ten draws is done, so nine are left.
    expect(player.text(PAGE, 'act_desc')).toBe('Draws so far: 1. Greater Seal will be yours after 9 more.');
    await player.tap(PAGE, 'btnLottery10');
    await player.sees(RESULT, 'btnReturn');
    await player.settle(RESULT);
    // The wish brings 5 seals. The ten stars are passed as the cost, since the gains also count
    // what was spent.
    expect([player.has(Item.greaterSeal), player.shows(RESULT, 'g_ten'), player.gains()]).toEqual([
      5,
      false,
      balanceOf(shown(), { [Item.wishingStar]: 10 }),
    ]);
    await player.tap(RESULT, 'btnReturn');
    // A fulfilled wish is used up, so the page asks for the next one.
    expect(player.shows(PAGE, 'g_choose')).toBe(true);

    await tapTab(player, 'WndActMainNormal', 2630);
    await player.tap(PACKS, 'list', /First Stars/, 'btnDo');
    await pay(player);
    // The pack gives its 5 stars, and the payment itself adds 60 diamonds.
    expect(player.gains()).toEqual({ [Item.wishingStar]: 5, [Item.diamonds]: 60 });
    // The limit of this pack is one, so its button is off after the purchase.
    expect([player.text(PACKS, 'list', -1, 'title'), player.control(PACKS, 'list', -1, 'btnDo').enabled]).toEqual(['First Stars', false]);
  },
);

road('the free draw puts out the red dot, and still counts for the wish in the next season', { level: 20 }, async (player) => {
  await openActivity(player, WISH_LOTTERY);
  await player.tap(PAGE, 'item5');
  await player.tap(PAGE, 'btn');
  await player.tap(PAGE, 'btnLotteryfree');
  await player.sees(RESULT, 'btnLottery1');
  await player.tap(RESULT, 'btnReturn');
  await player.wait(2000);
  // If he has drawn a star, he can go on drawing.
  expect(player.hasDot('WndActMainNormal', 'TypeList', /Wish Lottery/)).toBe(player.has(Item.wishingStar) > 0);
  // Fourteen days are the length of one edition, so the player comes back in the next season. The
  // wish and the draw must still be there.
  await comeBackAfter(player, 14);
  await openActivity(player, WISH_LOTTERY);
  await player.sees(PAGE, /Season 7/);
  expect(player.text(PAGE, 'act_desc')).toBe('Draws so far: 1. Greater Seal will be yours after 9 more.');
});

road('a skin that the player has got elsewhere is no wish any more', { level: 20, items: { [Item.wishingStar]: 10 } }, async (player) => {
  // Reads the prizes that the client offers at this moment, so it can be compared before and
  // after.
  const wishes = () => ZXWishLotteryMgr.Ins.UserInfo.ItemRandArr.map(({ sk_item_type }) => sk_item_type);
  await openActivity(player, WISH_LOTTERY);
  // The tile is found by its place in the current list, not by a fixed number.
  await player.tap(PAGE, `item${wishes().indexOf(Item.moonlitFox)}`);
  await player.tap(PAGE, 'btn');
  // The skin arrives after it was chosen, so the wish is void when the draw is asked for.
  await player.command(`additem ${Item.moonlitFox} 1`);
  await player.tap(PAGE, 'btnLottery10');
  await player.sees(PAGE, 'g_choose');
  // No gains means that no star was spent and no prize given. The skin has left the list, and five
  // of the six wishes remain.
  expect([player.gains(), wishes().length, wishes().includes(Item.moonlitFox)]).toEqual([{}, 5, false]);
});
