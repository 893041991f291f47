import { expect } from 'vitest';
import { CAT_PERCENTS } from '#game/ui/activity/fortuneCat/catWheel';
import { HOUR_S } from '#platform/time/durations';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { parseFortuneCatInfoMsg } from '#wire/MsgVD';
import { CHAT, chatLines, openChat } from '#world/features/social/chat/testing';
import { road } from '#world/game/testing/road';
import { openActivity } from '../frame/testing';
import { RESIDENTS_SPIN_EVERY_S } from './rules';

const PAGE = 'WndAct_DiamondbackWheel';

road(
  'the cat pays the multiplier that its wheel stops on, until a spin needs VIP',
  { level: 30, items: { [Item.diamonds]: 1000 } },
  async (player) => {
    await openActivity(player, Act.fortuneCat);
    const percents: [number, number][] = [];
    for (const price of [50, 100, 200]) {
      await player.tap(PAGE, 'btnRmb1');
      await player.tap(PAGE, 'btnRmb1');
      await player.closeRewards();
      const percent = CAT_PERCENTS[((720 - player.control(PAGE, 'wheel_1').rotation) / 45) % 8];
      expect(player.gains()).toEqual({ [Item.diamonds]: Math.floor((price * percent) / 100) - price });
      percents.push([percent, price]);
    }
    await player.closeAll();
    await openChat(player, 'btnSys');
    const told = percents.flatMap(([percent, price]) =>
      percent < 150
        ? []
        : `: ada gave the Fortune Cat ${price} diamonds and got ${percent / 100} times as many: ${(price * percent) / 100}!`,
    );
    await player.picture('luck in the chat');
    expect(chatLines(player).filter((line) => line.startsWith(': ada'))).toEqual(told);
    await player.close(CHAT);
    await player.relogin();
    await openActivity(player, Act.fortuneCat);
    await player.tap(PAGE, 'btnRmb1');
    await player.sees('WndTipVipup', /VIP 3/);
    expect(player.gains()).toEqual({});
  },
);

road('the chat tells of the luck of others, some three times an hour', {}, async (player) => {
  const bob = player.meet('bob');
  const { world } = player.server;
  const start = world.now;
  while (world.now < start + 4 * HOUR_S) world.pass(RESIDENTS_SPIN_EVERY_S - (world.now % RESIDENTS_SPIN_EVERY_S));
  const told = bob.heard(parseFortuneCatInfoMsg);
  expect([told.length > 4, told.length < 24, told.filter(({ nCostNum, nAwardNum }) => nAwardNum < 1.5 * nCostNum)]).toEqual([
    true,
    true,
    [],
  ]);
});
