import { expect } from 'vitest';
import { CAT_PERCENTS } from '#game/ui/activity/fortuneCat/catWheel';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { openActivity } from '../frame/testing';

const PAGE = 'WndAct_DiamondbackWheel';

road(
  'the cat pays the multiplier that its wheel stops on, until a spin needs VIP',
  { level: 30, items: { [Item.diamonds]: 1000 } },
  async (player) => {
    await openActivity(player, Act.fortuneCat);
    for (const price of [50, 100, 200]) {
      await player.tap(PAGE, 'btnRmb1');
      await player.tap(PAGE, 'btnRmb1');
      await player.closeRewards();
      const percent = CAT_PERCENTS[((720 - player.control(PAGE, 'wheel_1').rotation) / 45) % 8];
      expect(player.gains()).toEqual({ [Item.diamonds]: Math.floor((price * percent) / 100) - price });
    }
    await player.relogin();
    await openActivity(player, Act.fortuneCat);
    await player.tap(PAGE, 'btnRmb1');
    await player.sees('WndTipVipup', /VIP 3/);
    expect(player.gains()).toEqual({});
  },
);
