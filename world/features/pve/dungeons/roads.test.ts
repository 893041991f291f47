import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { changeHero } from '#world/game/power';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { enterMode } from '../adventure/testing';

const DUNGEON = 'WndDailyBattle';

const openDungeons = (player: Gamer) => enterMode(player, 'btnAdventure', Func.dailyDungeons);

road(
  'a difficulty is won, swept, and swept for diamonds up to the limit; next day the tries are back',
  { veteran: true, attributes: { [Attr.growthVipLevel]: 0 } },
  async (player) => {
    const spoils = { [Item.breakthroughStone]: 40, [Item.gold]: 500 };
    await openDungeons(player);
    await player.settle(DUNGEON);
    expect(player.shows(DUNGEON, 'ListTop', 0, 'flag')).toBe(true);
    await player.tap(DUNGEON, 'btnFight');
    await player.tap('WndForm', 'btnSave');
    await player.watchBattle();
    await player.tap('WndBattleRes', 'btnConfirm');
    expect(player.gains()).toEqual(spoils);

    await player.relogin();
    await openDungeons(player);
    await player.settle(DUNGEON);
    expect([player.text(DUNGEON, 'btnFight'), player.text(DUNGEON, 'leftNum')]).toEqual(['Fight', 'Sweeps: 1/2']);
    await player.picture('the second difficulty');
    await player.drag([DUNGEON, 'scr'], { dy: 0, dx: 280 });
    await player.sees(DUNGEON, 'btnFight', /Sweep/);
    await player.tap(DUNGEON, 'btnFight');
    expect([player.gains(), player.text(DUNGEON, 'btnFight'), player.text(DUNGEON, 'leftNum')]).toEqual([
      spoils,
      '20 Sweep',
      'To buy: 1/1',
    ]);
    await player.tap(DUNGEON, 'btnFight');
    expect(player.gains()).toEqual({ ...spoils, [Item.diamonds]: -20 });
    await player.until(() => !player.shows(DUNGEON, 'ListTop', 0, 'flag'));
    await player.tap(DUNGEON, 'btnAdd');
    await player.sees('WndTipVipup', /growth VIP 2/);
    await player.close('WndTipVipup');

    await player.pass({ days: 1 });
    await player.sees(DUNGEON, /Sweeps: 2\/2/);
    await player.tap(DUNGEON, 'ListTop', 2, 'btnType');
    expect(player.items(DUNGEON, 'ListComp')).toHaveLength(10);
  },
);

road('the power for the next difficulty counts as soon as the team has it', { level: 13 }, async (player) => {
  await openDungeons(player);
  await player.sees(DUNGEON, 'ListComp', 1, /You need 1800 power/);
  const { session } = player;
  for (const { idCard } of Object.values(session.player.heroes)) changeHero(session, idCard, { u8Lev: 60 });
  await player.until(() => !/power/.test(player.text(DUNGEON, 'ListComp', 1)));
});
