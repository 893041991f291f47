import { expect } from 'vitest';
import { NumFormat } from '#core/base/numbers';
import { WndTipRate } from '#game/ui/activity/goldTouch/WndTipRate';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { opener, road } from '#world/game/testing/road';
import { openActivity } from '../frame/testing';
import { comeBackAfter } from '../loginDays/testing';

const PAGE = 'WndAct_AddMoney';
/** The gold of two hours on the first map. */
const A_TOUCH = 7200;

road(
  'gold is touched free, by ticket and for diamonds up to the limit',
  { level: 10, items: { [Item.touchTicket]: 1, [Item.boundDiamonds]: 60 } },
  async (player) => {
    /** Taps the button and returns the gains. If the gold was doubled by chance, it is counted once. */
    const touch = async () => {
      // Until then, more gold would be added to the notice of the last touch.
      await player.wait(4000);
      await player.tap(PAGE, 'btnBuy');
      const gains = player.gains();
      expect(player.tips()).toEqual(gains[Item.gold] ? [`Gold x${NumFormat(gains[Item.gold])}`] : []);
      return gains[Item.gold] === 2 * A_TOUCH && player.windows.includes('WndTipRate') ? { ...gains, [Item.gold]: A_TOUCH } : gains;
    };
    await openActivity(player, LocalAct.goldTouch);
    expect(await touch()).toEqual({ [Item.gold]: A_TOUCH });
    await player.tap(PAGE, 'Box1');
    await player.sees('TipsReward');
    expect(await touch()).toEqual({ [Item.gold]: A_TOUCH, [Item.touchTicket]: -1 });
    await player.wait(3000);
    await player.picture('with a chest to open');
    await player.tap(PAGE, 'BoxEft1');
    expect([player.gains(), player.tips()]).toEqual([{ [Item.breakthroughStone]: 20 }, ['Breakthrough Stone x20']]);
    await player.sees(PAGE, 'Box1');
    expect(await touch()).toEqual({ [Item.gold]: A_TOUCH, [Item.boundDiamonds]: -20 });
    expect(await touch()).toEqual({ [Item.gold]: A_TOUCH, [Item.boundDiamonds]: -40 });
    expect(await touch()).toEqual({});
    await player.sees('WndTipVipup', /VIP 1/);

    await comeBackAfter(player, 1);
    await openActivity(player, LocalAct.goldTouch);
    await player.tap(PAGE, 'btnVip');
    await player.picture('with the bonuses');
    expect([player.text(PAGE, 'num'), player.texts(PAGE, 'g_next_vip')]).toEqual(['Done: 0/4', ['At VIP 1', 'Chance of double gold: 12%']]);
  },
);

opener('WndTipRate', () => WndTipRate.Ins.Open(3));
