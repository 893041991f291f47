import { expect } from 'vitest';
import { WishesFlag } from '#game/flag/rune/WishesFlag';
import { Item } from '#wire/Item';
import { leadGuild, openInGuild } from '#world/features/guild/home/testing';
import { BLUE, talentType } from '#world/features/hero/talents/kinds';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { vowOf } from './rules';

const SHRINE = 'WndMakeWishes';

async function openShrine(player: Gamer): Promise<void> {
  await openInGuild(player, 'btnShowWishes');
  await player.tap('WndGuildMain', 'btnWishes');
}

async function wishFor(player: Gamer, button: string, group: number): Promise<void> {
  await player.tap(SHRINE, button);
  await player.tap('WndMakeWishesSkill', 'DataList', { itemType: talentType(group) }, 'item');
  await player.tap('WndTipWishes', 'btnR');
}

road(
  'vows up to the daily limit bring the first step, once',
  { level: 50, prepare: leadGuild, items: { [Item.wishingCoin]: 9 } },
  async (player) => {
    await openShrine(player);
    await player.settle(SHRINE);
    await player.picture('without a wish');
    await player.tap(SHRINE, 'btnWishes');
    expect(player.tips()).toEqual(['Choose a wish first.']);
    await wishFor(player, 'btnAdd', 21);

    await player.tap(SHRINE, 'btnWishes');
    await player.tap(SHRINE, 'btnWishes');
    expect(player.tips()).toEqual(['Your vow is still being heard.']);
    await player.until(() => player.text(SHRINE, 'lbl_cur') !== '0');
    await player.tap(SHRINE, 'skipTw');
    for (let vow = 2; vow <= 6; vow++) await player.tap(SHRINE, 'btnWishes');
    expect([player.tips(), player.gains()]).toEqual([['You have made all your vows for today.'], { [Item.wishingCoin]: -5 }]);
    await player.wait(3000);
    await player.picture('a step to claim');
    expect(WishesFlag.Ins.FlagCache).toBe(true);

    await player.tap(SHRINE, 'getItem1');
    await player.closeRewards();
    await player.tap(SHRINE, 'getItem1');
    expect([player.gains(), player.shows(SHRINE, 'g_hasGet1')]).toEqual([{ [talentType(21, BLUE)]: 1 }, true]);
    await player.until(() => !WishesFlag.Ins.FlagCache);

    await player.relogin({ hours: 7 });
    vowOf.of(player.record).vowVal = 70;
    player.gains();
    await openShrine(player);
    await player.tap(SHRINE, 'btnWishes');
    expect(player.gains()).toEqual({ [Item.wishingCoin]: -1 });
    await wishFor(player, 'wishesItem', 32);
    expect(await player.confirm()).toMatch(/You get 2 Wishing Coins back/);
    expect(player.tips()).toContain('Wishing Coin x2');
    expect([player.gains(), player.text(SHRINE, 'wishesItemName'), player.text(SHRINE, 'lbl_cur')]).toEqual([
      { [Item.wishingCoin]: 2 },
      'Bulwark',
      '0',
    ]);
  },
);
