/*
 * Plays through the daily dungeons as a player would: winning, sweeping, buying tries and meeting
 * the power condition. The expected numbers follow from the content tables, so a change of tries,
 * prices or spoils there has to be carried over here. `gains()` is expected to hold just what came
 * since the previous call, which makes the order of the assertions matter.
 */
import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';
import type { Actor } from '#world/game/Actor';
import { changeHero } from '#world/game/power';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { enterMode } from '../adventure/testing';
import { progressIn } from '../progress/progress';

const DUNGEON = 'WndDailyBattle';

/** What the first difficulty of the first dungeon brings. */
const SPOILS = { [Item.breakthroughStone]: 40, [Item.gold]: 500 };

const openDungeons = (player: Gamer) => enterMode(player, 'btnAdventure', Func.dailyDungeons);

/** The first difficulty of the first dungeon is passed. */
function oneTryLeft(actor: Actor): void {
  // The map is set as both passed and highest, so the first difficulty can be swept without
  // fighting a battle first.
  const passed = mapIdOf(MapType.dailyDungeon3, 1);
  Object.assign(progressIn(actor, MapType.dailyDungeon3), { tries: 1, passed, highest: passed });
}

road(
  'a difficulty is won, swept, and swept for diamonds up to the limit; next day the tries are back',
  { veteran: true, attributes: { [Attr.growthVipLevel]: 0 } },
  async (player) => {
    await openDungeons(player);
    await player.settle(DUNGEON);
    expect(player.shows(DUNGEON, 'ListTop', 0, 'flag')).toBe(true);
    await player.tap(DUNGEON, 'btnFight');
    await player.tap('WndForm', 'btnSave');
    await player.watchBattle();
    await player.tap('WndBattleRes', 'btnConfirm');
    expect(player.gains()).toEqual(SPOILS);

    await player.relogin();
    await openDungeons(player);
    await player.settle(DUNGEON);
    // The victory has used one of the two daily tries.
    expect([player.text(DUNGEON, 'btnFight'), player.text(DUNGEON, 'leftNum')]).toEqual(['Fight', 'Sweeps: 1/2']);
    await player.picture('the second difficulty');
    // The window has opened at the second difficulty, the next to be won. Dragging to the right
    // turns back to the first, which can be swept.
    await player.drag([DUNGEON, 'scr'], { dy: 0, dx: 280 });
    await player.sees(DUNGEON, 'btnFight', /Sweep/);
    await player.tap(DUNGEON, 'btnFight');
    // The free tries are gone, so the button carries the first price. VIP level 0 allows one
    // purchase a day.
    expect([player.gains(), player.text(DUNGEON, 'btnFight'), player.text(DUNGEON, 'leftNum')]).toEqual([
      SPOILS,
      '20 Sweep',
      'To buy: 1/1',
    ]);
    await player.tap(DUNGEON, 'btnFight');
    expect(player.gains()).toEqual({ ...SPOILS, [Item.diamonds]: -20 });
    await player.until(() => !player.shows(DUNGEON, 'ListTop', 0, 'flag'));
    await player.tap(DUNGEON, 'btnAdd');
    // The one purchase is used up. Level 2 is the first at which `TRIES_TO_BUY` rises, from 1 to
    // 2.
    await player.sees('WndTipVipup', /growth VIP 2/);
    await player.close('WndTipVipup');

    await player.pass({ days: 1 });
    await player.sees(DUNGEON, /Sweeps: 2\/2/);
    // The third tab is the Gold Mine, one of the dungeons with ten difficulties instead of three.
    await player.tap(DUNGEON, 'ListTop', 2, 'btnType');
    expect(player.items(DUNGEON, 'ListComp')).toHaveLength(10);
  },
);

road(
  '"+" asks before it takes diamonds, unless the price is on the button',
  { veteran: true, attributes: { [Attr.growthVipLevel]: 4 }, prepare: oneTryLeft },
  async (player) => {
    const turn = (dx: number) => player.drag([DUNGEON, 'scr'], { dy: 0, dx });
    await openDungeons(player);
    await player.settle(DUNGEON);
    await player.tap(DUNGEON, 'btnAdd');
    await player.picture('the price of a further try');
    // VIP level 4 allows three purchases. Declining must leave the diamonds untouched, hence the
    // empty gains.
    expect([await player.decline(), player.gains()]).toEqual([expect.stringMatching(/for 20 diamonds.* today: 3/), {}]);

    await turn(280);
    await player.tap(DUNGEON, 'btnFight');
    expect([player.text(DUNGEON, 'btnFight'), player.gains()]).toEqual(['20 Sweep', SPOILS]);
    // The button already shows the price, so "+" buys and sweeps at once without a question.
    await player.tap(DUNGEON, 'btnAdd');
    expect(player.gains()).toEqual({ ...SPOILS, [Item.diamonds]: -20 });

    // Two turns lead from the first difficulty to the third. It has no fight button, so "+" has to
    // ask again, now for the second price and with two purchases left.
    await turn(-280);
    await turn(-280);
    expect(player.shows(DUNGEON, 'btnFight')).toBe(false);
    await player.tap(DUNGEON, 'btnAdd');
    expect([await player.confirm(), player.gains()]).toEqual([
      expect.stringMatching(/for 40 diamonds.* today: 2/),
      { [Item.diamonds]: -40 },
    ]);
  },
);

// Level 13 is just what the second difficulty asks for (5 + 8), so the missing power is what
// remains to be seen.
road('the power for the next difficulty counts as soon as the team has it', { level: 13 }, async (player) => {
  await openDungeons(player);
  await player.sees(DUNGEON, 'ListComp', 1, /You need 1800 power/);
  const { session } = player;
  // The heroes change while the window stays open, so the hint has to vanish without a new visit.
  for (const { idCard } of Object.values(session.player.heroes)) changeHero(session, idCard, { u8Lev: 60 });
  await player.until(() => !/power/.test(player.text(DUNGEON, 'ListComp', 1)));
});
