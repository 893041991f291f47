import { expect } from 'vitest';
import { ALTAR_SHOP } from '#game/ui/activity/stoneLottery/altarShop';
import { NewLotteryMgr } from '#game/ui/activity/stoneLottery/NewLotteryMgr';
import { myStone } from '#game/ui/activity/stoneLottery/stones';
import { ZxLotteryStoneMgr } from '#game/ui/activity/stoneLottery/ZxLotteryStoneMgr';
import type { Image } from '#platform/ui/Image';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import { road } from '#world/game/testing/road';
import { takeMail } from '../../social/mail/testing';
import { runOf, setUserRecord } from '../frame/server';
import { leaveOnly, openActivity, tapTab } from '../frame/testing';
import { comeBackAfter } from '../loginDays/testing';
import { buyOnce } from '../shops/testing';
import { ALTAR } from './activities';

const [WHEEL, REWARDS, CHOICE] = ['WndStoneLotteryWheel', 'WndStoneLotteryGift', 'WndStoneLotteryGiftEx'];
const [HUB, POINTS] = ['WndActMainNormal', ALTAR_SHOP.itemType];
const SPIN_MS = 6000;

const withStone = (slots: Record<number, number>) => (actor: Actor) => {
  runOf(actor, Act.stoneLottery);
  setUserRecord(actor, UserRecord.stoneLottery, slots);
};

road(
  'bundles shrink after the third of a day, and the first spin draws a stone',
  { level: 30, items: { [Item.diamonds]: 400, [Item.wheelToken]: 0 } },
  async (player) => {
    await openActivity(player, LocalAct.stoneShop);
    for (const [bought, amount] of [10, 10, 10, 5].entries()) {
      await player.tap('WndStoneLotteryBuy', 'btnbuy');
      if (!bought) await player.confirm();
      await player.closeRewards();
      expect(player.gains()).toEqual({ [Item.diamonds]: -100, [Item.wheelToken]: amount });
    }
    await tapTab(player, HUB, Act.stoneLottery);
    await player.sees(WHEEL, 'btnLottery_pay');
    expect(player.control<Image>(WHEEL, 'btnLottery_pay', 'iconDisplay').source).toBeTruthy();
    await player.tap(WHEEL, 'btnLottery_pay');
    await player.tap(WHEEL, 'btnLottery_pay');
    expect(player.text(WHEEL, 'desc')).toBe('Spin to draw a stone.');
    await player.wait(SPIN_MS);
    await player.sees(WHEEL, /to raise it/);
    expect([player.gains(), myStone().stars]).toEqual([{ [Item.wheelToken]: -1 }, NewLotteryMgr.Ins.Getstar()]);
    await player.tap(WHEEL, 'btnGet');
    await player.tap(REWARDS, 'btn_get');
    expect(await player.decline()).toContain('Give up');
  },
);

road(
  'the tenth spin raises the stone, which lights the altar and pays in its shop',
  { level: 30, items: { [Item.wheelToken]: 0 }, prepare: withStone({ 1: 2, 2: 4, 3: 9 }) },
  async (player) => {
    await openActivity(player, Act.stoneLottery);
    await player.tap(WHEEL, 'btnLottery_free');
    await player.confirm();
    await player.sees(WHEEL, /all its stars/);
    expect([player.gains(), player.shows(WHEEL, 'btnLottery_pay')]).toEqual([{}, false]);
    await player.picture('a stone with all its stars');

    await player.tap(WHEEL, 'btnGet');
    await player.tap(REWARDS, 'btn_get');
    await player.tap(CHOICE, 'btnCheck2');
    await player.tap(CHOICE, 'btn_get');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.royalSummons]: 1, [POINTS]: 500 });

    await player.relogin();
    await openActivity(player, ALTAR);
    await player.sees('WndAct_Compass_Altar', /still dark/);
    expect([ZxLotteryStoneMgr.Ins.GetStarLev(2), myStone().kind]).toEqual([5, 0]);
    await player.tap('WndAct_Compass_Altar', 'btnGet');
    await player.tap('WndAct_Compass_Altar_Shop', 'list', 1, 'g_shop');
    await buyOnce(player);
    expect(player.gains()).toEqual({ [POINTS]: -200, [Item.royalSummons]: 5 });
  },
);

road('a stone that is left on the wheel is cashed in by mail', { level: 30, prepare: withStone({ 1: 2, 2: 3 }) }, async (player) => {
  leaveOnly(player, Act.stoneLottery);
  await comeBackAfter(player, 7);
  player.gains();
  await takeMail(player, /Stone Wheel/);
  expect(player.gains()).toEqual({ [Item.gold]: 45_000, [Item.talentDust]: 180, [POINTS]: 80 });
});
